/*
 * Marks the tiles that each player's guards watch as flags on the board, and runs the guards'
 * reaction when a unit enters one. UpdateGuardZones works the flags out from the guards' tiles and
 * ranges, and the tile queries only read them, so they are as current as its last run. OnTileEnter
 * starts React, which looks for the guards behind a flagged tile and lets statuses and traps
 * answer for each in turn.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.GuardZones;

/// <inheritdoc cref="IGuardZoneModule"/>
public sealed class GuardZoneModule(AssetPath configPath) : BaseGameplayModule(configPath), IGuardZoneModule
{
    private GuardZoneModuleConfig? config;

    public event Action<EntityId>? GuardEnter;

    public override string Id => nameof(IGuardZoneModule);

    private GuardZoneModuleConfig Config => config ?? throw new InvalidOperationException("The guard zone module has not been initialised.");

    public int[] GetDisplayedGuardZone(PlayerId owner) => GridModule.GetAllTileWithFlag(GuardFlag(EEntitySide.Ally, owner));

    /// <summary>
    /// The side is seen from the owner of the piece, so this reads the flag of that player's enemy.
    /// </summary>
    public bool IsTileEnemyGuardZone(EntityId id, int tile) => GridModule.TileHasFlag(tile, GuardFlag(EEntitySide.Enemy, EntityModule.GetPlayerId(id)));

    public FrameTask OnTileEnter(EntityId id, int tile) => StartCoroutine(React(EntityModule.GetEntity(id), tile));

    /// <summary>
    /// Overlapping zones share one flag, which does not tell whose guard set it. One guard's tiles
    /// therefore cannot be taken out alone: the side's flags all go, and each guard's zone is
    /// written again. Gaia gets no zones.
    /// </summary>
    public void UpdateGuardZones(PlayerId owner)
    {
        if (owner == PlayerId.Gaia)
        {
            return;
        }

        var flag = GuardFlag(EEntitySide.Ally, owner);
        GridModule.RemoveAllFlagOccurence(flag);
        foreach (var guard in GuardsOf(owner))
        {
            foreach (var tile in ZoneOf(guard))
            {
                GridModule.AddFlag(tile, flag);
            }
        }
    }

    public void UpdateGuardZones()
    {
        UpdateGuardZones(PlayerModule.LocalPlayerId);
        UpdateGuardZones(PlayerModule.RemotePlayerId);
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<GuardZoneModuleConfig>(asset => config = asset);

    /// <summary>Statuses that a resynchronisation has added or removed may have changed a range.</summary>
    protected override IEnumerator OnResync()
    {
        UpdateGuardZones();
        yield break;
    }

    private EGridFlag GuardFlag(EEntitySide side, PlayerId player) => GridModule.GetTeamFlag(EGridFlag.Guard_Team0, side, player);

    private List<Entity> GuardsOf(PlayerId owner) =>
        EntityModule.GetEntities(entity => entity.OwnerId == owner && Config.AllEntitiesValidation.IsValid(EEntitySide.Ally, entity));

    /// <summary>
    /// Works the zone out from the guard's present tile and range; off the board there is no
    /// centre, hence no tiles. The range is clamped to the list of patterns: with four of them, a
    /// range of 6 takes index 3 and a range of -1 takes index 0.
    /// </summary>
    private int[] ZoneOf(Entity guard)
    {
        if (!GridModule.IsOnBoard(guard.Id))
        {
            return [];
        }

        var range = GamePlayEngine.Module<IStatsModule>().GetStatValue(guard.StatsPackId, EStat.GuardRange);
        var patternId = Config.GuardZonesPatterns[Math.Clamp(range, 0, Config.GuardZonesPatterns.Count - 1)];
        if (!Databases.GridPaterns.TryGetValue(patternId, out var pattern))
        {
            GameEngine.Platform.Log.Error($"There is no pattern {patternId} for the guard range {range}.");
            return [];
        }

        // The pattern is read for UP whichever way the guard faces, so turning does not change its
        // zone. The filter rejects tiles with the Environment flag.
        return GridModule.GetTilePattern(
            GridModule.GetEntityTile(guard.Id), pattern.GetGridPattern(EBoardOrientation.UP), tile => !GridModule.TileHasFlag(tile, EGridFlag.Environment));
    }

    private IEnumerator React(Entity unit, int tile)
    {
        if (!unit.IsUnit || !IsTileEnemyGuardZone(unit.Id, tile))
        {
            yield break;
        }

        GuardEnter.RaiseSafely(unit.Id);
        yield return GameEngine.FindModule<IGuide>()?.NotifyTutorialEvent(ETutorialEvent.GuardZoneEntered);
        Flash(Config.OnGuardAlliedVfx, tile);
        GameEngine.Module<ISoundModule>().PlaySound(Config.OnGuardSfx);

        // Each is asked when its turn comes: what an earlier guard did may have changed its zone, or killed the unit.
        var deaths = EntityModule.EntitySystem<IsDeadEntitySystem>();
        // GuardsOf builds its list once, before the first guard reacts, while the filter runs anew
        // before each. A guard that appears during a reaction is therefore not asked.
        foreach (var guard in GuardsOf(PlayerModule.OpponentId(unit.OwnerId)).Where(guard => !deaths.IsDead(unit.Id) && ZoneOf(guard).Contains(tile)))
        {
            Flash(Config.OnGuardOpponentVfx, GridModule.GetEntityTile(guard.Id));
            Face(unit.Id, guard.Id);
            Face(guard.Id, unit.Id);
            yield return StatusModule.OnGuardZoneEntered(guard.Id, unit.Id);
            if (GamePlayEngine.Module<ITrapModule>().OnGuardZoneEntered(guard.Id) is { } trap)
            {
                yield return trap;
            }
        }
    }

    private void Flash(VfxId effect, int tile) => GameEngine.Module<IVfxModule>().SpawnVfx(GridModule.IndexToWorld(tile), effect, Config.GuardVfxArgs);

    /// <summary>
    /// Does nothing when either piece has no instance.
    /// </summary>
    private void Face(EntityId id, EntityId other)
    {
        if (EntityModule.GetEntityInstance(other) is { } target)
        {
            EntityModule.GetEntityInstance(id)?.Visual.SetLookAtTarget(target.Visual.Transform.Position);
        }
    }
}
