/*
 * Paints rings with an open middle, for laying over other sprites, and small filled lights. Each
 * recipe passes its own size, width or colours to one of three methods, which take their radii
 * from the box. The two clock sprites share size and radius, so that the ring fits into the groove
 * when one lies on the other.
 */
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>
/// Rings that lie over a round sprite (portraits, the clock) and the small lights that count something.
/// </summary>
internal static class RingPainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        new("portrait-ring", 152, 152, PaintPortraitRing) { Margin = 2 },
        new("clock-groove", 162, 162, (canvas, box) => PaintClock(canvas, box, 18, Palette.Ink)) { Margin = 2 },
        new("clock-ring", 162, 162, (canvas, box) => PaintClock(canvas, box, 11, Palette.White)) { Margin = 2 },
        new("pip-on", 50, 50, (canvas, box) => PaintLight(canvas, box, "#37C9AB", "#0F6A5D")) { Margin = 1 },
        new("pip-off", 50, 50, (canvas, box) => PaintLight(canvas, box, "#3A2F5C", "#3A2F5C")) { Margin = 1 },
        new("dot-off", 24, 24, (canvas, box) => PaintLight(canvas, box, "#3A2C66", "#3A2C66")) { Margin = 1 },
        new("dot-day", 24, 24, (canvas, box) => PaintLight(canvas, box, "#FFD065", "#FFC24A")) { Margin = 1 },
        new("dot-night", 24, 24, (canvas, box) => PaintLight(canvas, box, "#CFCAFF", "#C9C2FF")) { Margin = 1 },
    ];

    private static void PaintPortraitRing(Canvas canvas, Box box)
    {
        var (x, y, radius) = (box.CentreX, box.CentreY, box.Width / 2);
        // The middle is cut out, not painted, so what lies below stays visible. Of the 15 units of
        // ink, the brass line leaves 4 outside and 5 inside.
        canvas.Fill(Shape.Circle(x, y, radius).Without(Shape.Circle(x, y, radius - 15)), Palette.Ink);
        canvas.Line(Shape.Circle(x, y, radius - 7), Fill.Down(box.Top, box.Bottom, Palette.Brass), 6);
    }

    /// <summary>
    /// The radius is 72 here: the groove, 18 wide, reaches exactly to the box's edge, and the ring,
    /// 11 wide, leaves 3.5 of ink on either side.
    /// </summary>
    private static void PaintClock(Canvas canvas, Box box, float width, HexColor tone) =>
        canvas.Line(Shape.Circle(box.CentreX, box.CentreY, box.Width / 2 - 9), tone, width);

    private static void PaintLight(Canvas canvas, Box box, HexColor top, HexColor bottom)
    {
        var (x, y, radius) = (box.CentreX, box.CentreY, box.Width / 2);
        canvas.Fill(Shape.Circle(x, y, radius), Palette.Ink);
        // The ink edge is 4 wide at any size, so a dot of 24 keeps a coloured middle of 16.
        canvas.Fill(Shape.Circle(x, y, radius - 4), Fill.Down(box.Top + 4, box.Bottom - 4, top, bottom));
    }
}
