using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Board.Systems;

/// <summary>What all ways of changing a piece's place have in common. Both clients run them; the speaker reports to the room.</summary>
public abstract class EntityBoardSystem
{
    private readonly ICommandModule commandModule = GamePlayEngine.Module<ICommandModule>();

    protected IGridModule GridModule { get; } = GamePlayEngine.Module<IGridModule>();

    protected IEntityModule EntityModule { get; } = GamePlayEngine.Module<IEntityModule>();

    protected IStatusModule StatusModule { get; } = GamePlayEngine.Module<IStatusModule>();

    protected IPlayerModule PlayerModule { get; } = GamePlayEngine.Module<IPlayerModule>();

    /// <summary>The place in the path of the tile on which it ends: a piece enters the tile that interrupts it.</summary>
    protected static int EndOf(TilePath path) => Math.Min(path.InterruptedAt, path.Length - 1);

    protected EntityVisual? VisualOf(EntityId id) => EntityModule.GetEntityInstance(id)?.Visual;

    protected bool IsDead(EntityId id) => EntityModule.EntitySystem<IsDeadEntitySystem>().IsDead(id);

    protected bool CanMove(EntityId id) => EntityModule.EntitySystem<CanMoveEntitySystem>().CanMove(id, ignoreNonRoot: false);

    /// <summary>Moves the piece on from the tile on which it stands.</summary>
    protected IEnumerator Step(EntityId id, int tile)
    {
        if (EntityModule.EntitySystem<OnTileLeftEntitySystem>().OnTileLeft(id, GridModule.GetEntityTile(id)) is { } effects)
        {
            yield return effects;
        }

        GridModule.MoveEntity(tile, id, EBoardOrientation.UP);
    }

    protected FrameTask? EnterTile(EntityId id, int tile, bool isLastMove, EMovementType movementType) =>
        EntityModule.EntitySystem<OnTileEnterEntitySystem>().OnTileEnter(id, tile, isLastMove, movementType);

    protected void Report(EntityId id, int tile)
    {
        if (!EntityModule.EntitySystem<EntityDestroyedEntitySystem>().IsLeaving(id))
        {
            commandModule.GetCommand<UpdateEntityPositionEvent>().SendEvent(PlayerModule.LocalPlayerId, id, tile);
        }
    }
}
