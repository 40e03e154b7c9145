namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>Which entities a spell or an ability may concern: all of its blocks have to pass.</summary>
public sealed class TargetValidationBlock
{
    public IReadOnlyList<TargetValidationSubBlock> AndValidation { get; init; } = [];
}
