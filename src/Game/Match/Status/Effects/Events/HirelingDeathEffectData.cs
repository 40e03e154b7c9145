using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Casts a spell where a hireling of the owner dies.</summary>
public sealed class HirelingDeathEffectData : BaseStatusEffectData
{
    /// <summary>One for each place in which a hireling can be summoned.</summary>
    public IReadOnlyList<SpellId> SpellToCast { get; init; } = [];

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new HirelingDeathEffect(this, status);
}
