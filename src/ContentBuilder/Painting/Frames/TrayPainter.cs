using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The recess that empty slots and values lie in.</summary>
internal static class TrayPainter
{
    public static SpriteRecipe Recipe => new("tray", 112, 112, Paint) { Cut = 36, Margin = 4 };

    private static void Paint(Canvas canvas, Box box)
    {
        canvas.Fill(Shape.Rounded(box with { Top = box.Top + 2 }, 24), ((HexColor)"#FFE2AA").At(0.2f));
        canvas.Fill(Shape.Rounded(box with { Height = box.Height - 1 }, 24), ((HexColor)"#120A24").At(0.92f));
        canvas.Fill(Shape.Rounded(new Box(box.Left + 3, box.Top + 4, box.Width - 6, box.Height - 7), 21), Fill.Down(box.Top, box.Bottom,
            ((HexColor)"#080412").At(0.75f), ((HexColor)"#281C4E").At(0.55f), ((HexColor)"#342660").At(0.6f)));
    }
}
