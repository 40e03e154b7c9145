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
    private static readonly Bounds Points = new(0, 400);
    private static readonly Bounds Percent = new(0, 100);
    private static readonly Bounds Change = new(-100, 100);
    private static readonly Bounds Mana = new(0, 5);
    private static readonly Bounds Turns = new(0, 32);
    private static readonly Bounds Seconds = new(0, 5);
    private static readonly Bounds Tiles = new(0, 12);

    private static readonly Dictionary<EStat, Bounds> Stats = new()
    {
        [EStat.HitPoints] = new(1, CreateEntityEvent.FullHealth),
        [EStat.AttackDamage] = Points,
        [EStat.MoveRange] = new(0, 6),
        [EStat.GuardRange] = new(0, 2),
    };

    private static readonly Dictionary<(Type, string), Bounds> Fields = new()
    {
        [(typeof(SpellCost), nameof(SpellCost.CostQuantity))] = Mana,
        [(typeof(AddManaEffectData), nameof(AddManaEffectData.Mana))] = Mana,
        [(typeof(ApplyManaDrainEffectData), nameof(ApplyManaDrainEffectData.AddMana))] = Mana,
        [(typeof(ApplyManaDrainEffectData), nameof(ApplyManaDrainEffectData.RemoveMana))] = Mana,
        [(typeof(ApplyDamageEffectData), nameof(ApplyDamageEffectData.Damage))] = Points,
        [(typeof(ApplyDamageEffectData), nameof(ApplyDamageEffectData.BonusDmgMultiplier))] = new(0, 3),
        [(typeof(ApplyDamageAoeEffectData), nameof(ApplyDamageAoeEffectData.Damage))] = Points,
        [(typeof(ApplyDamageAoeEffectData), nameof(ApplyDamageAoeEffectData.DamageAtCenter))] = Points,
        [(typeof(ApplyDamageAoeEffectData), nameof(ApplyDamageAoeEffectData.CenterDistance))] = Tiles,
        [(typeof(ApplyHealingEffectData), nameof(ApplyHealingEffectData.HealAmount))] = Points,
        [(typeof(ApplyLifeDrainEffectData), nameof(ApplyLifeDrainEffectData.Damage))] = Points,
        [(typeof(ApplyLifeDrainEffectData), nameof(ApplyLifeDrainEffectData.HealPercentage))] = Percent,
        [(typeof(ApplyHirelingDamageEffectData), nameof(ApplyHirelingDamageEffectData.HirelingIndex))] = new(0, 1),
        [(typeof(ApplyStatusEffectData), nameof(ApplyStatusEffectData.StackToAdd))] = new(1, 10),
        [(typeof(CreateEntityEffectData), nameof(CreateEntityEffectData.Level))] = new(1, 15),
        [(typeof(LockCardEffectData), nameof(LockCardEffectData.LockCount))] = new(1, 8),
        [(typeof(LockCardEffectData), nameof(LockCardEffectData.LockDuration))] = Turns,
        [(typeof(ModifyTimeEffectData), nameof(ModifyTimeEffectData.PeriodAmount))] = new(1, 15),
        [(typeof(PushFromCasterEffectData), nameof(PushFromCasterEffectData.NumberOfTilesAway))] = Tiles,
        [(typeof(WaiterEffectData), nameof(WaiterEffectData.TimeToWait))] = Seconds,
        [(typeof(PlayVfxProjectileEffectData), nameof(PlayVfxProjectileEffectData.TravelTime))] = Seconds,
        [(typeof(PlayVfxLinkEffectData), nameof(PlayVfxLinkEffectData.FirstLinkDelay))] = Seconds,
        [(typeof(PlayVfxLinkEffectData), nameof(PlayVfxLinkEffectData.LinkDuration))] = Seconds,
        [(typeof(StatusData), nameof(StatusData.AuthoredDuration))] = Turns,
        [(typeof(StatusData), nameof(StatusData.StartingStack))] = new(1, 10),
        [(typeof(StatModifier), nameof(StatModifier.ModifierValue))] = Change,
        [(typeof(ShieldStatusEffectData), nameof(ShieldStatusEffectData.DamageReduction))] = Points,
        [(typeof(ModifyDamageReceivedStatusEffectData), nameof(ModifyDamageReceivedStatusEffectData.Percentage))] = Change,
        [(typeof(ModifyHealingReceivedStatusEffectData), nameof(ModifyHealingReceivedStatusEffectData.Percentage))] = Change,
        [(typeof(BackdraftStatusEffectData), nameof(BackdraftStatusEffectData.DamageDonePercentage))] = Percent,
        [(typeof(BackdraftStatusEffectData), nameof(BackdraftStatusEffectData.DamageReflectPercentage))] = Percent,
        [(typeof(ReflectDamageOnAttackStatusEffectData), nameof(ReflectDamageOnAttackStatusEffectData.PercentageOfDamageDone))] = Percent,
        [(typeof(ReflectDamageOnAttackStatusEffectData), nameof(ReflectDamageOnAttackStatusEffectData.PercentageOfDamageReflected))] = Percent,
        [(typeof(ReflectDamageOnDefenseStatusEffectData), nameof(ReflectDamageOnDefenseStatusEffectData.PercentageOfDamageDone))] = Percent,
        [(typeof(ReflectDamageOnDefenseStatusEffectData), nameof(ReflectDamageOnDefenseStatusEffectData.PercentageOfDamageReflected))] = Percent,
        [(typeof(ApplyHealingOnAttackStatusEffectData), nameof(ApplyHealingOnAttackStatusEffectData.PercentageOfDamageDone))] = Percent,
        [(typeof(ApplyHealingOnAttackStatusEffectData), nameof(ApplyHealingOnAttackStatusEffectData.PercentageOfDamageHealedOnTarget))] = Percent,
        [(typeof(SpellCostModifierEffectData), nameof(SpellCostModifierEffectData.CostModifier))] = new(-5, 5),
        [(typeof(EventStatusEffectData), nameof(EventStatusEffectData.EffectDelay))] = Seconds,
        [(typeof(OnStatusEffectData), nameof(OnStatusEffectData.EffectDelay))] = Seconds,
        [(typeof(VfxTrigger), nameof(VfxTrigger.DurationBeforeRemove))] = Seconds,
        [(typeof(TrapDefinition), nameof(TrapDefinition.Duration))] = Turns,
        [(typeof(GridPattern), nameof(GridPattern.RangeInfo))] = Tiles,
        [(typeof(MapData), nameof(MapData.Width))] = new(4, 16),
        [(typeof(MapData), nameof(MapData.Height))] = new(3, 16),
        [(typeof(MusicData), nameof(MusicData.CrossFadeDuration))] = Seconds,
        [(typeof(Discovery), nameof(Discovery.Tier))] = new(1, 20),
        [(typeof(Opponent), nameof(Opponent.Tier))] = new(1, 20),
        [(typeof(CampaignStage), nameof(CampaignStage.Level))] = new(1, 15),
        [(typeof(CampaignStage), nameof(CampaignStage.VictoryScore))] = new(0, 1000),
        [(typeof(GameBalancingConfig), nameof(GameBalancingConfig.TotalFreeAbility))] = new(2, 12),
    };

    public static IEnumerable<Finding> Check(IEnumerable<Part> parts) => parts.Select(part => part switch
    {
        { Value: Stat stat } => Stats.GetValueOrDefault(stat.StatType)?.Check(stat.DefaultValue, part),
        { Value: ApplyDamageEffectData { DamageType: EEffectNumberType.Percentage } hit } => Percent.Check(hit.Damage, part),
        { Value: ApplyHealingEffectData { HealType: EEffectNumberType.Percentage } heal } => Percent.Check(heal.HealAmount, part),
        { Value: int or float or byte or sbyte, Property: { ReflectedType: { } owner } property } =>
            Fields.GetValueOrDefault((owner, property.Name))?.Check(Convert.ToSingle(part.Value, CultureInfo.InvariantCulture), part),
        _ => null,
    }).OfType<Finding>();

    /// <summary>The least and the greatest value that is allowed.</summary>
    private sealed record Bounds(float Least, float Most)
    {
        public Finding? Check(float value, Part part) =>
            value >= Least && value <= Most ? null : part.Fault($"{value} is out of range.", $"Keep it from {Least} to {Most} at every level.");
    }
}
