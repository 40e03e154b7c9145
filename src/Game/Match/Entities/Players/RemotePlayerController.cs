using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>The person at the other client. It never registers an action: those arrive as commands from the room.</summary>
public sealed class RemotePlayerController(PlayerId playerId) : WatchedController(playerId)
{
    public override EPlayerControllerType ControllerType => EPlayerControllerType.Remote;
}
