using System.Numerics;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.UI;

/// <summary>A character where it stands: the position is its start on the baseline.</summary>
/// <param name="Color">Null: the text's own.</param>
public readonly record struct PlacedGlyph(Font Font, int Glyph, Vector2 Position, float Size, Color? Color);

/// <summary>A sprite between the characters of a text.</summary>
public readonly record struct PlacedSprite(Sprite Sprite, Rect Box);
