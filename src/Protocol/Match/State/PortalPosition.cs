using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>Where a player's portal stands.</summary>
[MessagePackObject]
public sealed class PortalPosition
{
    [Key(0)] public PlayerId playerId;
    [Key(1)] public int tile;

    /// <summary>For how many turns an enemy has stood on it: counted by the room.</summary>
    [Key(2)] public int turnStandingOn;
}
