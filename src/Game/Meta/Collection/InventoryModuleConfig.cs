using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection;

/// <summary>The icons of gold, shards and orbs.</summary>
public sealed record InventoryModuleConfig(TextureId SoftCurrencyTextureId, TextureId HardCurrencyTextureId, TextureId AbilityOrbTextureId);
