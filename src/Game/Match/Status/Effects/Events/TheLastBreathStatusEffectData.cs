using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Casts a spell on each enemy that comes near. The owner ends with the status.</summary>
public sealed class TheLastBreathStatusEffectData : BaseStatusEffectData
{
    public GridPatternId Pattern { get; init; } = GridPatternId.Invalid;

    public int HirelingIndex { get; init; }

    public SpellId SpellToCast { get; init; } = SpellId.Invalid;

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new TheLastBreathStatusEffect(this, status);
}
