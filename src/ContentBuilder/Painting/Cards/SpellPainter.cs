using System.Numerics;
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>
/// The sprite of a spell card: the land of its school, runes below a trap, emblems in relief and some sparks. The
/// generator is seeded with the card's name, so that a card always looks the same.
/// </summary>
internal sealed class SpellPainter(string name, CardMotif motif, CardArt art, IconSet icons)
{
    /// <summary>Above the card's own, since the level stands at its foot.</summary>
    private static readonly Vector2 middle = new(108, 124);

    private readonly PainterRandom random = new(name.Sum(letter => letter));
    private readonly School school = art.Schools[motif.School];

    /// <summary>As large as the window of a card's frame.</summary>
    public static SpriteRecipe Recipe(string name, CardMotif motif, CardArt art, IconSet icons) =>
        new($"spells/{name}", 216, 296, (canvas, box) => new SpellPainter(name, motif, art, icons).Paint(canvas, box)) { Scale = 1.5f };

    private HexColor Glow => school.Glow;

    private void Paint(Canvas canvas, Box box) => canvas.Inside(Shape.Rounded(box, 16), () =>
    {
        new SpellGroundPainter(school, motif.Side, random).Paint(canvas, box);
        if (motif.Rune != CardRune.None)
        {
            PaintRune(canvas, middle.X, 204);
        }

        PaintSparks(canvas, box);
        foreach (var emblem in motif.Emblems ?? [])
        {
            new ReliefPainter(icons.Find(emblem.Icon ?? motif.Icon), art.Paints[emblem.Paint], art.Paints[emblem.Trim ?? emblem.Paint], emblem.Inlay is { } inlay ? art.Paints[inlay] : null)
                .Paint(canvas, middle + emblem.At, emblem.Size, emblem.Turn);
        }
    });

    /// <summary>A stone plate with a burning ring, from which light rises.</summary>
    private void PaintRune(Canvas canvas, float x, float y)
    {
        canvas.Silhouette(Shape.Ellipse(x, y + 8, 92, 27), Palette.Ink, 6);
        canvas.Fill(Shape.Ellipse(x, y + 7, 91, 26), "#3A3050");
        canvas.Fill(Shape.Ellipse(x, y, 91, 26), Fill.Down(y - 26, y + 26, "#4A4066", "#8A80A4"));
        canvas.Shine(Shape.Polygon((x - 74, y), (x - 92, y - 110), (x + 92, y - 110), (x + 74, y)), Fill.Down(y - 110, y, Glow.At(0), Glow.At(0.3f)));
        canvas.Fill(Shape.Ellipse(x, y, 74, 19), Fill.Around(x, y, 74, (0, school.Light), (1, school.Mid)));
        canvas.Line(Shape.Ellipse(x, y, 74, 19), Glow, 4);
        if (motif.Rune == CardRune.Lasting)
        {
            canvas.Line(Shape.Ellipse(x, y + 3, 102, 38), Glow, 4, dashes: [14, 8]);
        }
    }

    private void PaintSparks(Canvas canvas, Box box)
    {
        for (var i = 0; i < 14; i++)
        {
            var (x, y, size) = (random.Next() * box.Width, random.Next() * 240, 3 + random.Next() * random.Next() * 9);
            canvas.Shine(Shape.Circle(x, y, size), Fill.Around(x, y, size, (0.15f, Glow.At(0.8f)), (0.4f, Glow.At(0.25f)), (1, Glow.At(0))));
        }
    }
}
