/*
 * Pairs an amount of gold with an amount of shards.
 */
namespace Fennow.Server.Shop;

public sealed class GoldPackSettings
{
    public int gold;
    public int shards;
}
