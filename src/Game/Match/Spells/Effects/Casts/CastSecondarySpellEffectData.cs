using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Casts;

/// <summary>Lets the player aim a further spell.</summary>
public sealed class CastSecondarySpellEffectData : SpellEffectData<CastSecondarySpellEffect>
{
    public SpellId SpellId { get; init; } = SpellId.Invalid;
}
