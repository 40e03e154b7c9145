/*
 * Holds which spell to cast and where to aim it, by default at the aimed tile.
 */
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Casts a further spell.</summary>
public sealed class CastSpellEffectData : BaseSpellEffectData
{
    public SpellId SpellId { get; init; } = SpellId.Invalid;

    public EEffectTarget Target { get; init; } = EEffectTarget.TargetTile;
}
