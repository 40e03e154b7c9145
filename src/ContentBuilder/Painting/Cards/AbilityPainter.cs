/*
 * Builds the sprites of abilities from two shared steps, a school-coloured disc with its icon and
 * a metal ring. Ability icons and the day and night rings are separate sprites, so one icon can go
 * with either ring. A medal joins both steps in one sprite, with the ring in the school's glow.
 */
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>An ability: its icon on a disc in its school's colours. The ring around it tells day from night.</summary>
internal static class AbilityPainter
{
    public static IEnumerable<SpriteRecipe> Rings =>
    [
        new("ability-ring-day", 132, 132, (canvas, box) => PaintRing(canvas, box, "#E0A850")) { Margin = 1 },
        new("ability-ring-night", 132, 132, (canvas, box) => PaintRing(canvas, box, "#A9A0EC")) { Margin = 1 },
    ];

    public static SpriteRecipe Recipe(string name, School school, Shape icon) =>
        new($"abilities/{name}", 132, 132, (canvas, box) => Paint(canvas, box, school, icon)) { Scale = 1.5f };

    /// <summary>What rises over the caster of a card or ability.</summary>
    public static SpriteRecipe Medal(string name, School school, Shape icon) => new($"medals/{name}", 132, 132, (canvas, box) =>
    {
        // The smaller inset gives the icon 90 pixels instead of 72. The ring comes second, as it
        // overlaps the rim of the disc.
        Paint(canvas, box, school, icon, inset: 21);
        PaintRing(canvas, box, school.Glow);
    })
    { Margin = 1, Scale = 0.7f };

    private static void Paint(Canvas canvas, Box box, School school, Shape icon, float inset = 30)
    {
        canvas.Fill(Shape.Circle(box.CentreX, box.CentreY, 64),
            Fill.Around(box.CentreX, box.Top + 49, 99, (0, school.Light), (0.48f, school.Mid), (1, school.Deep)));
        IconPainter.Paint(canvas, box.Inset(inset), icon, school.Icon[0], school.Icon[1]);
    }

    private static void PaintRing(Canvas canvas, Box box, HexColor metal)
    {
        // Ink goes first and wider: it spans radii 52 to 66, the metal 55 to 61, which leaves a
        // dark line on both sides.
        canvas.Line(Shape.Circle(box.CentreX, box.CentreY, 59), Palette.Ink, 14);
        canvas.Line(Shape.Circle(box.CentreX, box.CentreY, 58), metal, 6);
    }
}
