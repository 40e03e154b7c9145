using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Tells the room where a piece stands.</summary>
public abstract class UpdateEntityPositionEvent
{
    /// <param name="owner">Who reports, whoever owns the piece.</param>
    public abstract void SendEvent(PlayerId owner, EntityId id, int tile);
}
