/*
 * Describes a stat change for the spell info and creates the effect that applies it. The effect
 * matches its number of applied modifiers to the stack count, so each further stack adds the same
 * modifier once more and removal takes all of them back.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>Changes a stat of the owner, once for each stack.</summary>
public sealed class StatsModifierStatusEffectData : BaseStatusEffectData
{
    public EStat Stat { get; init; }

    public StatModifier StatModifier { get; init; } = new();

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos)
    {
        var value = StatModifier.ModifierValue;
        // The first matching case wins, so the narrow attack damage cases must stay above the
        // general one.
        switch (Stat, StatModifier.Stackable, StatModifier.Type)
        {
            case (EStat.SpellDamageMultiplier, _, _):
                return [new(ESpellInfoType.Damage, (int)value, IsPercentage: true) { IsChange = true }];
            case (EStat.MoveRange, _, _):
                return [new(ESpellInfoType.Movement, (int)value) { IsChange = true }];
            case (EStat.AttackDamage, true, EModifierType.Multiplier) when !StatModifier.IsNegative:
                // A stackable multiplier is a factor around 1, shown as its distance from 1: 1.5
                // becomes 50 percent.
                return [new(ESpellInfoType.AttackDamage, (int)((value * 100) - 100), IsPercentage: true) { IsChange = true }];
            case (EStat.AttackDamage, true, EModifierType.RawValue):
                return [];
            case (EStat.AttackDamage, _, _):
                // Reached by attack damage that is not stackable, or is a negative multiplier; the
                // value is taken as a fraction, so 0.5 shows as 50 percent.
                return [new(ESpellInfoType.AttackDamage, (int)(value * 100), IsPercentage: true) { IsChange = true }];
            case (EStat.GuardRange, _, _):
                // The cards that widen a guard zone say so in their text.
                return [];
            default:
                // An unhandled stat only logs and shows nothing; the modifier itself still works.
                GameEngine.Platform.Log.Warning($"No GetSpellEffectInfo() implementation for:\n{StatModifier}");
                return [];
        }
    }

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new StatsModifierStatusEffect(this, status);
}

internal sealed class StatsModifierStatusEffect(StatsModifierStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>
    /// Ids of the modifiers in force, the newest on top; its count is what the target count is
    /// compared with.
    /// </summary>
    private readonly Stack<StatModifierId> appliedModifiers = [];

    public override void OnApply() => UpdateAppliedModifier(Status.Stack);

    /// <summary>
    /// A stack count below 0 is treated as 0, which removes every modifier.
    /// </summary>
    public override void OnStackChange() => UpdateAppliedModifier(Math.Max(0, Status.Stack));

    public override void OnRemove() => UpdateAppliedModifier(0);

    private void UpdateAppliedModifier(int count)
    {
        var stats = GamePlayEngine.Module<IStatsModule>();
        var pack = Owner.StatsPackId;
        // Only the difference is added: going from 1 stack to 3 adds two, and an unchanged count
        // does nothing.
        while (appliedModifiers.Count < count)
        {
            appliedModifiers.Push(stats.AddModifier(pack, data.Stat, data.StatModifier));
        }

        while (appliedModifiers.Count > count)
        {
            stats.RemoveModifier(pack, appliedModifiers.Pop());
        }
    }
}
