using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>The neutral side, which never has a turn.</summary>
public sealed class GaiaController(PlayerId playerId) : WatchedController(playerId)
{
    public override EPlayerControllerType ControllerType => EPlayerControllerType.Gaia;
}
