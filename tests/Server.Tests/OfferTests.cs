/*
 * Checks the shop through its web routes: which offers run on which day, what a bundle claims to
 * save, and how often it may be bought. Each test starts a server of its own, with shop settings
 * as JSON where it needs special ones, lets fresh players join and sends their requests. Days go
 * by through calls to Pass, not through waiting.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Server.Tests;

public class OfferTests
{
    [Fact]
    public async Task Every_day_has_an_offer_and_one_week_in_four_the_long_one_and_each_is_sold_only_while_it_runs()
    {
        // The newcomer gets 100000 shards so that 28 days of buying do not empty the purse and
        // blur why a purchase is refused.
        await using var services = await TestServices.StartAsync("""{"newUser": {"shards": 100000}}""", options => options with { HasOffers = true });
        var client = await services.JoinAsync();
        var weekDays = 0;
        for (var day = 0; day < 28; day++, services.Pass(TimeSpan.FromDays(1)))
        {
            var running = (await client.SendAsync(WebServiceURL.OffersFull)).activeOffers.Select(offer => offer.shopBundleId).ToList();
            Assert.NotEmpty(running);
            // The week-long bundle has a route of its own, where a missing endTimestamp means that
            // it is not running, so it is added to the running ones by hand.
            if ((await client.SendAsync(WebServiceURL.GetWeekLong)).endTimestamp is not null)
            {
                weekDays++;
                running.Add(WeekLongDto.BundleId);
            }

            foreach (var bundle in (long[])[WeekLongDto.BundleId, 21, 22, 23])
            {
                var (status, _) = await client.RawAsync(WebServiceURL.PurchaseFullFormat.Fill(bundle, 1));
                Assert.Equal(running.Contains(bundle) ? 200 : 422, status);
            }
        }

        // 28 days are four weeks, so one week in four makes 7 days.
        Assert.Equal(7, weekDays);
    }

    [Fact]
    public async Task A_bundle_tells_what_it_saves_against_the_shelves_and_each_shipped_one_saves_something()
    {
        await using var services = await TestServices.StartAsync(
            """
            {"shop": {"chests": {"COMMON": 20, "RARE": 30, "DUZEVA": 90}, "goldPacks": [{"gold": 100, "shards": 10}, {"gold": 1000, "shards": 80}],
                      "offers": [], "weekLongEvent": null,
                      "bundles": [
                        {"id": 50, "type": "OFFER", "hardCurrencyCost": 60, "items": [{"type": "CHEST", "itemId": 0, "quantity": 1}, {"type": "SOFT_CURRENCY", "quantity": 1000}]},
                        {"id": 51, "type": "OFFER", "hardCurrencyCost": 15, "items": [{"type": "SOFT_CURRENCY", "quantity": 200}]},
                        {"id": 52, "type": "OFFER", "hardCurrencyCost": 25, "items": [{"type": "CHEST", "itemId": 0, "quantity": 1}]},
                        {"id": 53, "type": "OFFER", "softCurrencyCost": 100, "items": [{"type": "HARD_CURRENCY", "quantity": 1}]}]}}
            """);
        await using var shipped = await TestServices.StartAsync();

        // Bundle 50 holds a chest for 20 and gold for 80, together 100 shards, and costs 60: 40
        // percent saved. Bundle 51 costs 15 where two packs of 100 gold cost 20: 25 percent.
        // Bundle 52 costs 25 for a chest of 20 and shows 0, not a negative number; 53 is paid in
        // gold and shows 0 too.
        Assert.Equal([40, 25, 0, 0], (await OnSale(services)).Select(bundle => bundle.rebatePercentage));
        Assert.All(await OnSale(shipped), bundle =>
        {
            Assert.DoesNotContain(bundle.items, item => item.Type == ShopItemType.HARD_CURRENCY);
            Assert.InRange(bundle.rebatePercentage, 10, 60);
        });

        static async Task<IEnumerable<ShopBundleDto>> OnSale(TestServices services) =>
            (await (await services.JoinAsync()).SendAsync(WebServiceURL.ShopFullFormat.Fill(PlatformType.ANDROID))).bundles.Where(bundle => bundle.id < 100);
    }

    [Fact]
    public async Task A_bundle_that_is_not_consumable_is_sold_once_to_each_player_and_then_offered_no_more()
    {
        await using var services = await TestServices.StartAsync(
            """
            {"shop": {"weekLongEvent": null,
                      "bundles": [{"id": 50, "type": "OFFER", "softCurrencyCost": 100, "items": [{"type": "HARD_CURRENCY", "quantity": 1}]}],
                      "offers": [{"id": 1, "displayType": "POPUP", "shopBundleId": 50, "schedule": {"start": "2030-03-06", "days": 1}}]}}
            """,
            options => options with { HasOffers = true });
        var (first, second) = (await services.JoinAsync(), await services.JoinAsync());

        // A refused purchase of two must not use up the single sale, or the next purchase would
        // fail.
        Assert.Equal("INVALID_VALUE", (await first.RefusedAsync(WebServiceURL.PurchaseFullFormat.Fill(50, 2))).errorCode);
        await first.SendAsync(WebServiceURL.PurchaseFullFormat.Fill(50, 1));

        Assert.Equal("ALREADY_DONE", (await first.RefusedAsync(WebServiceURL.PurchaseFullFormat.Fill(50, 1))).errorCode);
        // Sales are counted per player: the offer is gone for the first and still there for the
        // second.
        Assert.Empty((await first.SendAsync(WebServiceURL.OffersFull)).activeOffers);
        Assert.Single((await second.SendAsync(WebServiceURL.OffersFull)).activeOffers);
        await second.SendAsync(WebServiceURL.PurchaseFullFormat.Fill(50, 1));
    }
}
