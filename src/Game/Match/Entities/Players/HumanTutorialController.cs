using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>The local player, known to be in a tutorial.</summary>
public sealed class HumanTutorialController(PlayerId playerId) : HumanController(playerId)
{
    public override EPlayerControllerType ControllerType => EPlayerControllerType.HumanTutorial;
}
