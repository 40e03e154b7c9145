/*
 * Draws a pattern of tiles as a square grid that always includes the origin. It measures the
 * extent of tiles and origin together, picks a grid large enough for both, and colours each cell
 * by whether it is origin, pattern, both or neither.
 */
using Fennow.ContentBuilder.Drawing;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>The small grid in a card's details: the tiles of a pattern, with its origin lit.</summary>
internal static class AreaPainter
{
    private const float Size = 150;
    /// <summary>
    /// Small patterns share this grid, so their cells stay 30 pixels wide; only wider ones shrink
    /// them.
    /// </summary>
    private const int LeastTiles = 5;

    public static string SpriteOf(string pattern) => $"areas/{pattern}";

    public static SpriteRecipe Recipe(string name, GridPattern pattern) => new(SpriteOf(name), Size, Size, (canvas, _) => Paint(canvas, pattern.TileOffsetFromOrigin));

    private static void Paint(Canvas canvas, IReadOnlyList<Point> tiles)
    {
        // A shape that reaches out to one side is set in the middle together with its origin.
        Point[] all = [default, .. tiles];
        var (left, right, bottom, top) = (all.Min(tile => tile.x), all.Max(tile => tile.x), all.Min(tile => tile.y), all.Max(tile => tile.y));
        var count = Math.Max(LeastTiles, Math.Max(right - left, top - bottom) + 1);
        // Tiles (1,0) and (2,0) span 0 to 2, so in a grid of 5 the corner is (-1,2) and the origin
        // falls in column 1, row 2.
        var corner = new Point(left - ((count - 1 - right + left) / 2), top + ((count - 1 - top + bottom) / 2));
        var step = Size / count;
        for (var row = 0; row < count; row++)
        {
            for (var column = 0; column < count; column++)
            {
                // Board y grows upwards but rows run downwards, hence the minus.
                var tile = new Point(corner.x + column, corner.y - row);
                HexColor tone = (tile == default, tiles.Contains(tile)) switch
                {
                    (true, true) => "#FFE9B0",
                    (true, false) => "#4FB0FF",
                    (false, true) => "#FF9A3C",
                    _ => "#3B3354",
                };
                canvas.Fill(Shape.Rounded(new Box(column * step, row * step, step, step).Inset(2), radius: 5), tone);
            }
        }
    }
}
