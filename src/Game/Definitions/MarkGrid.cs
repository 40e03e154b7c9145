namespace Fennow.Game.Definitions;

/// <summary>Tiles as the definitions draw them: lines of marks with blanks between them. The lowest line is row 0.</summary>
public sealed class MarkGrid
{
    public const char Empty = '.';

    /// <summary>A map's marks for the left side, then for the right one.</summary>
    public const string Portals = "LR";

    /// <inheritdoc cref="Portals"/>
    public const string Starts = "12";

    /// <param name="lines">From the top.</param>
    public MarkGrid(IEnumerable<string> lines)
    {
        Rows = [.. lines.Select(static line => line.Replace(" ", "")).Reverse()];
        Tiles = [.. Rows.SelectMany(static (row, y) => row.Select((mark, x) => new Tile(x, y, mark))).Where(static tile => tile.Mark != Empty)];
    }

    /// <summary>The marks alone, from the lowest row.</summary>
    public IReadOnlyList<string> Rows { get; }

    public int Width => Rows.Count > 0 ? Rows[^1].Length : 0;

    public int Height => Rows.Count;

    /// <summary>All but the empty ones, row by row.</summary>
    public IReadOnlyList<Tile> Tiles { get; }

    public IEnumerable<Fault> UnevenRows() => Rows.Index().Where(row => row.Item.Length != Width)
        .Select(row => new Fault(row.Index, $"This line has {row.Item.Length} tiles, the first one {Width}.", "Make all lines equally long."));

    /// <summary>What keeps it from being a board.</summary>
    /// <param name="pieces">The marks that pieces have.</param>
    public IEnumerable<Fault> MapFaults(IEnumerable<char> pieces) =>
    [
        .. Tiles.Where(tile => !pieces.Contains(tile.Mark) && !Starts.Contains(tile.Mark))
            .Select(tile => new Fault(tile.Y, $"No piece has the mark {tile.Mark}.", $"Write one of {string.Join(' ', pieces)}.")),
        .. (Portals + Starts).Where(mark => Tiles.Count(tile => tile.Mark == mark) != 1)
            .Select(static mark => new Fault(Row: null, "Each side needs one portal and one start.", $"Draw {mark} exactly once.")),
    ];

    public sealed record Tile(int X, int Y, char Mark);

    /// <param name="Row">None for a fault of the whole.</param>
    public sealed record Fault(int? Row, string Problem, string Remedy);
}
