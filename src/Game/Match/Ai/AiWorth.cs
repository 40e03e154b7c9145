using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Collectibles;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <summary>What a cast brings to its side, in points: a point is one damage to the enemy hero. What harms its own side counts against it.</summary>
public static class AiWorth
{
    /// <summary>The enemy hero falls.</summary>
    public const float Victory = 1_000_000;

    /// <summary>A hireling is worth this, and half of what it strikes for.</summary>
    private const float Hireling = 30;
    private const float HirelingAttack = 0.5f;

    /// <summary>Of that, for who is hurt but strikes as hard as before.</summary>
    private const float HirelingWound = 0.15f;

    private const float HeroHeal = 0.8f;
    private const float HirelingHeal = 0.3f;

    /// <summary>A hireling that sleeps or has struck may strike once more.</summary>
    private const float Awakening = 45;

    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    private static ISpellModule Spells => GamePlayEngine.Module<ISpellModule>();

    public static float Of(AiUnit unit, SpellId spell, int tile)
    {
        var definition = AiUnit.DefinitionOf(spell);
        var targets = Spells.GetSpellTargets(spell, [tile], unit.Id);
        return Spells.ForeseeDamage(spell, [tile], unit.Id).Sum(loss => OfLoss(unit, Entities.GetEntity(loss.Key), loss.Value))
            + targets.Where(static target => Entities.GetEntity(target.EntityId).IsUnit).Sum(target => definition.SpellEffects
                .Where(effect => effect is not IFallibleEffect fallible || fallible.FindShortfall(unit.Id, target, targets) == EShortfall.None)
                .Sum(effect => OfEffect(unit, definition, effect, Entities.GetEntity(target.EntityId))));
    }

    /// <summary>What the health potion on a tile would give back to a hero who goes there.</summary>
    public static float OfPotion(AiUnit hero, int tile) => GamePlayEngine.Module<IGridModule>().GetEntitiesOnTile(tile)
        .Select(static id => Entities.GetEntity(id).Definition).OfType<CollectibleDefinition>()
        .Select(static found => AiUnit.DefinitionOf(found.PickUpEffect).GetSpellEffectData<ApplyHealingEffectData>()).OfType<ApplyHealingEffectData>()
        .Sum(heal => OfHeal(hero.Entity, heal) * HeroHeal);

    private static float OfLoss(AiUnit unit, Entity victim, int loss)
    {
        if (!victim.IsUnit)
        {
            return 0;
        }

        var health = StatOf(victim, EStat.HitPoints);
        var life = Hireling + (StatOf(victim, EStat.AttackDamage) * HirelingAttack);
        var worth = victim.Type == EEntityType.Hero
            ? loss >= health ? Victory : loss
            : loss >= health ? life : life * loss / health * HirelingWound;
        return victim.OwnerId == unit.Owner ? -worth : worth;
    }

    private static float OfEffect(AiUnit unit, SpellDefinition spell, BaseSpellEffectData effect, Entity target)
    {
        var (isOwn, isHero) = (target.OwnerId == unit.Owner, target.Type == EEntityType.Hero);
        return effect switch
        {
            // What a utility gives is gone with the turn, and nobody needs a shield whom no enemy can reach.
            ApplyStatusEffectData { ApplyOnSource: false } status when spell.PowerCategory != EPowerCategory.UTILITY
                && !GamePlayEngine.Module<IStatusModule>().HasStatus(target.Id, status.StatusId)
                && (!isOwn || unit.DangerOn(GamePlayEngine.Module<IGridModule>().GetEntityTile(target.Id)) > 0) => OfStatus(isOwn, isHero),
            ApplyHealingEffectData heal when isOwn => OfHeal(target, heal) * (isHero ? HeroHeal : HirelingHeal),
            AwakeMinionEffectData when new UnitOrders(target) is { CanCombat: false } sleeper
                && sleeper.TilesWithin(sleeper.MoveRange).Exists(tile => sleeper.TargetsFrom(tile).Count > 0) => Awakening,
            ModifyTimeEffectData time when time.TurnsDay => OfTurnedDay(unit),
            _ => 0,
        };
    }

    /// <summary>What its side's hirelings do when day and night change.</summary>
    private static float OfTurnedDay(AiUnit unit) =>
    (
        from piece in Entities.GetEntitiesForOwner(unit.Owner)
        from status in GamePlayEngine.Module<IStatusModule>().GetStatuses(piece.Id)
        from answer in status.Definition.StatusEffectsData.OfType<EventStatusEffectData>()
        where answer is { Hook: EHookType.OnDayNightBegin, SpellId.IsValid: true }
        select Of(new AiUnit(piece, unit.Blackboard), answer.SpellId, GamePlayEngine.Module<IGridModule>().GetEntityTile(piece.Id))).Sum();

    /// <summary>A shield on the own hero counts most.</summary>
    private static float OfStatus(bool isOwn, bool isHero) => (isOwn, isHero) switch
    {
        (true, true) => 45,
        (true, false) or (false, true) => 15,
        (false, false) => 3,
    };

    private static int OfHeal(Entity target, ApplyHealingEffectData heal)
    {
        var health = GamePlayEngine.Module<IStatsModule>().GetStatInfo(target.StatsPackId, EStat.HitPoints);
        return Math.Min(heal.HealType == EEffectNumberType.Percentage ? health.Max * heal.HealAmount / 100 : heal.HealAmount, health.Max - health.Value);
    }

    private static int StatOf(Entity unit, EStat stat) => GamePlayEngine.Module<IStatsModule>().GetStatValue(unit.StatsPackId, stat);
}
