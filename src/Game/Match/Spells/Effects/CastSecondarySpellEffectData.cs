using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Lets the player aim a further spell.</summary>
public sealed class CastSecondarySpellEffectData : BaseSpellEffectData
{
    public SpellId SpellId { get; init; } = SpellId.Invalid;
}
