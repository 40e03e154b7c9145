/*
 * Reports a piece's tile to the room; the number travels as a ushort, so it has to lie within 0 to
 * 65535.
 */
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Tells the room where a piece stands.</summary>
public sealed class UpdateEntityPositionEvent() : BaseEventDefinition<UpdateEntityPositionDto>(GameEventConfig.Report)
{
    public QueueId SendEvent(PlayerId owner, EntityId id, int tile) => Send(owner, new() { id = id, tile = (ushort)tile });
}
