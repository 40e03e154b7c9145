using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Collectibles;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>
/// Runs what a tile does to a unit that enters it, in this order: guards, collectibles, statuses, a trap, the portal.
/// Whoever dies of one stops there.
/// </summary>
public sealed class OnTileEnterEntitySystem
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IGridModule gridModule = GamePlayEngine.Module<IGridModule>();
    private readonly IMapModule mapModule = GamePlayEngine.Module<IMapModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly IGuardZoneModule guardZoneModule = GamePlayEngine.Module<IGuardZoneModule>();
    private readonly ICollectibleModule collectibleModule = GamePlayEngine.Module<ICollectibleModule>();
    private readonly IStatusModule statusModule = GamePlayEngine.Module<IStatusModule>();
    private readonly ITrapModule trapModule = GamePlayEngine.Module<ITrapModule>();

    /// <summary>Tells the player whose hero has ended a move on the enemy's portal. Who wins by that, the room decides.</summary>
    public event Action<PlayerId>? OnPortalTileEnter;

    /// <summary>Whether the unit is a hero, and would win by holding that tile.</summary>
    public bool IsAtEnemyPortal(Entity unit, int tile) =>
        unit.Type == EEntityType.Hero
        && unit.OwnerId != PlayerId.Gaia
        && gridModule.TileHasFlag(tile, EGridFlag.Portal)
        && tile == mapModule.GetPortalTileOf(playerModule.GetPlayerInfo(playerModule.OpponentId(unit.OwnerId)));

    /// <returns>Nothing where the tile holds only what is the unit's own. On the last tile, a task also brings the unit to rest.</returns>
    public FrameTask? OnTileEnter(EntityId id, int tileIndex, bool isLastMove, EMovementType movementType) =>
        entityModule.GetEntity(id) is { IsUnit: true } unit && gridModule.TileHasFlag(tileIndex, ~OwnFlags(unit.OwnerId))
            ? GamePlayEngine.CoroutineRunner(Enter(unit, tileIndex, isLastMove, movementType))
            : null;

    private EGridFlag OwnFlags(PlayerId owner) =>
        EGridFlag.Environment
        | gridModule.GetTeamFlag(EGridFlag.Unit_Team0, EEntitySide.Ally, owner)
        | gridModule.GetTeamFlag(EGridFlag.Guard_Team0, EEntitySide.Ally, owner)
        | gridModule.GetTeamFlag(EGridFlag.Trap_Team0, EEntitySide.Ally, owner);

    private IEnumerator Enter(Entity unit, int tile, bool isLastMove, EMovementType movementType)
    {
        if (isLastMove && entityModule.GetEntityInstance(unit.Id) is { } instance)
        {
            yield return instance.Visual.OnMoveInterrupted(movementType);
        }

        foreach (var effect in EffectsOf(tile, unit))
        {
            yield return effect;
            if (entityModule.EntitySystem<IsDeadEntitySystem>().IsDead(unit.Id))
            {
                yield break;
            }
        }

        if (isLastMove && IsAtEnemyPortal(unit, tile))
        {
            OnPortalTileEnter.RaiseSafely(unit.OwnerId);
        }
    }

    /// <summary>Each is set off when it is asked for.</summary>
    private IEnumerable<FrameTask> EffectsOf(int tile, Entity unit)
    {
        if (!statusModule.HasRestriction(unit.Id, EStatusRestriction.IgnoreGuardZone))
        {
            yield return guardZoneModule.OnTileEnter(unit.Id, tile);
        }

        if (gridModule.TileHasFlag(tile, EGridFlag.Collectible) && collectibleModule.OnTileEnter(unit.Id, tile) is { } pickUp)
        {
            yield return pickUp;
        }

        yield return statusModule.OnTileEnter(unit.Id, tile);
        if (StepsOnTrap(unit, tile))
        {
            yield return trapModule.TriggerTrap(tile, unit.Id);
        }
    }

    private bool StepsOnTrap(Entity unit, int tile) =>
        gridModule.TileHasFlag(tile, gridModule.GetTeamFlag(EGridFlag.Trap_Team0, EEntitySide.Enemy, unit.OwnerId))
        && !statusModule.HasRestriction(unit.Id, EStatusRestriction.PassThroughtObject)
        && !statusModule.HasRestriction(unit.Id, EStatusRestriction.PassThroughTrap);
}
