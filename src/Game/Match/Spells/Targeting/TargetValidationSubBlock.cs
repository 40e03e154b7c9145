namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>Tests of which one has to pass.</summary>
public sealed class TargetValidationSubBlock
{
    public IReadOnlyList<TargetValidation> OrValidation { get; init; } = [];
}
