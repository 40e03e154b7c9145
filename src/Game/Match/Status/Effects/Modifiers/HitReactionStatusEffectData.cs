using Fennow.Game.Core.Vocabulary;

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
