using Fennow.Game.Content;

namespace Fennow.Game.UI.Framework.Screens;

/// <summary>What the screen manager has to know of one screen.</summary>
public sealed class ScreenConfig
{
    public string AnalyticsScreenTag { get; set; } = "";

    /// <summary>The view's markup.</summary>
    public AssetPath DefaultVariant { get; set; } = AssetPath.Of("");

    public EScreenVariant DefaultVariantType { get; set; }

    /// <summary>Other markups of the same view; the screen manager does not read them.</summary>
    public Dictionary<EScreenVariant, AssetPath> ScreenVariantDictionary { get; set; } = [];

    /// <summary>The class name of the controller that drives the view.</summary>
    public string DefaultControllerType { get; set; } = "";

    /// <summary>For what only comments on the screens below: its coming and going makes no button deaf, and the back key passes it by.</summary>
    public bool IsPassive { get; set; }

    /// <summary>Shown and closed together with this screen, in this order.</summary>
    public List<EScreen> AuxiliaryScreens { get; set; } = [];

    /// <summary>An entry names its view and its controller only where they are not called after the screen.</summary>
    /// <param name="list">The file in which it stands; the view is beside it.</param>
    public ScreenConfig Of(EScreen screen, string list)
    {
        if (DefaultVariant.AssetName.Length == 0)
        {
            // Not by the system's rules for files: those of Windows would turn the slashes.
            DefaultVariant = AssetPath.Of($"{list[..list.LastIndexOf('/')]}/{screen}");
        }

        if (DefaultControllerType.Length == 0)
        {
            DefaultControllerType = $"{screen}Controller";
        }

        return this;
    }
}
