using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <summary>A shape of tiles around an origin, drawn facing up.</summary>
public sealed class GridPattern
{
    public IReadOnlyList<Point> TileOffsetFromOrigin { get; init; } = [];

    /// <summary>The range told to the player.</summary>
    public int RangeInfo { get; init; }

    /// <summary>Told to the player for shoves.</summary>
    public bool UseDiagonals { get; init; }

    public IReadOnlyList<GridPatternVariant> Variants { get; init; } = [];

    /// <summary>
    /// Turns each offset and keeps their order. An eighth turn is rounded to tiles, so it may leave gaps and name a tile
    /// twice.
    /// </summary>
    public static IReadOnlyList<Point> RotateGridPattern(IReadOnlyList<Point> pattern, EBoardOrientation orientation) =>
        orientation == EBoardOrientation.UP ? pattern : [.. pattern.Select(offset => Rotate(offset, orientation))];

    /// <summary>The direction in which one position lies from another; up for the same.</summary>
    public static EBoardOrientation GetOrientationFromRef(Point origin, Point reference) =>
        (reference.x - origin.x, reference.y - origin.y) switch
        {
            ( > 0, > 0) => EBoardOrientation.UP_RIGHT,
            ( < 0, > 0) => EBoardOrientation.UP_LEFT,
            ( > 0, 0) => EBoardOrientation.RIGHT,
            ( < 0, 0) => EBoardOrientation.LEFT,
            ( > 0, < 0) => EBoardOrientation.DOWN_RIGHT,
            (0, < 0) => EBoardOrientation.DOWN,
            ( < 0, < 0) => EBoardOrientation.DOWN_LEFT,
            _ => EBoardOrientation.UP,
        };

    /// <summary>The shape that faces the direction: the one drawn for it, else the turned one.</summary>
    public IReadOnlyList<Point> GetGridPattern(EBoardOrientation orientation) =>
        Variants.FirstOrDefault(variant => variant.Orientation == orientation)?.TileOffsetFromOrigin ?? RotateGridPattern(TileOffsetFromOrigin, orientation);

    private static Point Rotate(Point offset, EBoardOrientation orientation)
    {
        var (x, y) = offset;
        return orientation switch
        {
            EBoardOrientation.RIGHT => new Point(y, -x),
            EBoardOrientation.DOWN => new Point(-x, -y),
            EBoardOrientation.LEFT => new Point(-y, x),
            EBoardOrientation.UP_LEFT => Shorten(x - y, x + y),
            EBoardOrientation.UP_RIGHT => Shorten(x + y, y - x),
            EBoardOrientation.DOWN_LEFT => Shorten(-x - y, x - y),
            EBoardOrientation.DOWN_RIGHT => Shorten(y - x, -x - y),
            _ => throw new ArgumentOutOfRangeException(nameof(orientation), orientation, null),
        };
    }

    // Sine and cosine of an eighth turn are one constant, so both clients round alike whatever their processors are.
    private static Point Shorten(int x, int y) => new((int)MathF.Round(x * 0.70710678f), (int)MathF.Round(y * 0.70710678f));
}

/// <summary>The shape of a pattern that faces one direction, where turning it does not give the wanted one.</summary>
public sealed class GridPatternVariant
{
    public EBoardOrientation Orientation { get; init; }

    public IReadOnlyList<Point> TileOffsetFromOrigin { get; init; } = [];
}
