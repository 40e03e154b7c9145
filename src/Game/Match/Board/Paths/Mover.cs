using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Paths;

/// <summary>How the tiles look to the piece whose way is asked about. It is worked out once for a question.</summary>
/// <param name="Tile">Where it stands.</param>
/// <param name="Bypass">The flags that do not hold it up.</param>
/// <param name="Danger">The flag of its opponent's guard zones.</param>
/// <param name="Stoppers">The flags that end its way on the tile that has them, whether it walks or is pushed.</param>
internal readonly record struct Mover(Grid Grid, int Tile, EGridFlag Bypass, EGridFlag Danger, EGridFlag Stoppers)
{
    /// <summary>Whether it may go through the tile.</summary>
    public bool IsNodeValid(int tile) => tile == Tile || IsNodeEmpty(tile);

    /// <summary>Whether nothing on the tile is in its way, not even the piece itself.</summary>
    public bool IsNodeEmpty(int tile) => !Grid.HasFlag(tile, Grid.Blocking & ~Bypass);

    /// <summary>Whether a move may end there: what it passes over or through, it cannot stand on.</summary>
    public bool CanStandOn(int tile) => tile == Tile || !Grid.HasFlag(tile, Grid.Blocking);

    public bool CanSeeThroughTile(int tile) => !Grid.HasFlag(tile, EGridFlag.Environment);

    public bool IsOpponentGuardingTile(int tile) => Grid.HasFlag(tile, Danger);

    public bool IsStoppedOn(int tile) => Grid.HasFlag(tile, Stoppers);
}
