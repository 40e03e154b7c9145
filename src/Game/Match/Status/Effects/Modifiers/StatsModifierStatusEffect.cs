/*
 * Keeps as many modifiers on the owner's stats as the status has stacks: apply, stack change and
 * removal each pass a target count to one method, which adds or removes the difference.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <inheritdoc cref="StatsModifierStatusEffectData"/>
internal sealed class StatsModifierStatusEffect(StatsModifierStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>
    /// The ids are needed to take back exactly the modifiers that this effect added.
    /// </summary>
    private readonly Stack<StatModifierId> appliedModifiers = [];

    public override void OnApply() => UpdateAppliedModifier(Status.Stack);

    public override void OnStackChange() => UpdateAppliedModifier(Math.Max(0, Status.Stack));

    public override void OnRemove() => UpdateAppliedModifier(0);

    private void UpdateAppliedModifier(int count)
    {
        var stats = GamePlayEngine.Module<IStatsModule>();
        var pack = Owner.StatsPackId;
        // When stacks are ignored, 3 stacks still give one modifier, and 0 still gives none.
        count = data.IgnoresStacks ? Math.Min(count, 1) : count;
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
