/*
 * Paints one plate in several metals: brass for the plain panel, and each rarity's own rim for a
 * panel named after it. All of them go through the same Paint, so they differ in nothing but the
 * metal.
 */
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Cards;

namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>The night-blue plate with brass rim and studs that prompts and lists lie on. What is about one card has the rim of its rarity.</summary>
internal static class PanelPainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
        [Recipe("panel", Palette.Brass), .. Rarity.All.Select(static rarity => Recipe($"panel-{rarity.Name}", rarity.Rim))];

    private static SpriteRecipe Recipe(string name, HexColor[] metal) => new(name, 136, 136, (canvas, box) => Paint(canvas, box, metal)) { Cut = 66, Margin = 22 };

    private static void Paint(Canvas canvas, Box box, HexColor[] metal)
    {
        Rim.Paint(canvas, box, radius: 30, metal, band: 7, drop: 9, blur: 15);
        // The rim's inner ink begins 11 from the edge, so a plate inset by 14 leaves 3 of it
        // visible.
        canvas.Fill(Shape.Rounded(box.Inset(14), 18), Fill.Down(box.Top, box.Bottom, "#46347C", "#2F2259", "#251A48"));
        canvas.Line(Shape.Rounded(box.Inset(15.5f), 17), ((HexColor)"#D6C4FF").At(0.26f), 2);
        foreach (var x in (float[])[box.Left + 24, box.Right - 24])
        {
            foreach (var y in (float[])[box.Top + 24, box.Bottom - 24])
            {
                // With its ink a stud reaches 7.5 from its centre, so it begins 16.5 from the
                // edge, just where the light line ends.
                PaintStud(canvas, x, y, 5.5f);
            }
        }
    }

    private static void PaintStud(Canvas canvas, float x, float y, float radius)
    {
        canvas.Fill(Shape.Circle(x, y, radius + 2), Palette.Ink);
        canvas.Fill(Shape.Circle(x, y, radius),
            Fill.Lit(x - radius * 0.35f, y - radius * 0.4f, x, y, radius, (0, "#FFF3C9"), (0.5f, "#E0A850"), (1, "#80501F")));
    }
}
