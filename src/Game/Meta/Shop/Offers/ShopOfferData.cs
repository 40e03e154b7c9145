using Fennow.Game.Content;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>The banner of the offers that sell one bundle.</summary>
public sealed record ShopOfferData(long BundleId, AssetPath Prefab);
