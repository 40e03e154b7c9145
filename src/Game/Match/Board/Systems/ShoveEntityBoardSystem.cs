using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Systems;

/// <summary>Slides a piece along a line, for pushes and pulls. What forbids it to move does not hold it; the guards and traps of its enemy do.</summary>
public sealed class ShoveEntityBoardSystem : EntityBoardSystem
{
    /// <param name="minPathLength">A line with fewer tiles moves nothing.</param>
    public FrameTask Shove(EntityId id, TilePath? path, int minPathLength) => GamePlayEngine.CoroutineRunner(Run(id, path, minPathLength));

    /// <summary>
    /// The part of a line along which the piece would slide: it ends before the first tile that another piece blocks. Whoever is
    /// held on the first tile already stays where it is.
    /// </summary>
    public TilePath RouteOf(EntityId id, TilePath line, int minPathLength) => line.Length < minPathLength || line.InterruptedAt == 1
        ? TilePath.Empty
        : new TilePath([line[0], .. line.Tiles[1..(EndOf(line) + 1)].TakeWhile(tile => GridModule.IsFreeFor(tile, id))]);

    private IEnumerator Run(EntityId id, TilePath? line, int minPathLength)
    {
        if (line is null || RouteOf(id, line, minPathLength) is not { Length: >= 2 } route)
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

        for (var i = 1; i < route.Length; i++)
        {
            var isLastMove = i == route.Length - 1;
            yield return visual.Shove(route[i - 1], route[i]);
            yield return Step(id, route[i]);
            if (EnterTile(id, route[i], isLastMove, EMovementType.WALK) is { } effects)
            {
                yield return effects;
            }

            var isOver = isLastMove || IsDead(id);
            if (isOver)
            {
                yield return visual.OnMoveInterrupted(EMovementType.WALK);
            }

            Report(id, route.End);
            if (isOver)
            {
                yield break;
            }
        }
    }
}
