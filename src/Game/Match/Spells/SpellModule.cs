using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Spells.Casting;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Spells.Targeting.Computations;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells;

/// <summary>Answers the questions around spells, and leaves the casts themselves to the <see cref="CastPipeline"/>.</summary>
public sealed class SpellModule : BaseGameplayModule, ISpellModule
{
    private readonly CastPipeline pipeline = new();

    public UEventHandler<SpellId, EntityId> SpellCast => pipeline.SpellCast;

    public override string Id => nameof(ISpellModule);

    public ISpellInfoSystem SpellInfoSystem => field ??= new SpellInfoSystem(Databases);

    public bool IsCasting => pipeline.IsCasting;

    public EUserActionError CanCastSpell(SpellCostInfo spellCostInfo)
    {
        // Who is silenced still walks up to an enemy and strikes.
        if (spellCostInfo.SpellDefinition.SpellType != ESpellType.Attack && StatusModule.HasRestriction(spellCostInfo.CasterId, EStatusRestriction.NoElementalSpell))
        {
            return EUserActionError.StatusPrevent;
        }

        if (spellCostInfo.SpellDefinition.ClockCycle.Refusal() is not EUserActionError.None and var refusal)
        {
            return refusal;
        }

        var mana = GamePlayEngine.Module<IManaModule>().ManaOf(EntityModule.GetPlayerId(spellCostInfo.CasterId));
        return spellCostInfo.CostType == ESpellCostType.Mana && mana < spellCostInfo.CostQuantity ? EUserActionError.NotEnoughtMana : EUserActionError.None;
    }

    public IReadOnlyDictionary<EntityId, EShortfall> FindShortfalls(SpellId spellId, int[] targetTiles, EntityId casterId)
    {
        var spell = Databases.Spells[spellId];
        IFallibleEffect[] effects = [.. spell.SpellEffects.OfType<IFallibleEffect>()];
        Dictionary<EntityId, EShortfall> shortfalls = [];
        if (effects is [] || !GridModule.IsOnBoard(casterId))
        {
            return shortfalls;
        }

        var targets = BaseTargetComputation.TargetsOf(spell, targetTiles, casterId);
        foreach (var target in targets)
        {
            var shortfall = effects.Select(effect => effect.FindShortfall(casterId, target, targets)).FirstOrDefault(static reason => reason != EShortfall.None);
            if (shortfall != EShortfall.None && !(EntityModule.GetEntity(target.EntityId).IsUnit && WillKillUnit(spellId, target.TileTargeted, casterId, target.EntityId)))
            {
                shortfalls[target.EntityId] = shortfall;
            }
        }

        return shortfalls;
    }

    public EShortfall FindWaste(SpellId spellId, EntityId casterId, int[]? targetTiles = null)
    {
        var spell = Databases.Spells[spellId];
        targetTiles ??= GridModule.IsOnBoard(casterId) ? GetSpellArea(spell.CastPattern, spell.NeedLineOfSight, GridModule.GetEntityTile(casterId), casterId) : [];
        var shortfalls = FindShortfalls(spellId, targetTiles, casterId);
        return shortfalls.Count > 0
            && shortfalls.Values.All(static shortfall => shortfall is not (EShortfall.NoRoom or EShortfall.HeldBack))
            && GetSpellTargets(spellId, targetTiles, casterId).TrueForAll(target => shortfalls.ContainsKey(target.EntityId))
                ? shortfalls.Values.First()
                : EShortfall.None;
    }

    public FrameTask Cast(SpellId spellId, int[] targetTiles, EntityId casterId) => pipeline.Cast(spellId, targetTiles, casterId);

    public FrameTask Cast(SpellId spellId, IReadOnlyList<SpellTarget> targets, EntityId casterId) => pipeline.Cast(spellId, targets, casterId);

    public List<PathfindingTarget> GetAvailableTargetsFromTile(SpellId spellId, int origin, EntityId casterId, Predicate<EntityId> predicate)
    {
        var spell = Databases.Spells[spellId];
        List<PathfindingTarget> options = [];
        foreach (var tile in GetSpellArea(spell.CastPattern, spell.NeedLineOfSight, origin, casterId))
        {
            foreach (var target in BaseTargetComputation.TargetsOf(spell, [tile], casterId))
            {
                if (predicate(target.EntityId))
                {
                    options.Add(new PathfindingTarget(origin, tile, target.EntityId));
                }
            }
        }

        return options;
    }

    public EPlayerActionType GetSpellActionCost(SpellId spellId) => Databases.Spells[spellId].SpellType switch
    {
        ESpellType.None or ESpellType.Card => EPlayerActionType.None,
        ESpellType.Minion or ESpellType.Ability or ESpellType.Attack => EPlayerActionType.Combat,
        var other => throw new ArgumentOutOfRangeException(nameof(spellId), other, $"{spellId} is of no known type."),
    };

    public int[] GetSpellArea(GridPatternId spellPattern, bool needLineOfSight, int origin, EntityId casterId, EBoardOrientation orientation = EBoardOrientation.UP)
    {
        if (spellPattern == GridPatternId.Invalid)
        {
            return [origin];
        }

        var offsets = Databases.GridPaterns[spellPattern].GetGridPattern(orientation);
        return GridModule.GetTilePattern(origin, offsets, needLineOfSight ? tile => GridModule.Pathfinder.HasLineOfSight(origin, tile, casterId) : null);
    }

    public List<SpellTarget> GetSpellTargets(SpellId spellId, int[] targetTiles, EntityId casterId) =>
        BaseTargetComputation.TargetsOf(Databases.Spells[spellId], targetTiles, casterId);

    public IReadOnlyDictionary<EntityId, int> ForeseeDamage(SpellId spellId, int[] targetTiles, EntityId casterId) =>
        CastForecast.DamageOf(spellId, targetTiles, casterId);

    public bool WillKillUnit(SpellId spellId, int targetedTile, EntityId caster, EntityId target) =>
        ForeseeDamage(spellId, [targetedTile], caster).GetValueOrDefault(target)
            >= GamePlayEngine.Module<IStatsModule>().GetStatValue(EntityModule.GetEntity(target).StatsPackId, EStat.HitPoints);

    protected override IEnumerator OnEnable()
    {
        GameEngine.Module<IVfxModule>().PrepareFrequentEffects();
        yield break;
    }
}
