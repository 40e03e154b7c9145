using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.UI;

namespace Fennow.Desktop.Interface;

/// <summary>Turns the placed characters and sprites of a text into rectangles.</summary>
internal sealed class TextShapes(QuadWriter quads, GlyphAtlas glyphs, ImageShapes images)
{
    public void Draw(Text text, ColorShift shift)
    {
        var placed = text.Placed;
        if (text.Outline > 0)
        {
            // The whole outline lies below the whole text: letter by letter, each would cut into the one before.
            var ink = InterfaceEffects.Shift(text.OutlineColor.WithAlpha(text.OutlineColor.A * text.Color.A), shift);
            foreach (ref readonly var glyph in placed.Glyphs)
            {
                Draw(glyph, ink, text.Outline, drop: text.Outline / 2);
                Draw(glyph, ink, text.Outline, drop: 0);
            }
        }

        foreach (ref readonly var glyph in placed.Glyphs)
        {
            var ink = glyph.Color is { } own ? own.WithAlpha(own.A * text.Color.A) : text.Color;
            Draw(glyph, InterfaceEffects.Shift(ink, shift), growth: 0, drop: 0);
        }

        quads.SetInk(Color.White.WithAlpha(text.Color.A), InterfaceEffects.ImageShading(shift));
        foreach (ref readonly var sprite in placed.Sprites)
        {
            images.Draw(sprite.Sprite, sprite.Box);
        }
    }

    private void Draw(in PlacedGlyph glyph, Color ink, float growth, float drop)
    {
        if (glyphs.Find(glyph.Font, glyph.Glyph) is not { } field)
        {
            return;
        }

        // The field ends at its reach, and the edge needs half a pixel beyond the outline to fade out in.
        var (scale, reach) = (quads.Scale, DistanceField.Reach * glyph.Size);
        growth = Math.Min(growth, reach - (0.5f / scale));
        quads.SetInk(ink, InterfaceEffects.LetterShading(2 * reach * scale, growth * scale));

        // What lies further out stays empty: not drawing it halves the pixels of most letters.
        var spare = new Vector2(Math.Max(0, reach - growth - (1 / scale)));
        var box = new Rect(glyph.Position + (field.Box.Min * glyph.Size) - new Vector2(0, drop), field.Box.Size * glyph.Size);
        var spareTexels = spare / box.Size * field.Texels.Size;
        quads.Draw(
            field.Page,
            new Rect(box.Min + spare, box.Size - (2 * spare)),
            new Rect(field.Texels.Min + spareTexels, field.Texels.Size - (2 * spareTexels)));
    }
}
