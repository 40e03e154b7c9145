using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Fires four shots at the targets, or wildly around where targets are missing.</summary>
public sealed class PewpewpewEffectData : BaseSpellEffectData
{
    public PlayVfxProjectileEffectData ProjectileEffectData { get; init; } = new();

    public GridPatternId GridPatternId { get; init; } = GridPatternId.Invalid;
}
