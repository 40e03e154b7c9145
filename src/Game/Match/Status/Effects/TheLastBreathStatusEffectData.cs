/*
 * Settings alone: a spell to cast, a grid pattern and a hireling index; both ids are Invalid until
 * set.
 */
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Casts a spell when the owner dies.</summary>
public sealed class TheLastBreathStatusEffectData : BaseStatusEffectData
{
    public GridPatternId Pattern { get; init; } = GridPatternId.Invalid;

    public int HirelingIndex { get; init; }

    public SpellId SpellToCast { get; init; } = SpellId.Invalid;
}
