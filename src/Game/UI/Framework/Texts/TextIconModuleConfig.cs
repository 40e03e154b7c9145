namespace Fennow.Game.UI.Framework.Texts;

/// <summary>The tags that texts may hold.</summary>
public sealed class TextIconModuleConfig
{
    public IReadOnlyList<TextIcon> TextIcons { get; init; } = [];

    public IReadOnlyList<TextColor> TextColors { get; init; } = [];
}

/// <summary>A tag that stands for a sprite of the sprite table.</summary>
public sealed record TextIcon(string Tag, string SpriteName);

/// <summary>Two tags between which the words have a colour, written as the markup takes it: "#FFD05B".</summary>
public sealed record TextColor(string BeginTag, string EndTag, string Color);
