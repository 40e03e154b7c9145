using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Tells the room that a player gives up.</summary>
public sealed class ForfeitGameEvent() : BaseEventDefinition<ForfeitGameDto>(GameEventConfig.ToServer)
{
    public QueueId SendEvent(PlayerId owner) => Send(owner, new());
}
