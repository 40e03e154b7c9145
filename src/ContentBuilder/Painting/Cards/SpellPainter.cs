using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>
/// The sprite of a spell card: rays and sparks in the colours of its school, sun or moon behind, runes below a trap, and
/// the icon. The generator is seeded with the card's name, so that a card always looks the same.
/// </summary>
internal sealed class SpellPainter(string name, CardMotif motif, School school, Shape icon)
{
    /// <summary>The frame covers the outermost part of the card.</summary>
    private const float Inset = 12;

    private readonly PainterRandom random = new(name.Sum(letter => letter));
    private readonly Box card = new(-Inset, -Inset, 240, 320);
    private readonly bool isTrap = motif.Rune != CardRune.None;

    public static SpriteRecipe Recipe(string name, CardMotif motif, School school, Shape icon) =>
        new($"spells/{name}", 240 - 2 * Inset, 320 - 2 * Inset, (canvas, box) => new SpellPainter(name, motif, school, icon).Paint(canvas, box)) { Scale = 1.5f };

    private void Paint(Canvas canvas, Box box) => canvas.Inside(Shape.Rounded(box, 16), () => canvas.Moved(card.Left, card.Top, 1, () =>
    {
        var whole = new Box(0, 0, card.Width, card.Height);
        canvas.Fill(Shape.Rectangle(whole), Fill.Spread(whole, 0.5f, 0.42f, 0.78f, (0, school.Light), (0.42f, school.Mid), (1, school.Deep)));
        PaintRays(canvas);
        PaintSky(canvas);
        canvas.Fill(Shape.Circle(120, 134, 120), Fill.Around(120, 134, 120, (0, Glow.At(0.8f * 0.55f)), (1, Glow.At(0))));
        PaintRune(canvas);
        PaintSparks(canvas);
        PaintIcon(canvas);
    }));

    private HexColor Glow => school.Glow;

    private void PaintRays(Canvas canvas)
    {
        for (var i = 0; i < 14; i++)
        {
            var angle = i * 0.4488f + random.Next() * 0.2f;
            var width = 0.07f + random.Next() * 0.08f;
            canvas.Fill(Shape.Polygon((120, 140), Away(angle - width), Away(angle + width)), Glow.At(0.05f + random.Next() * 0.1f));
        }

        static (float, float) Away(float angle) => (120 + MathF.Cos(angle) * 320, 140 + MathF.Sin(angle) * 320);
    }

    private void PaintSky(Canvas canvas)
    {
        if (motif.Side == CardSide.Day)
        {
            canvas.Fill(Shape.Circle(120, 130, 112), ((HexColor)"#FFDF8A").At(0.3f));
            canvas.Fill(Shape.Circle(120, 130, 92), ((HexColor)"#FFEDB8").At(0.34f));
        }
        else if (motif.Side == CardSide.Night)
        {
            canvas.Fill(Shape.Parse("M176 28a112 112 0 1 0 40 150a92 92 0 0 1-40-150z"), ((HexColor)"#D9D4FF").At(0.42f));
        }
    }

    private void PaintRune(Canvas canvas)
    {
        if (!isTrap)
        {
            return;
        }

        canvas.Line(Shape.Ellipse(120, 212, 96, 30), Glow.At(0.9f), 5);
        canvas.Line(Shape.Ellipse(120, 212, 74, 22), Glow.At(0.7f), 2.5f);
        if (motif.Rune == CardRune.Lasting)
        {
            canvas.Line(Shape.Ellipse(120, 212, 112, 38), Glow.At(0.8f), 3, dashes: [14, 9]);
        }

        canvas.Fill(Shape.Ellipse(120, 212, 90, 27), ((HexColor)school.Light).At(0.28f));
    }

    private void PaintSparks(Canvas canvas)
    {
        for (var i = 0; i < 22; i++)
        {
            var (x, y) = (random.Next() * 240, random.Next() * 270);
            canvas.Fill(Shape.Circle(x, y, 1 + random.Next() * random.Next() * 5), Glow.At(0.2f + random.Next() * 0.55f));
        }
    }

    private void PaintIcon(Canvas canvas)
    {
        var (size, centre) = isTrap ? (142, 122) : (164, 134);
        var bounds = icon.Bounds;
        canvas.Moved(120 - size / 2f, centre - size / 2f, size / IconSet.Size, () =>
        {
            canvas.Moved(0, 26, 1, () => canvas.Silhouette(icon, ((HexColor)school.Deep).At(0.55f), 44));
            canvas.Silhouette(icon, school.Deep, 34);
            canvas.Fill(icon, Fill.Down(bounds.Top, bounds.Bottom, (0.1f, school.Icon[0]), (0.9f, school.Icon[1])));
        });
    }
}
