using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Server.Tests;

public class OfferTests
{
    [Fact]
    public async Task Every_day_has_an_offer_and_one_week_in_four_the_long_one_and_each_is_sold_only_while_it_runs()
    {
        await using var services = await TestServices.StartAsync("""{"newUser": {"shards": 100000}}""", options => options with { HasOffers = true });
        var client = await services.JoinAsync();
        var weekDays = 0;
        for (var day = 0; day < 28; day++, services.Pass(TimeSpan.FromDays(1)))
        {
            var running = (await client.SendAsync(WebServiceURL.OffersFull)).activeOffers.Select(offer => offer.shopBundleId).ToList();
            Assert.NotEmpty(running);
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

        Assert.Equal(7, weekDays);
    }

    [Fact]
    public async Task The_rebate_of_each_shipped_bundle_is_what_it_saves_against_the_shelves()
    {
        await using var services = await TestServices.StartAsync();
        var shop = services.Services.Rules.Settings.shop;

        Assert.All(shop.bundles, bundle =>
        {
            Assert.DoesNotContain(bundle.items, item => item.Type == ShopItemType.HARD_CURRENCY);
            var worth = bundle.items.Sum(item => item.Type == ShopItemType.CHEST
                ? shop.chests[$"{(ChestSubtype)item.itemId}"]
                : (Array.Find(shop.goldPacks, pack => pack.gold == item.quantity)?.shards ?? item.quantity * shop.goldPacks[0].shards / shop.goldPacks[0].gold));
            Assert.Equal(worth * (100 - bundle.rebatePercentage), bundle.hardCurrencyCost * 100);
        });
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

        Assert.Equal("INVALID_VALUE", (await first.RefusedAsync(WebServiceURL.PurchaseFullFormat.Fill(50, 2))).errorCode);
        await first.SendAsync(WebServiceURL.PurchaseFullFormat.Fill(50, 1));

        Assert.Equal("ALREADY_DONE", (await first.RefusedAsync(WebServiceURL.PurchaseFullFormat.Fill(50, 1))).errorCode);
        Assert.Empty((await first.SendAsync(WebServiceURL.OffersFull)).activeOffers);
        Assert.Single((await second.SendAsync(WebServiceURL.OffersFull)).activeOffers);
        await second.SendAsync(WebServiceURL.PurchaseFullFormat.Fill(50, 1));
    }
}
