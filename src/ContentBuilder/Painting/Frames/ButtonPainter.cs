/*
 * Paints three kinds of button, each as a raised and a pushed sprite from the same steps. Paint
 * lays the shared rim, fills the inside with the lip's colour and then draws the face over it,
 * moved down by the given amount. Only that amount differs between the two sprites, so their
 * outlines match when one replaces the other.
 */
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>
/// Buttons: a glossy face that stands on a dark lip. Each comes a second time with its face pushed down over the lip.
/// </summary>
internal static class ButtonPainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        .. Button("press", Palette.Brass, ["#23A08C", "#13806F", "#0C6A5D"], "#07443F"),
        .. Button("quiet", Palette.Jade, ["#54428E", "#41317A", "#352769"], "#20164A"),
        .. Button("danger", Palette.Brass, ["#D8495A", "#B82E45", "#9C2039"], "#5A1024"),
    ];

    private static IEnumerable<SpriteRecipe> Button(string name, HexColor[] rim, HexColor[] face, HexColor lip) =>
    [
        new(name, 134, 94, (canvas, box) => Paint(canvas, box, rim, face, lip, down: 0)) { Cut = 50, Margin = 18 },
        new($"{name}-down", 134, 94, (canvas, box) => Paint(canvas, box, rim, face, lip, down: 6)) { Cut = 50, Margin = 18 },
    ];

    private static void Paint(Canvas canvas, Box box, HexColor[] rim, HexColor[] face, HexColor lip, float down)
    {
        Rim.Paint(canvas, box, radius: 28, rim, band: 5, drop: 8, blur: 12);
        var inner = box.Inset(11);
        canvas.Fill(Shape.Rounded(inner, 18), lip);
        // The face is 8 shorter than the inside, so 8 of the lip show below it. Pushed down by 6,
        // it leaves 2 there and bares 6 above.
        canvas.Inside(Shape.Rounded(inner, 18), () => canvas.Moved(0, down, 1, () => PaintFace(canvas, box, face)));
    }

    private static void PaintFace(Canvas canvas, Box box, HexColor[] face)
    {
        var inner = box.Inset(11);
        canvas.Fill(Shape.Rounded(inner with { Height = inner.Height - 8 }, 18), Fill.Down(inner.Top, box.Bottom - 18, face));
        // The gloss covers a bit less than the upper half of the face and fades downwards.
        canvas.Fill(Shape.Rounded(new Box(box.Left + 15, box.Top + 14, box.Width - 30, (box.Height - 30) * 0.46f), 14),
            Fill.Down(box.Top + 13, box.CentreY, Palette.White.At(0.34f), Palette.White.At(0.07f)));
        canvas.Line(Shape.Rounded(new Box(box.Left + 12.5f, box.Top + 12.5f, box.Width - 25, box.Height - 33), 17), Palette.White.At(0.3f), 2);
    }
}
