using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>What stays the same in a room for the whole match.</summary>
[MessagePackObject]
public sealed class RoomStaticInfo
{
    [Key(0)] public PlayerId firstToPlay;
    [Key(1)] public PlayerId[]? allPlayer;

    /// <summary>The length of a turn in milliseconds.</summary>
    [Key(2)] public int turnTime;

    /// <summary>The steps of a full day and night; the first half is day.</summary>
    [Key(3)] public int clockCycleLength;

    [Key(4)] public int roomCreatedAt;
    [Key(5)] public MapId mapId;
}
