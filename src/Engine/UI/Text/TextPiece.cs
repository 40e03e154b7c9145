using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.UI;

/// <summary>One character or sprite of a text, measured but not yet placed.</summary>
internal readonly struct TextPiece
{
    /// <summary>Null: a sprite, or the end of a line.</summary>
    public Font? Font { get; init; }

    public int Glyph { get; init; }

    public Sprite? Sprite { get; init; }

    public float Size { get; init; }

    public Color? Color { get; init; }

    public float Advance { get; init; }

    /// <summary>Moves it towards or away from the character before it, which is not there at the start of a line.</summary>
    public float Kerning { get; init; }

    public bool IsSpace { get; init; }

    public bool IsLineEnd { get; init; }

    /// <summary>A line may end behind it.</summary>
    public bool AllowsBreak { get; init; }
}
