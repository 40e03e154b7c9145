using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The table top: four planks, darker towards the edges.</summary>
internal static class TablePainter
{
    private const int Planks = 4;

    public static SpriteRecipe Recipe => new("table", 580, 380, Paint) { Cut = 62, Margin = 20 };

    private static void Paint(Canvas canvas, Box box)
    {
        Rim.Paint(canvas, box, radius: 26, Palette.Brass, band: 6, drop: 8, blur: 13);
        var top = box.Inset(13);
        canvas.Inside(Shape.Rounded(top, 14), () =>
        {
            var height = top.Height / Planks;
            for (var i = 0; i < Planks; i++)
            {
                var plank = top with { Top = top.Top + i * height, Height = height - 2 };
                var (light, dark) = i % 2 == 0 ? ((HexColor)"#8A5433", (HexColor)"#74432A") : ("#7F4B2E", "#6B3C26");
                WoodGrain.Paint(canvas, plank, 0, light, dark, seed: 20 + i);
            }
            canvas.Fill(Shape.Rectangle(top), Fill.Around(box.CentreX, box.CentreY, 372,
                (0, ((HexColor)"#1E0C1E").At(0.1f)), (0.16f, ((HexColor)"#1E0C1E").At(0.1f)), (1, ((HexColor)"#180A22").At(0.62f))));
        });
    }
}
