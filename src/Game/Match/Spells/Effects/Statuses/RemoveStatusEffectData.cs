using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Statuses;

/// <summary>Takes a status, or all of them, off a unit.</summary>
public sealed class RemoveStatusEffectData : SpellEffectData<RemoveStatusEffect>
{
    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    public bool RemoveAll { get; init; }

    public bool FromCaster { get; init; }
}
