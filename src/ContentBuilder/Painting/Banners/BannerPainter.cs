/*
 * Paints a banner in layers on a field of 160 by 200 units. Recipe wraps the painting in a sprite
 * and moves the origin to its box, so all coordinates below count from the banner's upper left
 * corner. Paint lays down the cloth's outline, then what is clipped to the cloth, then the emblem
 * and the rod.
 */
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Banners;

/// <summary>A clan's banner: cloth with a brass seam and an emblem, hanging from a rod.</summary>
internal static class BannerPainter
{
    private const float Width = 160;
    private const float Height = 200;
    private const float Middle = Width / 2;

    public static SpriteRecipe Recipe(string name, BannerLook look, Shape emblem) =>
        new($"banners/{name}", Width, Height, (canvas, box) => canvas.Moved(box.Left, box.Top, 1, () => Paint(canvas, look, emblem))) { Scale = 1.6f };

    private static void Paint(Canvas canvas, BannerLook look, Shape emblem)
    {
        // All cuts share the top edge from 16 to 144; each ending closes the path along the left
        // side.
        var cloth = Shape.Parse("M16 16 H144 " + look.Cut switch
        {
            BannerCut.Pointed => "V152 L80 194 L16 152 Z",
            BannerCut.Forked => "V193 L80 162 L16 193 Z",
            BannerCut.Round => "V136 C144 172 112 194 80 194 C48 194 16 172 16 136 Z",
            _ => "V168 L123 190 L101 170 L80 194 L59 170 L37 190 L16 168 Z",
        });
        canvas.Silhouette(cloth, Palette.Ink, 9);
        // The clip lets patterns run past the cloth and halves the seam's strokes: of 17 and 12
        // units, 8.5 and 6 remain, so 2.5 units of ink show inside the brass.
        canvas.Inside(cloth, () =>
        {
            // The gradient ends below the cloth, at 300, so even a tip at 194 is only about 65% of
            // the second tone.
            canvas.Fill(cloth, Fill.Down(0, Height * 1.5f, look.Cloth[0], look.Cloth[1]));
            canvas.Fill(ShapeOf(look.Pattern), look.Cloth[1], opacity: 0.7f);
            canvas.Line(cloth, Palette.Ink, 17, opacity: 0.7f);
            canvas.Line(cloth, Fill.Down(0, Height, Palette.Brass[0], Palette.Brass[1], Palette.Brass[2]), 12);
            canvas.Fill(cloth, Fill.Down(16, 48, Palette.Ink.At(0.5f), Palette.Ink.At(0)));
        });
        IconPainter.Paint(canvas, new Box(Middle - 51, 42, 102, 102), emblem, "#FFFDF2", "#FFDF96", outline: 36);
        // Comes last because the rod, from 9 to 22, has to cover the cloth's top edge at 16.
        PaintRod(canvas);
    }

    private static Shape ShapeOf(BannerPattern pattern) => pattern switch
    {
        BannerPattern.Halved => Shape.Parse("M80 0 H160 V200 H80 Z"),
        BannerPattern.Striped => Shape.Parse("M42 0 H67 V200 H42 Z M93 0 H118 V200 H93 Z"),
        BannerPattern.Chevron => Shape.Parse("M0 140 L80 76 L160 140 V200 H0 Z"),
        BannerPattern.Quartered => Shape.Parse("M80 0 H160 V94 H80 Z M0 94 H80 V200 H0 Z"),
        _ => Shape.Rays(Middle, 94, 8, 160),
    };

    private static void PaintRod(Canvas canvas)
    {
        foreach (var part in (Shape[])[Shape.Rounded(new Box(8, 9, Width - 16, 13), 6), Shape.Circle(12, 15.5f, 8.5f), Shape.Circle(Width - 12, 15.5f, 8.5f)])
        {
            // Outline and fill go part by part, so the end balls' ink lies over the bar. They
            // reach to 3.5 and the ink 3 further, just within the sprite.
            canvas.Silhouette(part, Palette.Ink, 6);
            canvas.Fill(part, Fill.Down(6, 26, Palette.Brass));
        }
    }
}
