using Fennow.Game.Match.Spells.Targeting;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Lets a unit move and act again this turn.</summary>
public sealed class AwakeMinionEffectData : BaseSpellEffectData
{
    public EEffectTarget Target { get; init; }

    public TargetValidationBlock Validation { get; init; } = new();
}
