using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;

namespace Fennow.Game.Match.Status.Effects.Modifiers;

/// <summary>What the kinds have in common that answer a hit with a hit or a heal of their own.</summary>
public abstract class HitReactionStatusEffectData : BaseStatusEffectData
{
    /// <summary>When it holds; none means always.</summary>
    public EClockCycle CycleCondition { get; init; }

    /// <summary>What is left of the hit.</summary>
    public int PercentageOfDamageDone { get; init; }

    public bool ConsumeStack { get; init; }
}

/// <summary>Answers a hit with something of its own, and only then changes the hit.</summary>
internal abstract class HitReactionStatusEffect(HitReactionStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    protected void React(HitInfo hit)
    {
        if (Status.Stack < 1 || !data.CycleCondition.IsNow() || !CanBeAnswered(hit))
        {
            return;
        }

        Answer(hit);
        hit.Damage = Percentage.Of(data.PercentageOfDamageDone, hit.Damage);
        if (data.ConsumeStack)
        {
            Status.ConsumeStack();
        }
    }

    protected abstract void Answer(HitInfo hit);
}
