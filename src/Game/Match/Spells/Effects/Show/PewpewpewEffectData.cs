using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Fires four shots at the targets, or wildly around where targets are missing.</summary>
public sealed class PewpewpewEffectData : SpellEffectData<PewpewpewEffect>
{
    public PlayVfxProjectileEffectData ProjectileEffectData { get; init; } = new();

    public GridPatternId GridPatternId { get; init; } = GridPatternId.Invalid;
}
