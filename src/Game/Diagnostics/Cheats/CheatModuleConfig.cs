using Fennow.Engine;
using Fennow.Game.Content;

namespace Fennow.Game.Diagnostics.Cheats;

/// <summary>The cheat panel's template and looks.</summary>
public sealed class CheatModuleConfig
{
    public AssetPath? CheatPanelPrefab { get; init; }

    public CheatPanelCustomizationSettings CustomizationSettings { get; init; } = new();
}

/// <summary>The rows take the two item colours in turn.</summary>
public sealed class CheatPanelCustomizationSettings
{
    public Color BackgroundColor { get; init; } = new(0.67f, 0.67f, 0.67f);

    public Color ItemColor1 { get; init; } = Color.White;

    public Color ItemColor2 { get; init; } = new(0.85f, 0.85f, 0.85f);

    public Color ItemSelectedColor { get; init; } = new(0.47f, 0.56f, 0.61f);

    public float Alpha { get; init; } = 1;

    /// <summary>Whether it takes only the upper half of the screen, or the left half of a wide one.</summary>
    public bool IsHalfPanel { get; init; }
}
