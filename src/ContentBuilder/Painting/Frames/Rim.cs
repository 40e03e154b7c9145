using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The edge that panels, planks and buttons share: a shadow below, ink, a metal band, ink again.</summary>
internal static class Rim
{
    public static void Paint(Canvas canvas, Box box, float radius, HexColor[] metal, float band, float drop, float blur)
    {
        var outline = Shape.Rounded(box, radius);
        canvas.Shadow(outline, Palette.Shade.At(0.55f), drop, blur);
        canvas.Fill(outline, Palette.Ink);
        canvas.Fill(Shape.Rounded(box.Inset(4), radius - 3), Fill.Down(box.Top, box.Bottom, metal));
        canvas.Fill(Shape.Rounded(box.Inset(4 + band), radius - 3 - band), Palette.Ink);
    }
}
