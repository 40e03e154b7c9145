/*
 * Builds the shop's whole list once, in the constructor, and afterwards finds bundles by number.
 * Chests, gold packs and skins become bundles of one item each, and the bundles of the settings
 * join them with a rebate worked out from the shelf prices. ShopRoutes lists from All and buys
 * through Find.
 */
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using Fennow.Server.Settings;

namespace Fennow.Server.Shop;

/// <summary>Everything on sale: what follows from the catalogue, and the bundles of the settings.</summary>
public sealed class ShopBundles
{
    // Numbers below 100 are left to the settings, whose bundles the client knows by number.
    private const int FirstChest = 100;
    private const int FirstGoldPack = 200;
    private const int FirstSkin = 1000;

    private readonly Dictionary<long, ShopBundleDto> byId;

    public ShopBundles(GameRules rules)
    {
        var (shop, content) = (rules.Settings.shop, rules.Catalogue.Content);
        foreach (var bundle in shop.bundles)
        {
            // Written into the settings' own object, which All then hands out.
            bundle.rebatePercentage = RebateOf(bundle, shop);
        }

        var defaultSkins = content.heroes.SelectMany(hero => new[] { hero.daySkin, hero.nightSkin });
        // Chests and packs are numbered by their place in the settings, the third chest 102, so a
        // new order moves their numbers to other goods. A skin keeps its own id.
        All =
        [
            .. shop.chests.Index().Select(chest => Bundle(
                FirstChest + chest.Index,
                ShopBundleType.CHEST,
                content.chestCodes[chest.Item.Key],
                chest.Item.Value,
                new() { type = nameof(ShopItemType.CHEST), itemId = (long)Enum.Parse<ChestSubtype>(chest.Item.Key), quantity = 1 })),
            .. shop.goldPacks.Index().Select(pack => Bundle(
                FirstGoldPack + pack.Index,
                ShopBundleType.SOFT_CURRENCY,
                content.goldPackCodes[pack.Index],
                pack.Item.shards,
                new() { type = nameof(ShopItemType.SOFT_CURRENCY), quantity = pack.Item.gold })),
            .. content.skins.Where(skin => skin.enabled && !defaultSkins.Contains(skin.id)).Select(skin => Bundle(
                FirstSkin + skin.id,
                ShopBundleType.SKIN,
                skin.name,
                shop.skinPrice,
                new() { type = nameof(ShopItemType.SKIN), itemId = skin.id, quantity = 1 })),
            .. shop.bundles,
        ];
        // Throws on a number used twice, so a bundle of the settings must not take a derived one.
        byId = All.ToDictionary(bundle => bundle.id);
    }

    public IReadOnlyList<ShopBundleDto> All { get; }

    public ShopBundleDto? Find(long? id) => id is { } number ? byId.GetValueOrDefault(number) : null;

    /// <summary>What a player saves who would otherwise buy chests and gold from the shelves; gold has the price of the smallest pack where no pack holds as much.</summary>
    private static int RebateOf(ShopBundleDto bundle, ShopSettings shop)
    {
        var worth = bundle.items.Sum(item => item.quantity * item.Type switch
        {
            ShopItemType.CHEST => shop.chests.GetValueOrDefault($"{(ChestSubtype)item.itemId}"),
            ShopItemType.SOFT_CURRENCY => ShardsPerGold(item.quantity),
            ShopItemType.SKIN => shop.skinPrice,
            _ => 0,
        });
        // A cost of 150 against a worth of 200 gives 100 - 75 = 25. The conditions also keep worth
        // above zero for the division.
        return worth > bundle.hardCurrencyCost && bundle.hardCurrencyCost > 0 ? (int)Math.Round(100 - (100 * bundle.hardCurrencyCost / worth)) : 0;

        // A pack of exactly this amount sets the price, else the first one listed: 50 shards for
        // 1000 gold make 0.05. Without a usable pack, gold counts as 0.
        decimal ShardsPerGold(long gold) =>
            (Array.Find(shop.goldPacks, pack => pack.gold == gold) ?? shop.goldPacks.FirstOrDefault()) is { gold: > 0 } pack ? (decimal)pack.shards / pack.gold : 0;
    }

    /// <summary>
    /// Only a skin is not consumable here, which makes Buy sell it once to each player.
    /// </summary>
    private static ShopBundleDto Bundle(long id, ShopBundleType type, string code, int shards, ShopBundleItemDto item) => new()
    {
        id = id,
        code = code,
        type = type.ToString(),
        hardCurrencyCost = shards,
        items = [item],
        consumable = type != ShopBundleType.SKIN,
    };
}
