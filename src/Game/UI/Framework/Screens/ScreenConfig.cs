using Fennow.Game.Content;

namespace Fennow.Game.UI.Framework.Screens;

/// <summary>What the screen manager has to know of one screen.</summary>
public sealed class ScreenConfig
{
    public string AnalyticsScreenTag { get; set; } = "";

    /// <summary>The view's markup.</summary>
    public AssetPath? DefaultVariant { get; set; }

    public EScreenVariant DefaultVariantType { get; set; }

    /// <summary>Shown and closed together with this screen, in this order.</summary>
    public List<EScreen> AuxiliaryScreens { get; set; } = [];
}
