using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>What lies on, behind or around a card: drop of mana, day and night medal, glow of the chosen card.</summary>
internal static class CardPartPainter
{
    public static IEnumerable<SpriteRecipe> Recipes(IconSet icons) =>
    [
        new("mana-drop", 82, 88, (canvas, _) => IconPainter.Paint(canvas, new Box(-6, -5, 94, 94), icons.Find("water-drop"), "#A9E2FF", "#2368DC", outline: 46)) { Margin = 6 },
        new("medal-day", 66, 66, PaintDayMedal) { Margin = 1 },
        new("medal-night", 66, 66, (canvas, box) => PaintNightMedal(canvas, box, icons.Find("moon"))) { Margin = 1 },
        new("card-chosen", 240, 320, PaintChosen) { Margin = 46, Scale = 1 },

        // A little finer than it looks, or the cards of a wide window would need large copies of this whole atlas.
        new("unit-ground", 216, 296, PaintUnitGround) { Scale = 1.1f },
        new("portrait-shade", 132, 132, PaintPortraitShade) { Scale = 1 },
    ];

    /// <summary>A sun of its own: the thin rays of the icon drown in their outline on a small card.</summary>
    private static void PaintDayMedal(Canvas canvas, Box box)
    {
        var (x, y) = (box.CentreX, box.CentreY);
        var rays = Shape.Star(x, y, tips: 8, outerRadius: 23, innerRadius: 14);
        PaintMedal(canvas, box, "#FFD27A", "#C46A1E");
        canvas.Line(rays, Palette.Ink, 4);
        canvas.Fill(rays, "#FFF0B0");
        canvas.Fill(Shape.Circle(x, y, 11), "#C46A1E");
        canvas.Fill(Shape.Circle(x, y, 9), Fill.Down(y - 9, y + 9, "#FFFDF2", "#FFD065"));
    }

    private static void PaintNightMedal(Canvas canvas, Box box, Shape moon)
    {
        PaintMedal(canvas, box, "#A9A0EC", "#4A3F9A");
        IconPainter.Paint(canvas, box.Inset(11), moon, "#FFFFFF", "#D9D4FF", outline: 26);
    }

    private static void PaintMedal(Canvas canvas, Box box, HexColor top, HexColor bottom)
    {
        canvas.Fill(Shape.Circle(box.CentreX, box.CentreY, 33), Palette.Ink);
        canvas.Fill(Shape.Circle(box.CentreX, box.CentreY, 28), Fill.Down(box.Top + 5, box.Bottom - 5, top, bottom));
    }

    private static void PaintChosen(Canvas canvas, Box box)
    {
        HexColor jade = "#4FE0C0";
        canvas.Shadow(Shape.Rounded(box.Inset(-6), 32), jade.At(0.9f), drop: 0, blur: 40);
        canvas.Fill(Shape.Rounded(box.Inset(-12), 36), jade);
    }

    /// <summary>What the figure on a hireling's card stands before.</summary>
    public static void PaintUnitGround(Canvas canvas, Box box) =>
        canvas.Fill(Shape.Rounded(box, 16), Fill.Around(box.CentreX, box.Height * 0.38f, 213, (0, "#FFD9A0"), (0.45f, "#B7668E"), (1, "#3A2260")));

    /// <summary>Lies over a disc in the hero's colour and darkens it towards the edge.</summary>
    public static void PaintPortraitShade(Canvas canvas, Box box)
    {
        HexColor night = "#251A48";
        canvas.Fill(Shape.Circle(box.CentreX, box.CentreY, box.Width / 2), Fill.Around(box.CentreX, box.Height * 0.35f, box.Width * 0.82f, (0, night.At(0)), (0.95f, night)));
    }
}
