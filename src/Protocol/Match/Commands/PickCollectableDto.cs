using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>A player picked up a collectible.</summary>
[MessagePackObject]
public sealed class PickCollectableDto : BaseCommandDto
{
    [Key(1)] public PlayerId playerId;
    [Key(2)] public ECollectableType type;
}
