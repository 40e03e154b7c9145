namespace Fennow.Game.UI.Framework.Screens;

/// <summary>The screens that there are.</summary>
public sealed class UIModuleConfig
{
    public Dictionary<EScreen, ScreenConfig> ScreenConfigDictionary { get; set; } = [];
}
