using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The wooden bar at the foot of the screen, with its brass edge and its shadow above.</summary>
internal static class BarPainter
{
    public static SpriteRecipe Recipe => new("bar", 180, 180, Paint) { Cut = 40, Margin = 20 };

    private static void Paint(Canvas canvas, Box box)
    {
        // The bar runs from one side of the screen to the other, so its sides and foot go on into the margin.
        var whole = new Box(box.Left - 20, box.Top, box.Width + 40, box.Height + 20);
        canvas.Shadow(Shape.Rectangle(whole), ((HexColor)"#080414").At(0.7f), drop: -2, blur: 15);
        canvas.Fill(Shape.Rectangle(whole), Palette.Ink);
        WoodGrain.Paint(canvas, whole with { Top = whole.Top + 12 }, 0, "#7D4A2E", "#3E2019", seed: 9);
        canvas.Fill(Shape.Rectangle(whole with { Top = whole.Top + 2, Height = 9 }),
            Fill.Down(whole.Top, whole.Top + 12, "#FFE9AE", "#E0A850", "#7B4A20"));
        canvas.Fill(Shape.Rectangle(whole with { Top = whole.Top + 11, Height = 3 }), Palette.Ink);
    }
}
