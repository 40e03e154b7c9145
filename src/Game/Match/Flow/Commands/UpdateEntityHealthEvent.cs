using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Tells the room how many hit points a unit has.</summary>
public sealed class UpdateEntityHealthEvent() : BaseEventDefinition<UpdateEntityHealthDto>(GameEventConfig.Report)
{
    public QueueId SendEvent(PlayerId owner, EntityId id, int health) => Send(owner, new() { id = id, health = short.CreateSaturating(health) });
}
