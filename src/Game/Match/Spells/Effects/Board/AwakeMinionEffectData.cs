using Fennow.Game.Match.Spells.Targeting;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Lets a unit move and act again this turn.</summary>
public sealed class AwakeMinionEffectData : SpellEffectData<AwakeMinionEffect>
{
    public EEffectTarget Target { get; init; }

    public TargetValidationBlock Validation { get; init; } = new();
}
