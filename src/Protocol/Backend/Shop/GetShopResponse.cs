/*
 * Wraps the shop's bundles; the array starts empty, not null.
 */
namespace Fennow.Protocol.Backend.Shop;

public sealed class GetShopResponse
{
    public ShopBundleDto[] bundles = [];
}
