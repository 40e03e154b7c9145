/*
 * Walks or flies a piece along a path as a coroutine, so that animation, tile effects and the grid
 * advance in step. Run checks the path and the piece, RouteOf cuts the path down to what can be
 * travelled, and Follow plays it one tile at a time. For each tile the visual moves first, then
 * the grid through Step, then the effects of entering run. The position is reported once, at the
 * end.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Systems;

/// <summary>Lets a piece walk along a path tile by tile, or fly to its end.</summary>
public sealed class MoveEntityBoardSystem : EntityBoardSystem
{
    private readonly ICameraModule cameraModule = GamePlayEngine.Module<ICameraModule>();
    private readonly IMapModule mapModule = GamePlayEngine.Module<IMapModule>();
    private readonly ISfxModule sfxModule = GameEngine.Module<ISfxModule>();
    private readonly ISoundModule soundModule = GameEngine.Module<ISoundModule>();

    /// <summary>From the first tile to the last in one step, which nothing interrupts.</summary>
    public static TilePath GetFlyingPath(TilePath path) => new([path.Tiles[0], path.Tiles[^1]]);

    public FrameTask Move(EntityId id, TilePath? path) => GamePlayEngine.CoroutineRunner(Run(id, path));

    private IEnumerator Run(EntityId id, TilePath? path)
    {
        // Stops before EntityMoved, so a path without a step does not touch the statuses.
        if (path is not { Length: >= 2 })
        {
            yield break;
        }

        // It may come from the opponent.
        if (!Array.TrueForAll(path.Tiles, GridModule.IsTile))
        {
            GameEngine.Platform.Log.Error($"Entity {id} does not move: the path {string.Join(' ', path.Tiles)} leaves the board.");
            yield break;
        }

        // Waited for before the checks below, because what it sets off may remove, kill or hold
        // the piece.
        yield return StatusModule.EntityMoved(id);
        if (VisualOf(id) is not { } visual || IsDead(id) || !CanMove(id))
        {
            yield break;
        }

        var movementType = EntityModule.GetEntityMovementType(id);
        var route = RouteOf(id, path, movementType);
        if (route.Length < 2)
        {
            yield break;
        }

        var entity = EntityModule.GetEntity(id);
        // The camera follows just the remote player's pieces; the using lets go of it when the
        // coroutine ends, by whichever exit.
        using var camera = entity.OwnerId == PlayerModule.RemotePlayerId
            ? cameraModule.SpawnCameraContext<FollowTransformContext>(context => context.Init(visual.Transform))
            : null;
        camera?.Execute();
        sfxModule.RaiseEvent(VoEventId.move, entity.DefinitionId);
        yield return visual.OnMoveStart(movementType);
        yield return Follow(id, visual, route, movementType);
    }

    /// <summary>The tiles that the piece will step on. It may pass over others, but never ends on one.</summary>
    private TilePath RouteOf(EntityId id, TilePath path, EMovementType movementType)
    {
        var flies = movementType == EMovementType.FLY;
        // A walk ends where something interrupts it, a flight ignores that. With five tiles and an
        // interruption at 3, a walk aims for index 3 and a flight for 4. If the tile aimed for is
        // taken, the loop backs up to the nearest free one before it; index 0 is not tested, as
        // the piece starts there.
        var end = flies ? path.Length - 1 : EndOf(path);
        while (end > 0 && !GridModule.IsFreeFor(path[end], id))
        {
            end--;
        }

        var route = new TilePath(path.Tiles[..(Math.Max(end, 0) + 1)]);
        // A flight that backed up to the start keeps its single tile, which Run turns away;
        // GetFlyingPath would double that tile and make it look like a step.
        return flies && end > 0 ? GetFlyingPath(route) : route;
    }

    private IEnumerator Follow(EntityId id, EntityVisual visual, TilePath route, EMovementType movementType)
    {
        // The planned end is what gets reported, even when the piece dies on the way, unless it is
        // held earlier; Report itself drops pieces that are leaving.
        int reported = route.End;
        var hasLanded = false;
        for (var i = 1; i < route.Length; i++)
        {
            var isLastMove = i == route.Length - 1;
            if (movementType != EMovementType.FLY)
            {
                SoundStep(EntityModule.GetEntity(id));
            }

            yield return visual.Move(route[i - 1], route[i]);
            yield return Step(id, route[i]);
            if (EnterTile(id, route[i], isLastMove, movementType) is { } effects)
            {
                yield return effects;
                // A flyer whose landing set off effects skips the closing OnMoveInterrupted below.
                hasLanded = movementType == EMovementType.FLY;
            }

            if (isLastMove || IsDead(id))
            {
                break;
            }

            // Who is held fast while passing through another piece goes on to the next free tile.
            if (!CanMove(id) && GridModule.IsFreeFor(route[i], id))
            {
                // Read from the grid rather than the route, since the effects just awaited may
                // have moved the piece.
                reported = GridModule.GetEntityTile(id);
                break;
            }
        }

        if (!hasLanded)
        {
            yield return visual.OnMoveInterrupted(movementType);
        }

        Report(id, reported);
    }

    private void SoundStep(Entity walker)
    {
        if (walker.Definition is CharacterDefinition { StepSound: { IsValid: true } step })
        {
            soundModule.PlaySound(step);
            // The ground is heard only under a piece that has a valid step sound of its own.
            if (mapModule.MapLayout.GroundSound is { IsValid: true } ground)
            {
                soundModule.PlaySound(ground);
            }
        }
    }
}
