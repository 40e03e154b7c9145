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

/// <summary>What an action brings to its side, in points: a point is one damage to the enemy hero. What harms its own side counts against it.</summary>
public sealed class AiWorth
{
    /// <summary>The enemy hero falls.</summary>
    public const float Victory = 1_000_000;

    /// <summary>A hireling is worth this, and that part of what it strikes for.</summary>
    public required float Hireling { get; init; }

    public required float HirelingAttack { get; init; }

    /// <summary>The part of its worth that counts while a hireling is only hurt: it strikes as hard as before.</summary>
    public required float HirelingWound { get; init; }

    public required float HeroHeal { get; init; }

    public required float HirelingHeal { get; init; }

    /// <summary>A hireling that sleeps or has struck may strike once more.</summary>
    public required float Awakening { get; init; }

    /// <summary>That of a shield, above all.</summary>
    public required float OwnHeroStatus { get; init; }

    public required float EnemyHirelingStatus { get; init; }

    /// <summary>Of an own hireling, or of the enemy hero.</summary>
    public required float OtherStatus { get; init; }

    /// <summary>That of a hireling in the first turn, when it comes before a blow on the enemy hero: it will strike in each later turn.</summary>
    public required float Summons { get; init; }

    public required float Trap { get; init; }

    /// <summary>What a step towards the portal is worth in the first turn, in damage that the hero might take there.</summary>
    public required float Step { get; init; }

    /// <summary>The part of its health that a hero risks at most.</summary>
    public required float MostRisk { get; init; }

    /// <summary>The simpler bots keep a card that brings less, such as a hireling's wound, unless the next turn's mana would run over.</summary>
    public required float LeastOfCard { get; init; }

    /// <summary>For the hard bot a card has to bring more than this for each mana, as a later one might.</summary>
    public required float Mana { get; init; }

    /// <summary>The same when the next turn's mana would run over.</summary>
    public required float SpareMana { get; init; }

    /// <summary>What each own turn brings.</summary>
    public required int TurnMana { get; init; }

    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    private static ISpellModule Spells => GamePlayEngine.Module<ISpellModule>();

    public float Of(AiUnit unit, SpellId spell, int tile)
    {
        var definition = AiUnit.DefinitionOf(spell);
        var targets = Spells.GetSpellTargets(spell, [tile], unit.Id);
        return Spells.ForeseeDamage(spell, [tile], unit.Id).Sum(loss => OfLoss(unit, Entities.GetEntity(loss.Key), loss.Value))
            + targets.Where(static target => Entities.GetEntity(target.EntityId).IsUnit).Sum(target => definition.SpellEffects
                .Where(effect => effect is not IFallibleEffect fallible || fallible.FindShortfall(unit.Id, target, targets) == EShortfall.None)
                .Sum(effect => OfEffect(unit, definition, effect, Entities.GetEntity(target.EntityId))));
    }

    /// <summary>What the health potion on a tile would give back to a hero who goes there.</summary>
    public float OfPotion(AiUnit hero, int tile) => GamePlayEngine.Module<IGridModule>().GetEntitiesOnTile(tile)
        .Select(static id => Entities.GetEntity(id).Definition).OfType<CollectibleDefinition>()
        .Select(static found => AiUnit.DefinitionOf(found.PickUpEffect).GetSpellEffectData<ApplyHealingEffectData>()).OfType<ApplyHealingEffectData>()
        .Sum(heal => OfHeal(hero.Entity, heal) * HeroHeal);

    private static int OfHeal(Entity target, ApplyHealingEffectData heal)
    {
        var health = GamePlayEngine.Module<IStatsModule>().GetStatInfo(target.StatsPackId, EStat.HitPoints);
        return Math.Min(heal.HealType == EEffectNumberType.Percentage ? health.Max * heal.HealAmount / 100 : heal.HealAmount, health.Max - health.Value);
    }

    private static int StatOf(Entity unit, EStat stat) => GamePlayEngine.Module<IStatsModule>().GetStatValue(unit.StatsPackId, stat);

    private float OfLoss(AiUnit unit, Entity victim, int loss)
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

    private float OfEffect(AiUnit unit, SpellDefinition spell, BaseSpellEffectData effect, Entity target)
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
    private float OfTurnedDay(AiUnit unit) =>
    (
        from piece in Entities.GetEntitiesForOwner(unit.Owner)
        from status in GamePlayEngine.Module<IStatusModule>().GetStatuses(piece.Id)
        from answer in status.Definition.StatusEffectsData.OfType<EventStatusEffectData>()
        where answer is { Hook: EHookType.OnDayNightBegin, SpellId.IsValid: true }
        select Of(new AiUnit(piece, unit.Blackboard), answer.SpellId, GamePlayEngine.Module<IGridModule>().GetEntityTile(piece.Id))).Sum();

    private float OfStatus(bool isOwn, bool isHero) => isOwn && isHero ? OwnHeroStatus : isOwn || isHero ? OtherStatus : EnemyHirelingStatus;
}
