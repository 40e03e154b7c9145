/*
 * Tests what players earn and spend: card levels, chests, the shop, codes, daily rewards and
 * quests. Players mostly act by requests, and the sums rest on a new player's 500 gold and 50
 * shards unless a test sets other values. Some expected prices are read from the running settings,
 * so they follow a change of the defaults. Where a state would take long to play for, a test
 * changes the stored player through the database or calls the reward code directly. Time moves by
 * services.Pass, and a fixed RequestId turns a second request into a repeat of the first.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using Fennow.Protocol.Json;
using Fennow.Server.Players;
using Fennow.Server.Progression;
using Fennow.Server.Quests;

namespace Fennow.Server.Tests;

public class EconomyTests
{
    /// <summary>
    /// The same id is written as itemId 1 in the code's JSON below, so the two must change
    /// together.
    /// </summary>
    private const int FireBall = 1;

    [Fact]
    public async Task Raising_a_rare_card_takes_copies_and_gold_and_raises_its_player()
    {
        await using var services = await TestServices.StartAsync("""
            {"newUser": {"gold": 1500}, "userLevels": {"experiencePerLevel": 50},
             "shop": {"codes": [{"code": "FIRE", "items": [{"type": "CARD", "itemId": 1, "quantity": 9}]}]}}
            """);
        var client = await services.JoinAsync();
        // The code is stored as FIRE: case and surrounding blanks do not count.
        await client.SendAsync(WebServiceURL.PromoCodeValidation.With(new RedeemCodeRequest { code = " fire " }));

        var first = await client.SendAsync(WebServiceURL.UpdateCardFormat.Fill(FireBall));
        Assert.Equal((0, 25, 0), Changes(first));

        // 25 and 30 experience pass the 50 that the second level takes, with 5 left.
        var second = await client.SendAsync(WebServiceURL.UpdateCardFormat.Fill(FireBall));
        // xpDelta compares what is left towards the next level, 5 now and 25 before, so it is -20
        // although experience was gained. The new level also brings one orb.
        Assert.Equal((1, -20, 1), Changes(second));
        var inventory = second.inventoryTransactionDto!.inventoryDto!;
        var card = Assert.Single(inventory.cards, card => card.cardId == FireBall);
        var (copies, gold) = (services.Services.Rules.Settings.cardLevels.copies, services.Services.Rules.Settings.cardLevels.goldPerSquaredLevel);
        // The 10 copies are the 9 from the code and the one the player began with. Each raise
        // takes the copies listed at the index of the level it starts from.
        Assert.Equal((3, 10 - copies[1] - copies[2]), (card.currentLevel, card.count));
        // A rare card pays as if it stood three levels higher: reaching level 2 costs the factor
        // times 5 x 5, reaching level 3 times 6 x 6.
        Assert.Equal(1500 - (gold * 5 * 5) - (gold * 6 * 6), inventory.softCurrency);

        static (int, int, int) Changes(LevelCardDto answer) =>
            (answer.accountDeltaDto!.levelDelta, answer.accountDeltaDto.xpDelta, answer.accountDeltaDto.orbsDelta);
    }

    [Fact]
    public async Task A_chest_is_started_finished_early_and_credited_once()
    {
        await using var services = await TestServices.StartAsync("""{"chest": {"openingSeconds": {"COMMON": 3600}}}""");
        var client = await services.JoinAsync();
        // The subtype sent here differs from the chest in the slot. The answer below says COMMON,
        // so the stored chest decides and not the request.
        var open = new OpenChestRequest { chestIndex = 1, subtype = nameof(ChestSubtype.DUZEVA) };

        // A chest that was not started cannot be finished early.
        Assert.Equal("NOT_READY", (await client.RefusedAsync(WebServiceURL.UnlockChestFormat.Fill(1))).errorCode);
        var started = (await client.SendAsync(WebServiceURL.StartChestFormat.Fill(1))).chestStatusDto!;
        Assert.Equal(3600, started.readyTimestamp - started.timestamp);
        Assert.Equal("NOT_READY", (await client.RefusedAsync(WebServiceURL.OpenChestFormat.With(open).Fill(EChestType.GAME))).errorCode);

        // 50 minutes and a second are six steps of ten minutes.
        services.Pass(TimeSpan.FromSeconds(599));
        // 3600 - 599 leaves 3001 seconds, which is rounded up to six steps at one shard each, so
        // 50 becomes 44. One second later it would be five steps.
        var unlocked = await client.SendAsync(WebServiceURL.UnlockChestFormat.Fill(1));
        Assert.Equal(44, unlocked.inventoryDto!.hardCurrency);
        // Unlocking a chest that is ready costs nothing more.
        Assert.Equal(44, (await client.SendAsync(WebServiceURL.UnlockChestFormat.Fill(1))).inventoryDto!.hardCurrency);

        // From here both openings share one id, so the second gets the first one's answer again.
        client.RequestId = Guid.NewGuid().ToString();
        var opened = (await client.SendAsync(WebServiceURL.OpenChestFormat.With(open).Fill(EChestType.GAME))).items!;
        var again = (await client.SendAsync(WebServiceURL.OpenChestFormat.With(open).Fill(EChestType.GAME))).items!;
        Assert.Equal((nameof(EChestType.GAME), nameof(ChestSubtype.COMMON), 8), (opened.chestType, opened.chestSubtype, opened.cards.Sum(card => card.quantity)));
        Assert.Equal(opened.ToString(), again.ToString());

        var inventory = await client.SendAsync(WebServiceURL.InventoryFull);
        // Both sums contain the contents once, which shows that the repeat credited nothing.
        Assert.Equal((500 + opened.softCurrency, 44 + opened.hardCurrency), (inventory.softCurrency, inventory.hardCurrency));
        Assert.Equal(16 + 8, inventory.cards.Sum(card => card.count));
        // With the old id still set, the next request would be answered as a repeat instead of
        // being refused.
        client.RequestId = null;
        Assert.Equal("NOT_OWNED", (await client.RefusedAsync(WebServiceURL.OpenChestFormat.With(open).Fill(EChestType.GAME))).errorCode);
    }

    [Fact]
    public async Task A_request_that_is_sent_again_is_answered_again_also_by_restarted_services_and_each_player_has_his_own()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await services.JoinAsync(), await services.JoinAsync());
        // Both players use the same id on purpose: a stored answer must be found by player and id
        // together.
        ann.RequestId = bob.RequestId = Guid.NewGuid().ToString();
        var first = await OpenAsync(ann);

        await services.RestartAsync();
        (ann, bob) = (Again(ann), Again(bob));

        Assert.Equal(first, await OpenAsync(ann));
        Assert.NotEqual(first, await OpenAsync(bob));
        // A request id has to be a GUID; other text is refused before anything is done.
        ann.RequestId = "no id";
        Assert.Equal("INVALID_VALUE", (await ann.RefusedAsync(WebServiceURL.SelectPreset.Fill(1))).errorCode);
        // 32 newer requests push the answer to the first one out of the store.
        for (var later = 0; later < 32; later++)
        {
            ann.RequestId = Guid.NewGuid().ToString();
            await ann.SendAsync(WebServiceURL.SelectPreset.Fill(1));
        }

        // Only the newest are kept.
        ann.RequestId = bob.RequestId;
        // The id is the one from the beginning, but its answer is forgotten, so this opens a chest
        // anew. It is not refused because two free chests open each day and Ann has used one.
        Assert.NotEqual(first, await OpenAsync(ann));

        TestClient Again(TestClient client) => new(services.Root) { Token = client.Token, RequestId = client.RequestId };
        static async Task<string> OpenAsync(TestClient client) => JSonConverter.ToJSon(await client.SendAsync(
            WebServiceURL.OpenChestFormat.With(new OpenChestRequest { subtype = nameof(ChestSubtype.FREE) }).Fill(EChestType.DAILY)));
    }

    [Fact]
    public async Task Both_free_chests_open_each_day()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        var before = await CardsAsync();

        await OpenAsync();
        await OpenAsync();
        // Each free chest holds 8 cards, so two bring 16.
        Assert.Equal(before + 16, await CardsAsync());
        Assert.Equal("NOT_READY", (await client.RefusedAsync(WebServiceURL.OpenChestFormat.With(Free()).Fill(EChestType.DAILY))).errorCode);
        services.Pass(TimeSpan.FromDays(1));
        // A day later the chests are open again; a refusal would still be NOT_READY.
        await OpenAsync();

        Task<OpenChestResponse> OpenAsync() => client.SendAsync(WebServiceURL.OpenChestFormat.With(Free()).Fill(EChestType.DAILY));
        async Task<int> CardsAsync() => (await client.SendAsync(WebServiceURL.InventoryFull)).cards.Sum(card => card.count);
        static OpenChestRequest Free() => new() { subtype = nameof(ChestSubtype.FREE) };
    }

    [Fact]
    public async Task Purchases_cost_what_the_shop_says_or_change_nothing()
    {
        // After a chest of so many cards, the third deal is a card that the player does not own yet.
        await using var services = await TestServices.StartAsync("""{"shop": {"skinPrice": 60}, "chest": {"contents": {"totalCards": 6}}}""");
        var client = await services.JoinAsync();
        var bundles = (await client.SendAsync(WebServiceURL.ShopFullFormat.Fill(PlatformType.ANDROID))).bundles;
        var skin = bundles.First(bundle => bundle.Type == ShopBundleType.SKIN);
        var gold = bundles.First(bundle => bundle.Type == ShopBundleType.SOFT_CURRENCY);
        var chest = bundles.First(bundle => bundle.Type == ShopBundleType.CHEST);

        // The skin costs 60 and the player has 50. The inventory read next shows that the refusal
        // took no shards and added no skin.
        Assert.Equal("NOT_ENOUGH_CURRENCY", (await BuyRefusedAsync(skin.id, 1)).errorCode);
        var inventory = await client.SendAsync(WebServiceURL.InventoryFull);
        Assert.Equal((50, 2), (inventory.hardCurrency, inventory.skinOwned.Length));

        var bought = await client.SendAsync(WebServiceURL.PurchaseFullFormat.Fill(gold.id, 2));
        // Two packs of 100 gold at 10 shards each: 500 becomes 700 and 50 becomes 30.
        Assert.Equal((700, 30), (bought.inventoryDto!.softCurrency, bought.inventoryDto.hardCurrency));
        // Gold can be bought several at a time, a chest only singly.
        Assert.Equal("INVALID_VALUE", (await BuyRefusedAsync(chest.id, 2)).errorCode);
        Assert.Single((await client.SendAsync(WebServiceURL.PurchaseFullFormat.Fill(chest.id, 1))).chests);

        // Deals are read after the chest was bought, because its cards decide which ones the
        // player still lacks.
        var deals = (await client.SendAsync(WebServiceURL.DailyDealsFull)).dailyDeals;
        Assert.Equal(services.Services.Rules.Settings.shop.deals[2].newCard, deals[2].maxCardPrice);
        var all = new PurchaseDailyDealRequest { cardId = deals[1].cardId, quantity = 10 };
        var deal = await client.SendAsync(WebServiceURL.PurchaseDailyDealsFull.With(all));
        // The second deal had 10 copies and is now used up, while the others keep their one.
        // Buying from it again is refused.
        Assert.Equal([1, 0, 1], deal.dailyDeals.Select(left => left.remainingQuantity));
        Assert.Equal("INVALID_VALUE", (await client.RefusedAsync(WebServiceURL.PurchaseDailyDealsFull.With(all))).errorCode);

        Task<ErrorInfo> BuyRefusedAsync(long id, int quantity) => client.RefusedAsync(WebServiceURL.PurchaseFullFormat.Fill(id, quantity));
    }

    [Fact]
    public async Task A_code_works_once_also_for_two_requests_at_a_time()
    {
        await using var services = await TestServices.StartAsync("""
            {"shop": {"codes": [
                {"code": "GIFT", "items": [{"type": "HARD_CURRENCY", "quantity": 5}, {"type": "PASS", "quantity": 30}]},
                {"code": "OLD", "end": 1, "items": []}]}}
            """);
        var client = await services.JoinAsync();

        var answers = await Task.WhenAll(Enumerable.Range(0, 2).Select(_ => TryAsync("GIFT")));
        // Either request may win, so the statuses are sorted before they are compared.
        Assert.Equal([200, 422], answers.Select(answer => answer.Status).Order());
        var inventory = await client.SendAsync(WebServiceURL.InventoryFull);
        // 50 + 5: the code was credited once.
        Assert.Equal(55, inventory.hardCurrency);
        Assert.Equal((EPassType.VIP, false), (inventory.passes![0].passType, inventory.passes[0].expired));

        // With the pass, the day's second reward is open.
        var days = await client.SendAsync(WebServiceURL.GetDailyRewards);
        Assert.Equal([1], days.vipRewardsAvailable);
        // The code exists, but its end has passed, and the status is the same as for an unknown
        // one.
        Assert.Equal(422, (await TryAsync("OLD")).Status);
        Assert.Equal(422, (await TryAsync("NONE")).Status);
        await TryAsync("NONE");
        // After several refused tries the player has to wait, so this answer speaks of the time
        // and no longer of the code.
        Assert.Contains("NOT_READY", (await TryAsync("NONE")).Text);

        Task<(int Status, string Text)> TryAsync(string code) =>
            client.RawAsync(WebServiceURL.PromoCodeValidation.With(new RedeemCodeRequest { code = code }));
    }

    [Fact]
    public async Task Daily_rewards_can_be_caught_up_for_shards()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        var price = services.Services.Rules.Settings.dailyRewards.catchUpCosts[0];

        services.Pass(TimeSpan.FromDays(1));
        // Joining counts as day 1, so one day later the second reward is due.
        Assert.Equal(2, (await client.SendAsync(WebServiceURL.GetDailyRewards)).freeRewardDay);
        Assert.Equal(1, (await ClaimAsync(2)).abilityOrbsDelta);
        var missed = await ClaimAsync(1);
        // The missed first day pays its 50 gold on top of 500, and the first catch-up price is
        // taken from the 50 shards.
        Assert.Equal((550, 50 - price), (missed.inventoryDto!.softCurrency, missed.inventoryDto.hardCurrency));
        Assert.Equal("SOFT currencyDelta 50", Assert.Single(missed.currencyDelta).ToString());
        Assert.Equal("ALREADY_DONE", (await RefusedAsync(1)).errorCode);
        // Day 3 is still to come and cannot be bought in advance.
        Assert.Equal("INVALID_VALUE", (await RefusedAsync(3)).errorCode);

        Task<PostDailyRewardsClaimResponse> ClaimAsync(int day) =>
            client.SendAsync(WebServiceURL.PostDailyRewardsClaimFormat.Fill(day));
        Task<ErrorInfo> RefusedAsync(int day) => client.RefusedAsync(WebServiceURL.PostDailyRewardsClaimFormat.Fill(day));
    }

    [Fact]
    public async Task In_a_higher_tier_gifts_bring_more_gold_a_quest_what_the_catalogue_says_and_orbs_stay_orbs_when_all_is_learned()
    {
        await using var services = await TestServices.StartAsync("""
            {"rewards": {"goldPercentPerTier": 50},
             "quest": {"kinds": [{"type": "GAIN_XP", "questIdToReferenceId": [{"questId": 20, "goal": 50, "reward": {"type": "SOFT_CURRENCY", "quantity": 60}}]}]}}
            """);
        var client = await services.JoinAsync();
        var rules = services.Services.Rules;
        // Requests would need many matches to get here, so the stored player is changed directly:
        // a high tier, each hero's abilities all learned and quest 20 at its goal of 50.
        await ChangeAsync(player =>
        {
            (player.Matches.Tier, player.Matches.Trophies, player.Level) = (5, 700, 7);
            player.Abilities = [.. rules.Catalogue.Content.abilities.GroupBy(static ability => ability.heroId)
                .Select(static hero => new UserHeroDto { heroId = hero.Key, learnedSkills = [.. hero.Select(static ability => ability.order)] })];
            player.Quests.Active = [new QuestProgress { Quest = 20, Done = 50 }];
        });

        // 500 + 60: the quest pays its stated reward without the tier's surplus.
        Assert.Equal(560, (await client.SendAsync(WebServiceURL.ClaimQuestFormat.Fill(20))).inventory!.softCurrency);

        var calendar = (await client.SendAsync(WebServiceURL.GetDailyRewards)).dailyRewards;
        // Day 1 gives 50 gold in the first tier. Tier 5 lies four steps higher at 50 percent each,
        // so 200 percent is added and 150 results. Orbs are not raised.
        Assert.Equal(("SOFT_CURRENCY x150", "ABILITY_ORB x1"), ($"{calendar["1"].normalReward}", $"{calendar["2"].normalReward}"));
        await ChangeAsync(player =>
        {
            var levels = new Experience(rules, services.Services.Quests).Add(player, 175);
            var chest = services.Services.ChestContents.Give(player, EChestType.GAME, ChestSubtype.ECLIPSE, tier: 10);
            // The orbs started at 0, so the balance must be the one from the level plus those of
            // the chest, with nothing exchanged although no ability is left to learn.
            Assert.Equal((1, 1, 1 + chest.orbs), (levels.levelDelta, levels.orbsDelta, player.Orbs));
        });

        Task ChangeAsync(Action<Player> change) => services.Services.Database.ChangeAsync<object>(state =>
        {
            change(state.Player(client.Id)!);
            return default;
        });
    }

    [Fact]
    public async Task The_eclipse_chest_is_never_worse_than_the_two_chests_in_its_place()
    {
        await using var services = await TestServices.StartAsync();
        var rules = services.Services.Rules;
        // A bare player that is never stored will do, since just the contents of the chests are
        // looked at.
        var player = new Player();
        foreach (var tier in rules.Catalogue.Content.tiers.Select(static tier => tier.tier))
        {
            var (day, night, eclipse) = (Amounts(ChestSubtype.VOVAVOV, tier), Amounts(ChestSubtype.VIVARIRAD, tier), Amounts(ChestSubtype.ECLIPSE, tier));
            // Zip lines up the three arrays by position, so each amount of the eclipse chest is
            // held against the sum of the same amount in the other two.
            Assert.All(eclipse.Zip(day, night), static amount => Assert.InRange(amount.First, amount.Second + amount.Third, int.MaxValue));

            // Of each of the two chests one epic card, one rare and two common ones.
            Assert.InRange(services.Services.ChestContents.Give(player, EChestType.GAME, ChestSubtype.ECLIPSE, tier).cards.Length, 8, 12);
        }

        int[] Amounts(ChestSubtype kind, int tier)
        {
            var stats = rules.Tables.StatsOf(kind, tier);
            return
            [
                stats.minOrbs, stats.maxOrbs, stats.minSoftCurrency, stats.maxSoftCurrency, stats.minHardCurrency, stats.maxHardCurrency,
                stats.totalCards, stats.minRareCards, stats.minEpicCards,
            ];
        }
    }

    /// <summary>
    /// The first array holds the days after joining on which the player comes, the second the
    /// reward expected on each. Skipping one day skips its reward, so days 0 and 2 give 1 and 3.
    /// Coming back in the next week goes on after the last one taken: day 1 gives 2 and day 7 gives
    /// 3. After 7 it begins again at 1.
    /// </summary>
    [Theory]
    [InlineData("every day", new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8 }, new[] { 1, 2, 3, 4, 5, 6, 7, 1, 2 })]
    [InlineData("at weekends", new[] { 0, 1, 7, 8, 14, 15, 21, 22 }, new[] { 1, 2, 3, 4, 5, 6, 7, 1 })]
    [InlineData("with a missed day", new[] { 0, 2, 3 }, new[] { 1, 3, 4 })]
    public async Task The_week_of_daily_rewards_goes_on_where_the_player_left_it(string _, int[] days, int[] rewards)
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        List<int> taken = [];
        // Time passes on the days without a visit too. The loop ends with the last entry, so the
        // days must be in ascending order.
        for (var day = 0; day <= days[^1]; day++, services.Pass(TimeSpan.FromDays(1)))
        {
            if (days.Contains(day))
            {
                taken.Add((int)(await client.SendAsync(WebServiceURL.GetDailyRewards)).freeRewardDay);
                // Claiming matters for the later days, because the following week goes on from
                // what was taken.
                await client.SendAsync(WebServiceURL.PostDailyRewardsClaimFormat.Fill(taken[^1]));
            }
        }

        Assert.Equal(rewards, taken);
    }
}
