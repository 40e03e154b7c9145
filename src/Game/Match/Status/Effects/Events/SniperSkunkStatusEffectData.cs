using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Gives the owner another attack while it stands still.</summary>
public sealed class SniperSkunkStatusEffectData : BaseStatusEffectData
{
    public SpellId AttackOverride { get; init; } = SpellId.Invalid;

    public EClockCycle Cycle { get; init; }

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new SniperSkunkStatusEffect(this, status);
}
