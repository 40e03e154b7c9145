using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Shoves the target to the tile that the player chose.</summary>
public sealed class ShoveEntityEffectData : SpellEffectData<ShoveEntityEffect>
{
    public VfxId ShoveVfxId { get; init; } = VfxId.Invalid;
}
