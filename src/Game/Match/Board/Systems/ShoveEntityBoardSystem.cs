using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Systems;

/// <summary>Slides a piece along a line, for pushes and pulls. What forbids it to move does not hold it.</summary>
public sealed class ShoveEntityBoardSystem : EntityBoardSystem
{
    /// <param name="minPathLength">A line with fewer tiles moves nothing.</param>
    public FrameTask Shove(EntityId id, TilePath? path, int minPathLength) => GamePlayEngine.CoroutineRunner(Run(id, path, minPathLength));

    private IEnumerator Run(EntityId id, TilePath? path, int minPathLength)
    {
        if (path is null || path.Length < minPathLength || path.InterruptedAt == 1)
        {
            yield break;
        }

        // The line ends before the first tile that another piece blocks.
        var end = path.Tiles.Skip(1).Take(EndOf(path)).TakeWhile(tile => GridModule.IsFreeFor(tile, id)).Count();
        if (end == 0)
        {
            yield break;
        }

        yield return StatusModule.EntityMoved(id);
        if (VisualOf(id) is not { } visual)
        {
            yield break;
        }

        if (IsDead(id))
        {
            yield return visual.OnMoveInterrupted(EMovementType.WALK);
            yield break;
        }

        for (var i = 1; i <= end; i++)
        {
            yield return visual.Shove(path[i - 1], path[i]);
            yield return LeaveTile(id, path[i - 1]);
            GridModule.MoveEntity(path[i], id, EBoardOrientation.UP);
            if (EnterTile(id, path[i], isLastMove: i == end, EMovementType.WALK) is { } effects)
            {
                yield return effects;
            }

            var isDead = IsDead(id);
            var isHeld = !isDead && !CanMove(id, ignoreNonRoot: true);
            if (i == end || isDead || isHeld)
            {
                yield return visual.OnMoveInterrupted(EMovementType.WALK);
                Report(id, isHeld ? path[i] : path[end]);
                yield break;
            }

            Report(id, path[end]);
        }
    }
}
