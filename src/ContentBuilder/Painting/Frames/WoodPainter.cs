using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The brass-rimmed plank that loadouts and banners lie on.</summary>
internal static class WoodPainter
{
    public static SpriteRecipe Recipe => new("wood", 160, 110, Paint) { Cut = 58, Margin = 20 };

    private static void Paint(Canvas canvas, Box box)
    {
        Rim.Paint(canvas, box, radius: 26, Palette.Brass, band: 6, drop: 8, blur: 13);
        WoodGrain.Paint(canvas, box.Inset(13), 14, "#A8683C", "#6B3A24", seed: 4);
        canvas.Line(Shape.Rounded(box.Inset(14), 13), ((HexColor)"#FFE2AA").At(0.34f), 2);
    }
}
