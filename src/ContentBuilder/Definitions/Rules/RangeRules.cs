/*
 * Compares the numbers in definitions with fixed bounds. Check takes each part and finds its
 * bounds by the kind of stat, by the unit in which an effect counts, or by type and property in a
 * table; Bounds then makes the finding. A number without an entry passes unchecked, so a new field
 * is only guarded once it is added to the table. The shared bounds have to be declared above the
 * tables that use them.
 */
using System.Globalization;
using Fennow.ContentBuilder.Definitions.Sheets;
using Fennow.Engine.Assets;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Game.Match.Status.Effects.Modifiers;
using Fennow.Game.Match.Status.Effects.Visual;
using Fennow.Game.Presentation.Music;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>The bounds within which numbers can be tuned, at every level. They catch slips of the finger, not bad balance.</summary>
internal static class RangeRules
{
    /// <summary>
    /// Static fields are set in the order in which they are written. Were this or another shared
    /// range moved below the tables, they would store null, and the checks that use it would
    /// silently pass.
    /// </summary>
    private static readonly Bounds points = new(0, 400);
    /// <summary>
    /// Used by the table and also directly in Check, for damage and healing that are given as a
    /// percentage.
    /// </summary>
    private static readonly Bounds percent = new(0, 100);
    /// <summary>
    /// Signed, as these values can lower as well as raise. For multipliers of stats EffectRules
    /// sets much narrower limits.
    /// </summary>
    private static readonly Bounds change = new(-100, 100);
    /// <summary>
    /// Gains and drains are both written as positive amounts; only the modifier of a spell's cost
    /// has signed bounds of its own.
    /// </summary>
    private static readonly Bounds mana = new(0, 5);
    /// <summary>
    /// 0 is within range here; whether a status may have it depends on "hasDuration", which
    /// EffectRules checks.
    /// </summary>
    private static readonly Bounds turns = new(0, 32);
    /// <summary>
    /// 0 is allowed for delays and waits. A projectile that flies by time needs more than that,
    /// which EffectRules demands.
    /// </summary>
    private static readonly Bounds seconds = new(0, 5);
    /// <summary>
    /// Shared by distances of effects and by the reach of patterns.
    /// </summary>
    private static readonly Bounds tiles = new(0, 12);

    /// <summary>
    /// Hit points start at 1, so a unit cannot begin with none, and their upper limit follows the
    /// constant of CreateEntityEvent. Stats that are not listed have no bounds here; PieceRules
    /// fixes SpellDamageMultiplier.
    /// </summary>
    private static readonly Dictionary<EStat, Bounds> stats = new()
    {
        [EStat.HitPoints] = new(1, CreateEntityEvent.FullHealth),
        [EStat.AttackDamage] = points,
        [EStat.MoveRange] = new(0, 6),
        [EStat.GuardRange] = new(0, 2),
    };

    /// <summary>
    /// The key is the concrete type of the object, even when a base class declares the property, so
    /// a derived type needs its own entry. An entry works only for a property that Part.FieldsOf
    /// returns: public, writable and not ignored by JSON. That is why the status is listed with
    /// AuthoredDuration.
    /// </summary>
    private static readonly Dictionary<(Type, string), Bounds> fields = new()
    {
        [(typeof(SpellCost), nameof(SpellCost.CostQuantity))] = mana,
        [(typeof(AddManaEffectData), nameof(AddManaEffectData.Mana))] = mana,
        [(typeof(ApplyManaDrainEffectData), nameof(ApplyManaDrainEffectData.AddMana))] = mana,
        [(typeof(ApplyManaDrainEffectData), nameof(ApplyManaDrainEffectData.RemoveMana))] = mana,
        [(typeof(ApplyDamageEffectData), nameof(ApplyDamageEffectData.Damage))] = points,
        [(typeof(ApplyDamageEffectData), nameof(ApplyDamageEffectData.BonusDmgMultiplier))] = new(0, 3),
        [(typeof(ApplyDamageAoeEffectData), nameof(ApplyDamageAoeEffectData.Damage))] = points,
        [(typeof(ApplyDamageAoeEffectData), nameof(ApplyDamageAoeEffectData.DamageAtCenter))] = points,
        [(typeof(ApplyDamageAoeEffectData), nameof(ApplyDamageAoeEffectData.CenterDistance))] = tiles,
        [(typeof(ApplyHealingEffectData), nameof(ApplyHealingEffectData.HealAmount))] = points,
        [(typeof(ApplyLifeDrainEffectData), nameof(ApplyLifeDrainEffectData.Damage))] = points,
        [(typeof(ApplyLifeDrainEffectData), nameof(ApplyLifeDrainEffectData.HealPercentage))] = percent,
        [(typeof(ApplyHirelingDamageEffectData), nameof(ApplyHirelingDamageEffectData.HirelingIndex))] = new(0, 1),
        [(typeof(ApplyStatusEffectData), nameof(ApplyStatusEffectData.StackToAdd))] = new(1, 10),
        [(typeof(CreateEntityEffectData), nameof(CreateEntityEffectData.Level))] = new(1, 15),
        [(typeof(LockCardEffectData), nameof(LockCardEffectData.LockCount))] = new(1, 8),
        [(typeof(LockCardEffectData), nameof(LockCardEffectData.LockDuration))] = turns,
        [(typeof(ModifyTimeEffectData), nameof(ModifyTimeEffectData.PeriodAmount))] = new(1, 15),
        [(typeof(PushFromCasterEffectData), nameof(PushFromCasterEffectData.NumberOfTilesAway))] = tiles,
        [(typeof(WaiterEffectData), nameof(WaiterEffectData.TimeToWait))] = seconds,
        [(typeof(PlayVfxProjectileEffectData), nameof(PlayVfxProjectileEffectData.TravelTime))] = seconds,
        [(typeof(PlayVfxLinkEffectData), nameof(PlayVfxLinkEffectData.FirstLinkDelay))] = seconds,
        [(typeof(PlayVfxLinkEffectData), nameof(PlayVfxLinkEffectData.LinkDuration))] = seconds,
        [(typeof(StatusData), nameof(StatusData.AuthoredDuration))] = turns,
        [(typeof(StatusData), nameof(StatusData.StartingStack))] = new(1, 10),
        [(typeof(StatModifier), nameof(StatModifier.ModifierValue))] = change,
        [(typeof(ShieldStatusEffectData), nameof(ShieldStatusEffectData.DamageReduction))] = points,
        [(typeof(ModifyDamageReceivedStatusEffectData), nameof(ModifyDamageReceivedStatusEffectData.Percentage))] = change,
        [(typeof(ModifyHealingReceivedStatusEffectData), nameof(ModifyHealingReceivedStatusEffectData.Percentage))] = change,
        [(typeof(BackdraftStatusEffectData), nameof(BackdraftStatusEffectData.DamageDonePercentage))] = percent,
        [(typeof(BackdraftStatusEffectData), nameof(BackdraftStatusEffectData.DamageReflectPercentage))] = percent,
        [(typeof(ReflectDamageOnAttackStatusEffectData), nameof(ReflectDamageOnAttackStatusEffectData.PercentageOfDamageDone))] = percent,
        [(typeof(ReflectDamageOnAttackStatusEffectData), nameof(ReflectDamageOnAttackStatusEffectData.PercentageOfDamageReflected))] = percent,
        [(typeof(ReflectDamageOnDefenseStatusEffectData), nameof(ReflectDamageOnDefenseStatusEffectData.PercentageOfDamageDone))] = percent,
        [(typeof(ReflectDamageOnDefenseStatusEffectData), nameof(ReflectDamageOnDefenseStatusEffectData.PercentageOfDamageReflected))] = percent,
        [(typeof(ApplyHealingOnAttackStatusEffectData), nameof(ApplyHealingOnAttackStatusEffectData.PercentageOfDamageDone))] = percent,
        [(typeof(ApplyHealingOnAttackStatusEffectData), nameof(ApplyHealingOnAttackStatusEffectData.PercentageOfDamageHealedOnTarget))] = percent,
        [(typeof(SpellCostModifierEffectData), nameof(SpellCostModifierEffectData.CostModifier))] = new(-5, 5),
        [(typeof(EventStatusEffectData), nameof(EventStatusEffectData.EffectDelay))] = seconds,
        [(typeof(OnStatusEffectData), nameof(OnStatusEffectData.EffectDelay))] = seconds,
        [(typeof(VfxTrigger), nameof(VfxTrigger.DurationBeforeRemove))] = seconds,
        [(typeof(TrapDefinition), nameof(TrapDefinition.Duration))] = turns,
        [(typeof(GridPattern), nameof(GridPattern.RangeInfo))] = tiles,
        [(typeof(MapData), nameof(MapData.Width))] = new(4, 16),
        [(typeof(MapData), nameof(MapData.Height))] = new(3, 16),
        [(typeof(MusicData), nameof(MusicData.CrossFadeDuration))] = seconds,
        [(typeof(Discovery), nameof(Discovery.Tier))] = new(1, 20),
        [(typeof(Opponent), nameof(Opponent.Tier))] = new(1, 20),
        [(typeof(CampaignStage), nameof(CampaignStage.Level))] = new(1, 15),
        [(typeof(CampaignStage), nameof(CampaignStage.VictoryScore))] = new(0, 1000),
        [(typeof(GameBalancingConfig), nameof(GameBalancingConfig.TotalFreeAbility))] = new(2, 12),
    };

    /// <summary>
    /// An effect counted in percent is checked twice: as a whole against 0 to 100, and again when
    /// its number comes along as a part of its own, against the table. Damage of 150 percent
    /// therefore passes the table's 400 but fails the first check. Numbers in a list share the
    /// bounds of the property that holds the list. Number types other than these four are not
    /// looked up.
    /// </summary>
    public static IEnumerable<Finding> Check(IEnumerable<Part> parts) => parts.Select(part => part switch
    {
        { Value: Stat stat } => stats.GetValueOrDefault(stat.StatType)?.Check(stat.DefaultValue, part),
        { Value: ApplyDamageEffectData { DamageType: EEffectNumberType.Percentage } hit } => percent.Check(hit.Damage, part),
        { Value: ApplyHealingEffectData { HealType: EEffectNumberType.Percentage } heal } => percent.Check(heal.HealAmount, part),
        { Value: int or float or byte or sbyte, Property: { ReflectedType: { } owner } property } =>
            fields.GetValueOrDefault((owner, property.Name))?.Check(Convert.ToSingle(part.Value, CultureInfo.InvariantCulture), part),
        _ => null,
    }).OfType<Finding>();

    /// <summary>The least and the greatest value that is allowed.</summary>
    private sealed record Bounds(float Least, float Most)
    {
        /// <summary>
        /// Both limits are allowed: with 0 to 400, 400 passes and 401 does not. The texts differ
        /// only in digits from level to level, which lets DefinitionRules.OnePerPlace keep just the
        /// first.
        /// </summary>
        public Finding? Check(float value, Part part) =>
            value >= Least && value <= Most ? null : part.Fault($"{value} is out of range.", $"Keep it from {Least} to {Most} at every level.");
    }
}
