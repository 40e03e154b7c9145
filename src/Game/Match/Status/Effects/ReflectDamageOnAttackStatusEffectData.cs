using Fennow.Game.Core.Vocabulary;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Turns part of the owner's hits against itself.</summary>
public sealed class ReflectDamageOnAttackStatusEffectData : BaseStatusEffectData
{
    public EClockCycle CycleCondition { get; init; }

    /// <summary>What is left of the hit.</summary>
    public int PercentageOfDamageDone { get; init; }

    public int PercentageOfDamageReflected { get; init; }

    public bool ConsumeStack { get; init; }
}
