using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Shoves the target to the tile that the player chose.</summary>
public sealed class ShoveEntityEffectData : BaseSpellEffectData
{
    public VfxId ShoveVfxId { get; init; } = VfxId.Invalid;
}
