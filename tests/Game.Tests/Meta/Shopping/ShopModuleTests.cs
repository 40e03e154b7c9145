using Fennow.Game.Meta.Shop;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Shopping;

public sealed class ShopModuleTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu("""{"newUser": {"shards": 100}}""");

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_game_can_show_every_chest_and_gold_pack_that_the_services_sell()
    {
        Assert.Contains(game.Proxy.Requests, request => request.EndsWith("/shop?platform=ANDROID"));
        Assert.Equal(Enum.GetValues<ChestSubtype>(), Chests.ChestsData.Keys.Order());
        Assert.All(Shop.GetBundleByType(ShopBundleType.CHEST)!, bundle => Assert.Equal(bundle.code, Chests.ChestsData[(ChestSubtype)bundle.items[0].itemId].Code));
        Assert.All(Shop.GetBundleByType(ShopBundleType.SOFT_CURRENCY)!, bundle =>
            Assert.Contains(Shop.Config.GetSoftCurrencyEntry(bundle.code)!.TextureId.Name, game.Platform.Sprites.Sprites));
        Assert.Null(Shop.GetBundleByType(ShopBundleType.PASS));
    }

    [Theory]
    [InlineData(ShopBundleType.CHEST, 1, "Shop_Rare_Chest_Bought", 50)]
    [InlineData(ShopBundleType.SKIN, 0, "Shop_Skin_Bought", 40)]
    [InlineData(ShopBundleType.SOFT_CURRENCY, 0, "Shop_Converted_100", 90)]
    [InlineData(ShopBundleType.CHEST, 2, "Shop_Duzeva_Chest_Bought", null)]
    public void A_purchase_is_tracked_and_sent_once_whether_the_shards_suffice_or_not(ShopBundleType type, int place, string tracked, int? shardsLeft)
    {
        game.ExpectsErrors = shardsLeft is null;

        var purchase = game.Finish(Shop.Purchase(type, $"{Shop.GetBundleByType(type)![place].id}", 1));

        var found = purchase.Data?.chests.Sum(chest => chest.hardCurrency) ?? 0;
        Assert.Equal(shardsLeft + found, purchase.Data?.inventoryDto?.hardCurrency);
        Assert.Equal(shardsLeft + found ?? 100, game.Stored.Shards);
        Assert.Single(game.Proxy.Requests, request => request.Contains("/shop/purchase/"));
        Assert.Equal($"{tracked} Tier=1 User_Level=1", game.Tracked[^1]);
    }

    [Fact]
    public void Deals_that_have_run_out_are_renewed_once_somebody_watches_the_countdown()
    {
        var (old, renewals, badges, left) = (Shop.DailyDeals, 0, 0, -1f);
        ShopModule.dailyTimeUpdated += () => renewals++;
        ShopModule.dealyDealUpdated += () => badges++;
        Shop.IsNewlyUpdated = true;
        Shop.IsNewlyUpdated = false;

        game.Pass(TimeSpan.FromDays(1));
        game.Run(1);
        Assert.Same(old, Shop.DailyDeals);
        Assert.Equal([game.Platform.Texts["Reminders/dealsTitle"]], game.Reminders);

        ShopModule.updateDailyDealTimer += seconds => left = seconds;
        game.Run();
        Assert.Equal(0, left);
        game.Run(1);

        Assert.Equal((1, 2, true), (renewals, badges, Shop.IsNewlyUpdated));
        Assert.Equal(86400 - (game.Platform.Clock.Epoch / 1000 % 86400), left, tolerance: 2);
        Assert.Equal(game.Stored.Shop.Deals.Select(deal => deal.cardId), Shop.DailyDeals.Select(deal => deal.cardId));
    }

    [Fact]
    public void A_renewal_that_fails_keeps_the_old_deals_and_is_tried_again_after_a_pause()
    {
        var (old, left) = (Shop.DailyDeals, -1f);
        game.ExpectsErrors = true;
        game.Proxy.Answer("/shop/dailydeals", 500);
        ShopModule.updateDailyDealTimer += seconds => left = seconds;

        game.Pass(TimeSpan.FromDays(1));
        game.Run(1);
        Assert.Equal((old, 0, 2), (Shop.DailyDeals, left, game.Proxy.Requests.Count(request => request.EndsWith("/shop/dailydeals"))));

        game.Proxy.Mend();
        game.Pass(TimeSpan.FromSeconds(16));
        game.Run(1);
        Assert.NotSame(old, Shop.DailyDeals);
        Assert.InRange(left, 1, 86400);
    }
}
