using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Tells the room that a player is ready for the first turn.</summary>
public sealed class PlayerReadyEvent() : BaseEventDefinition<PlayerReadyCommandDto>(GameEventConfig.ToServer)
{
    public QueueId SendEvent(PlayerId owner) => Send(owner, new());
}
