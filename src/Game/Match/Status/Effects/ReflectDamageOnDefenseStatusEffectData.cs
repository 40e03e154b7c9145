using Fennow.Game.Core.Vocabulary;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Throws part of each hit back at the attacker.</summary>
public sealed class ReflectDamageOnDefenseStatusEffectData : BaseStatusEffectData
{
    public EClockCycle CycleCondition { get; init; }

    /// <summary>What is left of the hit.</summary>
    public int PercentageOfDamageDone { get; init; }

    public int PercentageOfDamageReflected { get; init; }

    public bool ConsumeStack { get; init; }
}
