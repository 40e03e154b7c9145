using Fennow.Game.Core.Vocabulary;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Forbids or grants the owner something.</summary>
public sealed class AddRestrictionStatusEffectData : BaseStatusEffectData
{
    /// <summary>When it holds; none means always.</summary>
    public EClockCycle ClockRestriction { get; init; }

    public IReadOnlyList<EStatusRestriction> Restrictions { get; init; } = [];
}
