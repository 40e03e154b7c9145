using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Tells the room that a player has picked something up.</summary>
public sealed class PickCollectableEvent() : BaseEventDefinition<PickCollectableDto>(GameEventConfig.Report)
{
    public QueueId SendEvent(PlayerId owner, PlayerId playerId, ECollectableType type) => Send(owner, new() { playerId = playerId, type = type });
}
