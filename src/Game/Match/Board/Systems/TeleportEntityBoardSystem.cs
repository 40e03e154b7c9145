using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Systems;

/// <summary>Puts a piece on a tile at once. The tile may be taken: two pieces swap places one after the other.</summary>
public sealed class TeleportEntityBoardSystem : EntityBoardSystem
{
    public FrameTask Teleport(EntityId id, int to, bool triggerOnTileEnter) => GamePlayEngine.CoroutineRunner(Run(id, to, triggerOnTileEnter));

    private IEnumerator Run(EntityId id, int to, bool triggerOnTileEnter)
    {
        yield return StatusModule.EntityMoved(id);
        if (VisualOf(id) is not { } visual)
        {
            yield break;
        }

        if (IsDead(id) || !CanMove(id))
        {
            yield return visual.OnMoveInterrupted(EMovementType.WALK);
            yield break;
        }

        yield return Step(id, to);
        visual.Teleport(to);
        if (triggerOnTileEnter && EnterTile(id, to, isLastMove: true, EMovementType.WALK) is { } effects)
        {
            yield return effects;
        }

        Report(id, to);
    }
}
