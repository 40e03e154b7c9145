/*
 * Drives the shop module of a running game without going through its screens, and compares what
 * the module holds with the proxy's requests, the player stored by the services and the tracked
 * lines. xUnit makes a new instance of the class for each test, so every test has its own game,
 * which Dispose ends. The deal tests first move the clock with Pass or Sleep and then run frames,
 * because the game notices the new time only while it runs.
 */
using Fennow.Game.Meta.Shop;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Shopping;

public sealed class ShopModuleTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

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
    [InlineData(ShopBundleType.CHEST, 1, "Shop_Rare_Chest_Bought", true)]
    [InlineData(ShopBundleType.SKIN, 0, "Shop_Skin_Bought", true)]
    [InlineData(ShopBundleType.SOFT_CURRENCY, 0, "Shop_Converted_100", true)]
    [InlineData(ShopBundleType.CHEST, 2, "Shop_Duzeva_Chest_Bought", false)]
    public void A_purchase_is_tracked_and_sent_once_whether_the_shards_suffice_or_not(ShopBundleType type, int place, string tracked, bool suffices)
    {
        var bundle = Shop.GetBundleByType(type)![place];
        // One shard below the price is the smallest possible shortage, so the refused case tests
        // the exact limit.
        var tooFew = bundle.hardCurrencyCost - 1;
        game.Give(player => player.Shards = suffices ? bundle.hardCurrencyCost : tooFew);
        game.ExpectsErrors = !suffices;

        var purchase = game.Finish(Shop.Purchase(type, $"{bundle.id}", 1));

        Assert.Equal(suffices, purchase.Data is not null);
        // The player owned exactly the price, so after a purchase only shards out of the bought
        // chests can be left. Without data the sum is null and the stored amount must still be
        // tooFew.
        Assert.Equal(purchase.Data?.chests.Sum(static chest => chest.hardCurrency) ?? tooFew, game.Stored.Shards);
        Assert.Equal(suffices ? game.Stored.Shards : null, purchase.Data?.inventoryDto?.hardCurrency);
        // The refused purchase also counts one request: the shortage does not stop it from being
        // sent, and the refusal does not make it repeat.
        Assert.Single(game.Proxy.Requests, request => request.Contains("/shop/purchase/"));
        Assert.Equal($"{tracked} Tier=1 User_Level=1", game.Tracked[^1]);
    }

    [Fact]
    public void Deals_that_have_run_out_are_renewed_once_somebody_watches_the_countdown()
    {
        // The countdown starts at -1, so that the 0 expected later can only come from the
        // listener.
        var (old, renewals, badges, left) = (Shop.DailyDeals, 0, 0, -1f);
        ShopModule.dailyTimeUpdated.AddListener(() => renewals++);
        ShopModule.dealyDealUpdated.AddListener(() => badges++);
        Shop.IsNewlyUpdated = true;
        Shop.IsNewlyUpdated = false;

        game.Pass(TimeSpan.FromDays(1));
        game.Run(1);
        // The day is over, but nobody listens to the countdown yet, so the deals are still the
        // same object.
        Assert.Same(old, Shop.DailyDeals);
        Assert.Equal([game.Platform.Texts["Reminders/dealsTitle"]], game.Reminders);

        ShopModule.updateDailyDealTimer.AddListener(seconds => left = seconds);
        game.Run();
        Assert.Equal(0, left);
        game.Run(1);

        Assert.Equal((1, 2, true), (renewals, badges, Shop.IsNewlyUpdated));
        // The seconds left until midnight UTC: at 90,000 s since the epoch, 90,000 % 86,400 is
        // 3,600, which leaves 82,800.
        Assert.Equal(86400 - (game.Platform.Clock.Epoch / 1000 % 86400), left, tolerance: 2);
        Assert.Equal(game.Stored.Shop.Deals.Select(deal => deal.cardId), Shop.DailyDeals.Select(deal => deal.cardId));
    }

    [Fact]
    public void Deals_that_were_seen_are_no_news_after_a_sleep()
    {
        var old = Shop.DailyDeals;
        Shop.IsNewlyUpdated = false;

        game.Sleep(TimeSpan.FromMinutes(10));
        game.RunUntil(() => Shop.DailyDeals != old);

        Assert.False(Shop.IsNewlyUpdated);
    }

    [Fact]
    public void A_renewal_that_fails_keeps_the_old_deals_and_is_tried_again_after_a_pause()
    {
        var (old, left) = (Shop.DailyDeals, -1f);
        game.ExpectsErrors = true;
        game.Proxy.Answer("/shop/dailydeals", 500);
        ShopModule.updateDailyDealTimer.AddListener(seconds => left = seconds);

        game.Pass(TimeSpan.FromDays(1));
        game.Run(1);
        // The countdown stays at 0 after the failure, and a total of two requests rules out a new
        // attempt in every frame.
        Assert.Equal((old, 0, 2), (Shop.DailyDeals, left, game.Proxy.Requests.Count(request => request.EndsWith("/shop/dailydeals"))));

        game.Proxy.Mend();
        game.Pass(TimeSpan.FromSeconds(16));
        game.Run(1);
        Assert.NotSame(old, Shop.DailyDeals);
        Assert.InRange(left, 1, 86400);
    }
}
