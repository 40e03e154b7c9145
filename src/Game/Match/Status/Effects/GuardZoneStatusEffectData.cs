using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Casts a spell on enemies that enter the owner's guard zone.</summary>
public sealed class GuardZoneStatusEffectData : BaseStatusEffectData
{
    public SpellId GuardSpell { get; init; } = SpellId.Invalid;

    public bool ConsumeStack { get; init; }
}
