using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.UI;

/// <summary>
/// Measures a text, breaks it into lines and places each character, alike with and without a window. It keeps its
/// lists, so that setting the next text costs no new memory.
/// </summary>
public sealed class TextLayout
{
    /// <summary>A box as wide as the text was measured must not break it because of a rounding.</summary>
    private const float Tolerance = 0.1f;

    private const float ShrinkStep = 0.05f;

    private readonly TextPieceReader reader = new();
    private readonly List<TextPiece> pieces = [];
    private readonly List<Line> lines = [];
    private readonly List<Vector2> corners = [];
    private readonly List<PlacedGlyph> glyphs = [];
    private readonly List<PlacedSprite> sprites = [];
    private TextFormat format;
    private Vector2 start;

    private readonly record struct Line(int First, int End, float Width, float Height);

    public ReadOnlySpan<PlacedGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);

    public ReadOnlySpan<PlacedSprite> Sprites => CollectionsMarshal.AsSpan(sprites);

    public int LineCount => lines.Count;

    /// <summary>What the text shrank to so that it fits its box: 1 is full size.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>How far it may shrink to fit a box.</summary>
    public float SmallestScale => format.SmallestScale;

    /// <param name="sprites">What markup can name.</param>
    public void Read(ReadOnlySpan<char> text, in TextFormat textFormat, SpriteTable? sprites = null)
    {
        format = textFormat;
        reader.Read(text, format, sprites, pieces);
    }

    /// <summary>The room that the text needs when it can be this wide and as high as it likes.</summary>
    public Vector2 Measure(float width = 0) => Fit(width, 0);

    /// <summary>Places everything in the box. A side of 0 is one without limit.</summary>
    public void Arrange(Rect box, TextAlignment alignment)
    {
        var size = Fit(box.Width, box.Height);
        glyphs.Clear();
        sprites.Clear();
        corners.Clear();
        if (lines.Count == 0)
        {
            size.Y = format.Size * format.LineHeight;
        }

        var across = (int)alignment % 3 / 2f;
        if (across == 0.5f && lines.Count > 1 && box.Width > 0)
        {
            Balance(box.Width / Scale);
        }

        var top = box.Max.Y - ((box.Height - size.Y) * ((int)alignment / 3 / 2f));
        start = new Vector2(box.X + (box.Width * across), top);
        foreach (var line in lines)
        {
            // Capitals and figures stand exactly in the middle of a line, so that a button's label does too.
            var baseline = top - ((line.Height + (format.Font.CapHeight * line.Height / format.LineHeight)) * Scale / 2);
            corners.Add(new Vector2(box.X + ((box.Width - (line.Width * Scale)) * across), top));
            Place(line, corners[^1] with { Y = baseline });
            top -= line.Height * Scale;
        }
    }

    /// <summary>Where a caret before a character stands, as high as its line and without a width. Without markup each
    /// character counts as one.</summary>
    public Rect CaretAt(int character)
    {
        var height = format.Size * format.LineHeight * Scale;
        if (character >= pieces.Count && (pieces.Count == 0 || pieces[^1].IsLineEnd))
        {
            return new Rect(start.X, start.Y - ((lines.Count + 1) * height), 0, height);
        }

        var row = lines.Count - 1;
        while (row > 0 && lines[row].First > character)
        {
            row--;
        }

        var place = corners[row];
        for (var index = lines[row].First; index < character && index < pieces.Count; index++)
        {
            place.X += (pieces[index].Advance + (index > lines[row].First ? pieces[index].Kerning : 0)) * Scale;
        }
        return new Rect(place.X, place.Y - height, 0, height);
    }

    /// <summary>The character before which a caret would stand nearest to a point.</summary>
    public int CharacterAt(Vector2 point)
    {
        var nearest = 0;
        var shortest = float.PositiveInfinity;
        for (var character = 0; character <= pieces.Count; character++)
        {
            var caret = CaretAt(character);
            // The line counts before the place in it.
            var distance = (MathF.Abs(caret.Center.Y - point.Y) * 100) + MathF.Abs(caret.X - point.X);
            if (distance < shortest)
            {
                (nearest, shortest) = (character, distance);
            }
        }
        return nearest;
    }

    private Vector2 Fit(float width, float height)
    {
        if (width <= 0)
        {
            width = float.PositiveInfinity;
        }

        if (height <= 0)
        {
            height = float.PositiveInfinity;
        }

        Scale = 1;
        if (!format.Wraps)
        {
            var natural = Break(float.PositiveInfinity);
            if (natural.X <= width + Tolerance)
            {
                return natural;
            }

            Scale = Math.Max(width / natural.X, format.SmallestScale);
            if (natural.X * Scale <= width + Tolerance)
            {
                return natural * Scale;
            }
        }

        var size = Break(width / Scale) * Scale;
        while (size.Y > height + Tolerance && Scale > format.SmallestScale)
        {
            Scale = Math.Max(Scale - ShrinkStep, format.SmallestScale);
            size = Break(width / Scale) * Scale;
        }
        return size;
    }

    private Vector2 Break(float width)
    {
        lines.Clear();
        var size = Vector2.Zero;
        var first = 0;
        while (first < pieces.Count)
        {
            var next = EndOfLine(first, width);
            var line = Measured(first, next);
            lines.Add(line);
            size = new Vector2(Math.Max(size.X, line.Width), size.Y + line.Height);
            first = next;
        }
        return size;
    }

    /// <summary>Makes lines in a box of this width about equally long, so that centred ones do not end with a lonely word.</summary>
    private void Balance(float width)
    {
        // Below the widest word, one would break in its middle.
        var (tooNarrow, enough, count) = (WidestWord() - Tolerance, width, lines.Count);
        while (enough - tooNarrow > format.Size / 4)
        {
            var middle = (tooNarrow + enough) / 2;
            Break(middle);
            (tooNarrow, enough) = lines.Count > count ? (middle, enough) : (tooNarrow, middle);
        }

        Break(enough);
    }

    private float WidestWord()
    {
        var (widest, word) = (0f, 0f);
        foreach (var piece in pieces)
        {
            word += piece.Advance + piece.Kerning;
            if (!piece.IsSpace)
            {
                widest = Math.Max(widest, word);
            }

            if (piece.AllowsBreak || piece.IsLineEnd)
            {
                word = 0;
            }
        }

        return widest;
    }

    /// <summary>The piece with which the next line starts.</summary>
    private int EndOfLine(int first, float width)
    {
        var place = 0f;
        var lastBreak = -1;
        for (var index = first; index < pieces.Count; index++)
        {
            var piece = pieces[index];
            if (piece.IsLineEnd)
            {
                return index + 1;
            }

            place += piece.Advance + (index > first ? piece.Kerning : 0);
            // Spaces may hang over the edge. A word that is longer than the line breaks where the line ends.
            if (place > width + Tolerance && !piece.IsSpace && index > first)
            {
                return lastBreak > 0 ? lastBreak : index;
            }

            if (piece.AllowsBreak)
            {
                lastBreak = index + 1;
            }
        }
        return pieces.Count;
    }

    private Line Measured(int first, int next)
    {
        var end = next;
        while (end > first && (pieces[end - 1].IsSpace || pieces[end - 1].IsLineEnd))
        {
            end--;
        }

        var width = 0f;
        var tallest = 0f;
        for (var index = first; index < end; index++)
        {
            width += pieces[index].Advance + (index > first ? pieces[index].Kerning : 0);
            tallest = Math.Max(tallest, pieces[index].Size);
        }
        if (end > first && pieces[end - 1].Font is not null)
        {
            width -= format.LetterSpacing * pieces[end - 1].Size;
        }

        if (tallest == 0)
        {
            tallest = format.Size;
        }

        return new Line(first, end, width, tallest * format.LineHeight);
    }

    private void Place(Line line, Vector2 position)
    {
        for (var index = line.First; index < line.End; index++)
        {
            var piece = pieces[index];
            if (index > line.First)
            {
                position.X += piece.Kerning * Scale;
            }

            if (piece.Sprite is { } sprite)
            {
                var size = new Vector2(piece.Advance, piece.Advance * sprite.Size.Y / sprite.Size.X) * Scale;
                var middle = position.Y + (format.Font.CapHeight * piece.Size * Scale / 2);
                sprites.Add(new PlacedSprite(sprite, new Rect(new Vector2(position.X, middle - (size.Y / 2)), size)));
            }
            else if (!piece.IsSpace)
            {
                glyphs.Add(new PlacedGlyph(piece.Font!, piece.Glyph, position, piece.Size * Scale, piece.Color));
            }
            position.X += piece.Advance * Scale;
        }
    }
}
