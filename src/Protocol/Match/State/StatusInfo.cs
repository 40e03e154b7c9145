using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>A status on an entity, its numbers cut to what a match needs.</summary>
[MessagePackObject]
public sealed class StatusInfo
{
    [Key(0)] public StatusDataId definitionId;

    /// <summary>The turns left.</summary>
    [Key(1)] public byte duration;

    [Key(2)] public byte stack;
    [Key(3)] public byte createTurn;
}
