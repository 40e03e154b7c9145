using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection;

/// <summary>The icons of gold and of shards.</summary>
public sealed record InventoryModuleConfig(TextureId SoftCurrencyTextureId, TextureId HardCurrencyTextureId);
