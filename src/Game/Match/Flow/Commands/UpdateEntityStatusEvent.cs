/*
 * Reports a piece's statuses just as the caller gives them; nothing is merged here, so the array
 * has to hold the full set.
 */
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Tells the room all statuses of a piece.</summary>
public sealed class UpdateEntityStatusEvent() : BaseEventDefinition<UpdateEntityStatusesDto>(GameEventConfig.Report)
{
    public QueueId SendEvent(PlayerId owner, EntityId id, StatusInfo[] statuses) => Send(owner, new() { id = id, statuses = statuses });
}
