using Fennow.Game.Content;

namespace Fennow.Game.UI.Framework.Screens;

/// <summary>What the screen manager has to know of one screen.</summary>
public sealed class ScreenConfig
{
    public string AnalyticsScreenTag { get; set; } = "";

    /// <summary>The view's markup.</summary>
    public required AssetPath DefaultVariant { get; set; }

    public EScreenVariant DefaultVariantType { get; set; }

    /// <summary>Other markups of the same view; the screen manager does not read them.</summary>
    public Dictionary<EScreenVariant, AssetPath> ScreenVariantDictionary { get; set; } = [];

    /// <summary>The class name of the controller that drives the view.</summary>
    public required string DefaultControllerType { get; set; }

    /// <summary>For what only comments on the screens below: its coming and going makes no button deaf, and the back key passes it by.</summary>
    public bool IsPassive { get; set; }

    /// <summary>Shown and closed together with this screen, in this order.</summary>
    public List<EScreen> AuxiliaryScreens { get; set; } = [];
}
