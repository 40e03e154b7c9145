/*
 * Turns a character's outline, a list of straight pieces, into a grid of bytes that tell distance
 * and side. Of scales the pieces to grid points, MeasureEdges lowers a shared array of squared
 * distances around each stretch that is a true edge, and Sign then adds the side by adding up the
 * crossings along each row. MeasureEdges and Sign both take a point as inside when its winding is
 * not 0, and both rely on Crosses, so the two have to change together.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Fennow.Engine.UI;
using Piece = (System.Numerics.Vector2 From, System.Numerics.Vector2 To);

namespace Fennow.Desktop.Interface;

/// <summary>
/// For a grid of points around a character, how far each is from its edge: 128 on it, more inside, less outside. Rows go
/// upwards.
/// </summary>
/// <param name="Box">From the first point to the last, in fractions of the font size.</param>
internal sealed record DistanceField(Rect Box, int Width, int Height, byte[] Values)
{
    /// <summary>How far from the edge distances are still told, in fractions of the font size: the limit for outlines.</summary>
    public const float Reach = 0.17f;

    /// <summary>Points for one font size.</summary>
    private const float Density = 72;

    /// <summary>Null for an outline without pieces.</summary>
    public static DistanceField? Of(List<Piece> outline)
    {
        if (outline.Count == 0)
        {
            return null;
        }

        var (min, max) = (Vector2.PositiveInfinity, Vector2.NegativeInfinity);
        // Looking at the starts is enough as long as the outline is closed, so that each end is
        // another piece's start.
        foreach (var (from, _) in outline)
        {
            (min, max) = (Vector2.Min(min, from), Vector2.Max(max, from));
        }

        var origin = min - new Vector2(Reach);
        var extent = (max - min + new Vector2(2 * Reach)) * Density;
        // A letter 0.5 wide gives (0.5 + 0.34) * 72 = 60.48, so 62 points: the last one, at 61,
        // still lies beyond the margin.
        var (width, height) = ((int)extent.X + 2, (int)extent.Y + 2);
        var pieces = new Piece[outline.Count];
        for (var i = 0; i < pieces.Length; i++)
        {
            pieces[i] = ((outline[i].From - origin) * Density, (outline[i].To - origin) * Density);
        }

        var squares = new float[width * height];
        // Distances stop at 0.17 * 72 = 12.24 points. Starting there lets Measure leave far points
        // alone and keeps the fraction in Sign at about 1 or less.
        Array.Fill(squares, Reach * Density * Reach * Density);
        foreach (var piece in pieces)
        {
            MeasureEdges(piece, pieces, squares, width, height);
        }

        return new DistanceField(new Rect(origin, new Vector2(width - 1, height - 1) / Density), width, height, Sign(squares, pieces, width, height));
    }

    /// <summary>The strokes of a letter overlap; where a piece runs through another stroke it is no edge.</summary>
    private static void MeasureEdges(Piece piece, Piece[] pieces, float[] squares, int width, int height)
    {
        var way = piece.To - piece.From;
        var aside = Vector2.Normalize(new Vector2(-way.Y, way.X)) * 0.01f;
        for (var start = 0f; start < 1;)
        {
            var end = NextCrossing(piece, pieces, start);
            var middle = piece.From + (way * (start + end) / 2);
            // A stretch with ink on both sides lies within another stroke and is left out. Testing
            // beside its middle is enough, since no crossing was found between start and end.
            if (!IsInside(middle + aside, pieces) || !IsInside(middle - aside, pieces))
            {
                Measure(piece.From + (way * start), way * (end - start), squares, width, height);
            }

            start = end;
        }
    }

    /// <summary>The fraction of the piece at which it next meets another one; 1 when it does not.</summary>
    private static float NextCrossing(Piece piece, Piece[] pieces, float after)
    {
        const float Slack = 0.001f;
        var way = piece.To - piece.From;
        var next = 1f;
        foreach (var other in pieces)
        {
            var (otherWay, between) = (other.To - other.From, other.From - piece.From);
            var turn = Vector2.Cross(way, otherWay);
            var (fraction, otherFraction) = (Vector2.Cross(between, otherWay) / turn, Vector2.Cross(between, way) / turn);
            // Neighbours meet at 0 or 1, which the slack leaves out, and as a result lies past the
            // start, the loop in MeasureEdges moves on. Parallel pieces have a turn of 0, so their
            // fraction is infinite or NaN and fails here.
            if (fraction > after + Slack && fraction < next - Slack && otherFraction is >= -Slack and <= 1 + Slack)
            {
                next = fraction;
            }
        }

        return next;
    }

    private static void Measure(Vector2 from, Vector2 way, float[] squares, int width, int height)
    {
        var reach = new Vector2(Reach * Density);
        var min = Vector2.Max(Vector2.Min(from, from + way) - reach, Vector2.Zero);
        var max = Vector2.Min(Vector2.Max(from, from + way) + reach, new Vector2(width - 1, height - 1));
        var along = way / way.LengthSquared();
        for (var y = (int)min.Y; y <= max.Y; y++)
        {
            for (var x = (int)min.X; x <= max.X; x++)
            {
                var (across, up) = (x - from.X, y - from.Y);
                var fraction = float.ClampNative((across * along.X) + (up * along.Y), 0, 1);
                (across, up) = (across - (way.X * fraction), up - (way.Y * fraction));
                ref var square = ref squares[(y * width) + x];
                square = float.MinNative(square, (across * across) + (up * up));
            }
        }
    }

    private static byte[] Sign(float[] squares, Piece[] pieces, int width, int height)
    {
        var values = new byte[squares.Length];
        var turns = new int[width];
        for (var y = 0; y < height; y++)
        {
            Array.Clear(turns);
            foreach (var piece in pieces)
            {
                if (Crosses(piece, y, out var place, out var turn))
                {
                    // A crossing at 20.3 counts from column 21 on, the first point to its right.
                    // The margin around the outline keeps this index within the row.
                    turns[(int)place + 1] += turn;
                }
            }

            for (int x = 0, winding = 0; x < width; x++)
            {
                winding += turns[x];
                var fraction = MathF.Sqrt(squares[(y * width) + x]) / (Reach * Density);
                // The sum runs from about 0.49 to 255.49, so the cast stays within a byte.
                values[(y * width) + x] = (byte)(127.99f + (127.5f * (winding != 0 ? fraction : -fraction)));
            }
        }

        return values;
    }

    private static bool IsInside(Vector2 point, Piece[] pieces)
    {
        var winding = 0;
        foreach (var piece in pieces)
        {
            winding += Crosses(piece, point.Y, out var place, out var turn) && place < point.X ? turn : 0;
        }

        return winding != 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static bool Crosses(Piece piece, float y, out float x, out int turn)
    {
        var (from, to) = piece;
        x = from.X + ((to.X - from.X) * (y - from.Y) / (to.Y - from.Y));
        turn = to.Y > from.Y ? 1 : -1;
        // An end at exactly this height counts to one side only, so where one rising piece hands
        // over to the next there is one crossing. A level piece never crosses, and its x, divided
        // by zero, must not be used.
        return (from.Y <= y) != (to.Y <= y);
    }
}
