using System.Runtime.CompilerServices;
using MessagePack;

namespace Fennow.Protocol.Match;

/// <summary>The tiles of a move from its start on, and the place where it stopped early, if it did.</summary>
[MessagePackObject]
public sealed class TilePath
{
    private const int NotInterrupted = int.MaxValue;

    public static readonly TilePath Empty = new();

    public TilePath() : this([]) { }

    /// <summary>The path keeps the array itself; a list is copied.</summary>
    [OverloadResolutionPriority(1)]
    public TilePath(int[] tiles) : this(tiles, NotInterrupted) { }

    [OverloadResolutionPriority(1)]
    public TilePath(int[] tiles, int interruptedAt) : this(interruptedAt, tiles) { }

    public TilePath(List<int> tiles) : this(tiles.ToArray()) { }

    public TilePath(List<int> tiles, int interruptedAt) : this(tiles.ToArray(), interruptedAt) { }

    /// <summary>In the order of the wire, for readers of messages.</summary>
    [SerializationConstructor]
    public TilePath(int interruptedAt, int[]? tiles)
    {
        InterruptedAt = interruptedAt;
        Tiles = tiles ?? [];
    }

    /// <summary>The index in <see cref="Tiles"/> at which the move stopped.</summary>
    [Key(0)]
    public int InterruptedAt { get; }

    [Key(1)]
    public int[] Tiles { get; }

    [IgnoreMember]
    public int Length => Tiles.Length;

    [IgnoreMember]
    public bool IsInterrupted => InterruptedAt != NotInterrupted;

    /// <summary>The tile where the move ends.</summary>
    [IgnoreMember]
    public ushort End => (ushort)Tiles[IsInterrupted ? InterruptedAt : Length - 1];

    [IgnoreMember]
    public int this[int index] => Tiles[index];

    public bool Contains(int tile) => Tiles.Contains(tile);

    /// <summary>This path continued by one that begins where it ends; a path that begins elsewhere changes nothing.</summary>
    public TilePath Merge(TilePath path)
    {
        if (Length == 0)
        {
            return path;
        }

        if (path.Length == 0 || Tiles[^1] != path.Tiles[0])
        {
            return this;
        }

        var interruptedAt = IsInterrupted ? InterruptedAt
            : path.IsInterrupted ? path.InterruptedAt + Length - 1
            : NotInterrupted;
        return new TilePath([.. Tiles, .. path.Tiles.AsSpan(1)], interruptedAt);
    }
}
