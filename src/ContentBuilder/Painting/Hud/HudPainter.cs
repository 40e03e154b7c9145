using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Hud;

/// <summary>What only the HUD needs: the back of a card, speech bubbles, the plate of a refusal, the clock's sun and moon.</summary>
internal static class HudPainter
{
    private static readonly HexColor paper = "#FFF4DC";
    private static readonly HexColor paperShade = "#F3DFB6";

    public static IEnumerable<SpriteRecipe> Recipes(IconSet icons) =>
    [
        new("card-back", 216, 296, PaintCardBack) { Scale = 1.5f },
        new("bubble-left", 200, 190, (canvas, box) => PaintBubble(canvas, box, "M22 80L4 4L84 36z")) { Margin = 14, Scale = 1.5f },
        new("bubble-right", 200, 190, (canvas, box) => PaintBubble(canvas, box, "M178 80L196 4L116 36z")) { Margin = 14, Scale = 1.5f },
        new("alert", 96, 76, PaintAlert) { Margin = 12, Cut = 42 },
        new("alert-arrow", 44, 26, PaintAlertArrow) { Margin = 2 },
        new("tooltip-arrow", 52, 32, PaintTooltipArrow) { Margin = 3 },
        new("sign-day", 56, 56, PaintSun) { Margin = 2 },
        new("sign-night", 56, 56, (canvas, box) => IconPainter.Paint(canvas, box, icons.Find("moon"), "#FFFFFF", "#B9B4F2")) { Margin = 2 },
    ];

    /// <summary>An eclipse in a brass lozenge: it belongs neither to the day nor to the night.</summary>
    private static void PaintCardBack(Canvas canvas, Box box) => canvas.Inside(Shape.Rounded(box, 16), () =>
    {
        var (x, y) = (box.CentreX, 128f);
        HexColor brass = "#F0C064";
        canvas.Fill(Shape.Rectangle(box), Fill.Around(x, y, 200, (0, "#6A4CB8"), (0.5f, "#3A2877"), (1, "#1D1440")));
        for (var offset = -box.Height; offset < box.Width; offset += 27)
        {
            canvas.Line(Shape.Line((offset, 0), (offset + box.Height, box.Height)), brass.At(0.14f), 2);
            canvas.Line(Shape.Line((offset, box.Height), (offset + box.Height, 0)), brass.At(0.14f), 2);
        }

        var lozenge = Shape.Polygon((x, y - 112), (x + 94, y), (x, y + 112), (x - 94, y));
        canvas.Silhouette(lozenge, Palette.Ink, 14);
        canvas.Line(lozenge, Fill.Down(y - 112, y + 112, Palette.Brass), 6);
        canvas.Fill(Shape.Star(x, y, tips: 12, outerRadius: 60, innerRadius: 42), Fill.Down(y - 60, y + 60, "#FFF0B0", "#F2A93A"));
        canvas.Fill(Shape.Circle(x, y, 38), Palette.Ink);
        canvas.Fill(Shape.Circle(x, y, 31).Without(Shape.Circle(x + 14, y - 9, 27)), Fill.Down(y - 31, y + 31, "#FFFFFF", "#B9B4F2"));
    });

    private static void PaintBubble(Canvas canvas, Box box, string tail)
    {
        Shape[] parts = [Shape.Rounded(new Box(12, 26, box.Width - 24, box.Height - 28), 56), Shape.Parse(tail)];
        canvas.Shadow(parts[0], Palette.Shade.At(0.55f), drop: 6, blur: 10);
        Array.ForEach(parts, part => canvas.Silhouette(part, Palette.Ink, 9));
        Array.ForEach(parts, part => canvas.Fill(part, Fill.Down(box.Top, box.Bottom, Palette.White, paperShade)));
    }

    private static void PaintAlert(Canvas canvas, Box box)
    {
        canvas.Shadow(Shape.Rounded(box, 26), Palette.Shade.At(0.6f), drop: 4, blur: 8);
        canvas.Fill(Shape.Rounded(box, 26), Palette.Ink);
        canvas.Fill(Shape.Rounded(box.Inset(4), 22), paper);
    }

    /// <summary>Its upper edge covers the plate's outline.</summary>
    private static void PaintAlertArrow(Canvas canvas, Box box)
    {
        canvas.Fill(Shape.Polygon((0, 1), (box.Right, 1), (box.CentreX, box.Bottom)), Palette.Ink);
        canvas.Fill(Shape.Polygon((3, -1), (box.Right - 3, -1), (box.CentreX, box.Bottom - 6)), paper);
    }

    private static void PaintTooltipArrow(Canvas canvas, Box box)
    {
        canvas.Fill(Shape.Polygon((0, box.Bottom - 6), (box.CentreX, -2), (box.Right, box.Bottom - 6)), Palette.Ink);
        canvas.Fill(Shape.Polygon((2, box.Bottom - 2), (box.CentreX, 4), (box.Right - 2, box.Bottom - 2)), "#F0C878");
    }

    private static void PaintSun(Canvas canvas, Box box)
    {
        var (x, y) = (box.CentreX, box.CentreY);
        var rays = Shape.Star(x, y, tips: 8, outerRadius: 26, innerRadius: 16);
        canvas.Silhouette(rays, Palette.Ink, 5);
        canvas.Fill(rays, Fill.Down(box.Top, box.Bottom, "#FFE08A", "#F2A93A"));
        canvas.Fill(Shape.Circle(x, y, 13), "#C46A1E");
        canvas.Fill(Shape.Circle(x, y, 11), Fill.Down(y - 11, y + 11, "#FFFDF2", "#FFD065"));
    }
}
