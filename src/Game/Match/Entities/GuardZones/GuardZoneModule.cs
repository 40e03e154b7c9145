using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Modifiers;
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

    private IDatabasesModule Databases => field ??= GameEngine.Module<IDatabasesModule>();

    private IEntityModule EntityModule => field ??= GamePlayEngine.Module<IEntityModule>();

    private IGridModule GridModule => field ??= GamePlayEngine.Module<IGridModule>();

    private IPlayerModule PlayerModule => field ??= GamePlayEngine.Module<IPlayerModule>();

    private IStatsModule StatsModule => field ??= GamePlayEngine.Module<IStatsModule>();

    private IStatusModule StatusModule => field ??= GamePlayEngine.Module<IStatusModule>();

    public int[] GetDisplayedGuardZone(PlayerId owner) => GridModule.GetAllTileWithFlag(
        owner == PlayerModule.LocalPlayerId ? GuardFlag(EEntitySide.Ally, owner) | SecretFlag(EEntitySide.Ally, owner) : GuardFlag(EEntitySide.Ally, owner));

    public bool IsTileEnemyGuardZone(EntityId id, int tile) => GridModule.TileHasFlag(tile, GuardFlag(EEntitySide.Enemy, EntityModule.GetPlayerId(id)));

    public FrameTask OnTileEnter(EntityId id, int tile, ISet<EntityId> struckBy) => StartCoroutine(React(EntityModule.GetEntity(id), tile, struckBy));

    public void UpdateGuardZones(PlayerId owner)
    {
        if (owner == PlayerId.Gaia)
        {
            return;
        }

        var (known, secret) = (GuardFlag(EEntitySide.Ally, owner), SecretFlag(EEntitySide.Ally, owner));
        GridModule.RemoveAllFlagOccurence(known | secret);
        foreach (var guard in GuardsOf(owner))
        {
            var knownZone = ZoneOf(guard, secretRange: SecretRangeOf(guard));
            foreach (var tile in ZoneOf(guard))
            {
                GridModule.AddFlag(tile, knownZone.Contains(tile) ? known : secret);
            }
        }
    }

    public void BeginHalf() => UpdateBothSides();

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<GuardZoneModuleConfig>(asset => config = asset);
    }

    /// <summary>Statuses that a resynchronisation has added or removed may have changed a range.</summary>
    protected override IEnumerator OnResync()
    {
        UpdateBothSides();
        yield break;
    }

    private void UpdateBothSides()
    {
        UpdateGuardZones(PlayerModule.LocalPlayerId);
        UpdateGuardZones(PlayerModule.RemotePlayerId);
    }

    private EGridFlag GuardFlag(EEntitySide side, PlayerId player) => GridModule.GetTeamFlag(EGridFlag.Guard_Team0, side, player);

    private EGridFlag SecretFlag(EEntitySide side, PlayerId player) => GridModule.GetTeamFlag(EGridFlag.SecretGuard_Team0, side, player);

    private List<Entity> GuardsOf(PlayerId owner) =>
        EntityModule.GetEntities(entity => entity.OwnerId == owner
            && Config.AllEntitiesValidation.IsValid(EEntitySide.Ally, entity)
            && !StatusModule.HasRestriction(entity.Id, EStatusRestriction.NoGuardZone));

    /// <summary>How much further it guards by what only its own side sees on it.</summary>
    private int SecretRangeOf(Entity guard) =>
        StatusModule.GetStatuses(guard.Id)
            .Where(static status => status.Data.ShowForLocalPlayerOnly)
            .SelectMany(static status => status.Definition.StatusEffectsData.OfType<StatsModifierStatusEffectData>())
            .Where(static effect => effect.Stat == EStat.GuardRange)
            .Sum(static effect => (int)effect.StatModifier.ModifierValue);

    /// <param name="secretRange">The part of its range to leave out.</param>
    private int[] ZoneOf(Entity guard, int secretRange = 0)
    {
        if (!GridModule.IsOnBoard(guard.Id))
        {
            return [];
        }

        var range = StatsModule.GetStatValue(guard.StatsPackId, EStat.GuardRange) - secretRange;
        var patternId = Config.GuardZonesPatterns[Math.Clamp(range, 0, Config.GuardZonesPatterns.Count - 1)];
        if (!Databases.GridPaterns.TryGetValue(patternId, out var pattern))
        {
            GameEngine.Platform.Log.Error($"There is no pattern {patternId} for the guard range {range}.");
            return [];
        }

        return GridModule.GetTilePattern(
            GridModule.GetEntityTile(guard.Id), pattern.GetGridPattern(EBoardOrientation.UP), tile => !GridModule.TileHasFlag(tile, EGridFlag.Environment));
    }

    private IEnumerator React(Entity unit, int tile, ISet<EntityId> struckBy)
    {
        if (!unit.IsUnit || !GridModule.TileHasFlag(tile, GuardFlag(EEntitySide.Enemy, unit.OwnerId) | SecretFlag(EEntitySide.Enemy, unit.OwnerId)))
        {
            yield break;
        }

        GuardEnter.RaiseSafely(unit.Id);
        yield return GameEngine.FindModule<IGuide>()?.NotifyTutorialEvent(ETutorialEvent.GuardZoneEntered);
        Flash(Config.OnGuardAlliedVfx, tile);
        GameEngine.Module<ISoundModule>().PlaySound(Config.OnGuardSfx);

        // Each is asked when its turn comes: what an earlier guard did may have changed its zone, or killed the unit.
        var deaths = EntityModule.EntitySystem<IsDeadEntitySystem>();
        foreach (var guard in GuardsOf(PlayerModule.OpponentId(unit.OwnerId))
            .Where(guard => !deaths.IsDead(unit.Id) && ZoneOf(guard).Contains(tile) && struckBy.Add(guard.Id)))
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

    private void Face(EntityId id, EntityId other)
    {
        if (EntityModule.GetEntityInstance(other) is { } target)
        {
            EntityModule.GetEntityInstance(id)?.Visual.SetLookAtTarget(target.Visual.Transform.Position);
        }
    }
}
