using Fennow.Game.Core.Vocabulary;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Turns part of the owner's hits into healing for the target.</summary>
public sealed class ApplyHealingOnAttackStatusEffectData : BaseStatusEffectData
{
    public EClockCycle CycleCondition { get; init; }

    public int PercentageOfDamageDone { get; init; }

    public int PercentageOfDamageHealedOnTarget { get; init; }

    public bool ConsumeStack { get; init; }
}
