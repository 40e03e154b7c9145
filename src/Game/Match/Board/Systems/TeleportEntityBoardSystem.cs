using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Systems;

/// <summary>Puts a piece on a tile at once. The tile may be taken: two pieces swap places one after the other.</summary>
public sealed class TeleportEntityBoardSystem : EntityBoardSystem
{
    /// <param name="isMovedByOthers">What forbids it to move, such as its sleep, does not hold it.</param>
    public FrameTask Teleport(EntityId id, int to, bool triggerOnTileEnter, bool isMovedByOthers = false) =>
        GamePlayEngine.CoroutineRunner(Run(id, to, triggerOnTileEnter, isMovedByOthers));

    private IEnumerator Run(EntityId id, int to, bool triggerOnTileEnter, bool isMovedByOthers)
    {
        yield return StatusModule.EntityMoved(id);
        if (VisualOf(id) is not { } visual)
        {
            yield break;
        }

        if (IsDead(id) || !CanMove(id, isMovedByOthers))
        {
            yield return visual.OnMoveInterrupted(EMovementType.WALK);
            yield break;
        }

        visual.Teleport(to);
        GridModule.MoveEntity(to, id, EBoardOrientation.UP);
        if (triggerOnTileEnter && EnterTile(id, to, isLastMove: true, EMovementType.WALK) is { } effects)
        {
            yield return effects;
        }

        Report(id, to);
    }
}
