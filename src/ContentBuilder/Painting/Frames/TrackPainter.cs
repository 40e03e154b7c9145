using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The groove of a bar and the coloured fills that lie in it.</summary>
internal static class TrackPainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        Track("track", "#0D0720", "#2B1E52", isGlossy: false),
        Track("fill-blue", "#62B4F7", "#2A73C9"),
        Track("fill-jade", "#3FD6B6", "#138A76"),
        Track("fill-gold", "#FFD977", "#DD8A22"),
        Track("fill-red", "#FF7D79", "#C9283F"),
        Track("fill-mana", "#7FD0FF", "#2C6FE0"),
        new("track-rim", 94, 50, static (canvas, box) => canvas.Fill(Shape.Rounded(box, box.Height / 2), Palette.White)) { Cut = 25, Margin = 2 },
    ];

    private static SpriteRecipe Track(string name, HexColor top, HexColor bottom, bool isGlossy = true) =>
        new(name, 86, 42, (canvas, box) => Paint(canvas, box, top, bottom, isGlossy)) { Cut = 21, Margin = 2 };

    private static void Paint(Canvas canvas, Box box, HexColor top, HexColor bottom, bool isGlossy)
    {
        canvas.Fill(Shape.Rounded(box, box.Height / 2), Palette.Ink);
        canvas.Fill(Shape.Rounded(box.Inset(4), box.Height / 2), Fill.Down(box.Top, box.Bottom, top, bottom));
        if (isGlossy)
        {
            canvas.Fill(Shape.Rounded(new Box(box.Left + 9, box.Top + 7, box.Width - 18, 8), 4), Palette.White.At(0.28f));
        }
    }
}
