using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board;

/// <summary>The flags of a board's tiles, row after row. Whatever takes an index needs one on the board.</summary>
public sealed class Grid(int width, int height)
{
    /// <summary>The index of every place that is not on the board.</summary>
    public const int OffBoard = int.MinValue;

    /// <summary>What keeps a unit from standing on a tile.</summary>
    public const EGridFlag Blocking = EGridFlag.Unit_Team0 | EGridFlag.Unit_Team1 | EGridFlag.Environment;

    private readonly EGridFlag[] flags = new EGridFlag[width * height];

    public int Width => width;

    public int Height => height;

    public int TileCount => flags.Length;

    public Point GetGridBounds() => new(width, height);

    /// <summary>Does not test the bounds; <see cref="FindIndex"/> does.</summary>
    public int GetGridIndex(int x, int y) => x + y * width;

    public int GetGridIndex(Point position) => GetGridIndex(position.x, position.y);

    /// <summary>The tile at a position, or <see cref="OffBoard"/>.</summary>
    public int FindIndex(int x, int y) => x >= 0 && x < width && y >= 0 && y < height ? GetGridIndex(x, y) : OffBoard;

    public Point GetGridPositionFromIndex(int index) => new(index % width, index / width);

    /// <summary>Whether the tile lies in the square that reaches this far from the centre to each side.</summary>
    public bool IsWithin(int range, int centre, int tile) =>
        Math.Abs(centre % width - tile % width) <= range && Math.Abs(centre / width - tile / width) <= range;

    public EGridFlag GetFlag(int index) => flags[index];

    public void SetFlag(int index, EGridFlag flag) => flags[index] = flag;

    public void AddFlag(int index, EGridFlag flag) => flags[index] |= flag;

    public void RemoveFlag(int index, EGridFlag flag) => flags[index] &= ~flag;

    /// <summary>Whether the tile has any of the flags.</summary>
    public bool HasFlag(int index, EGridFlag flag) => (flags[index] & flag) != 0;

    public void RemoveAllFlagOccurence(EGridFlag flag)
    {
        for (var index = 0; index < flags.Length; index++)
        {
            RemoveFlag(index, flag);
        }
    }

    /// <summary>The tiles that have any of the flags, ascending.</summary>
    public int[] GetAllTileWithFlag(EGridFlag flag) => [.. Enumerable.Range(0, flags.Length).Where(index => HasFlag(index, flag))];
}
