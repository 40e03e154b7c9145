namespace Fennow.Game.Match.Board;

/// <summary>The pieces that a map puts on one tile.</summary>
public sealed class TileContent
{
    public IReadOnlyList<TileContentEntry> Content { get; init; } = [];

    [TileIndex]
    public int TileIndex { get; init; }
}
