/*
 * Walks through what a game client asks of a fresh host: where the services are, a login, then the
 * long row of requests at the start of the game, and at last the requests that must be refused.
 * Expected values come from two places. What the settings or the catalogue decide is mostly
 * compared with the rules of the running host, the rest with plain numbers that have to change
 * along with the defaults. The clock of the tests stands at Wednesday noon, on which the times of
 * deals and double days rest.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests.Hosting;

public class StartUpTests
{
    [Fact]
    public async Task A_new_client_learns_where_the_services_are_and_becomes_a_player()
    {
        // Versions compare number by number: 1.10.0 is above 1.2, though as text it would sort
        // below, and 1.1.9 is too old.
        await using var services = await TestServices.StartAsync("""{"host": {"minClientVersion": "1.2"}}""");
        var client = new TestClient(services.Root);

        Assert.Equal((204, ""), await client.RawAsync("GET", services.Root + RootPath.Connectivity));
        var versions = await VersionsAsync("Fennow/1.10.0 (Android)");
        Assert.Equal("OK", versions.versionStatus);
        Assert.Equal(["account", "inventory", "game", "progression", "shop", "guild"], versions.serviceVersion.Select(service => service.serviceName));
        // Index 4 is the shop in the order checked just above.
        Assert.Equal(services.Root + "/shop", versions.serviceVersion[4].httpUrl);
        Assert.Equal(UserAgentCallback.UpdateRequired, (await VersionsAsync("Fennow/1.1.9")).versionStatus);

        // A login without an account makes one. The first player of a fresh database has the id
        // 1001, which is also in the name.
        var login = await client.LogInAsync();
        var (type, account) = Assert.Single(login.accounts);
        Assert.Equal(("GAME", 1001, "Player1001"), (type, account.user!.id, account.user.name));

        var again = await new TestClient(services.Root).LogInAsync(new AccountDto { accountType = type, accountId = account.accountId });
        Assert.Equal(1001, again.accounts["GAME"].user!.id);
        // An account id that the host does not know is no error and is not taken over: it leads to
        // a new player, the next one in order.
        var stranger = await new TestClient(services.Root).LogInAsync(new AccountDto { accountType = type, accountId = "guessed" });
        Assert.Equal(1002, stranger.accounts["GAME"].user!.id);

        async Task<UserAgentCallback> VersionsAsync(string userAgent) =>
            JSonConverter.ToObject<UserAgentCallback>((await client.RawAsync("GET", services.Root + RootPath.Versions, userAgent: userAgent)).Text)!;
    }

    [Fact]
    public async Task Everything_that_the_game_asks_at_its_start_is_there()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        // Read from the running host, so the comparisons below still hold when a default changes.
        var rules = services.Services.Realtime.Context.Rules;
        var (settings, catalogue) = (rules.Settings, rules.Catalogue.Content);

        var inventory = await client.SendAsync(WebServiceURL.InventoryFull);
        Assert.Equal((settings.newUser.gold, settings.newUser.shards, catalogue.startingCollection.Length), (inventory.softCurrency, inventory.hardCurrency, inventory.cards.Length));
        // Skins 1 and 2 and hero 1 are what a new player owns without buying anything.
        Assert.Equal([1, 2], inventory.skinOwned);
        Assert.Equal([1], inventory.heroOwned);

        var cards = (await client.SendAsync(WebServiceURL.CardFull)).cards;
        Assert.Equal(catalogue.cards.Length, cards.Length);
        Assert.All(cards, card => Assert.InRange(card.tier, 1, 20));
        Assert.Equal(catalogue.skins.Length, (await client.SendAsync(WebServiceURL.SkinsFull)).skins.Length);
        Assert.Equal(catalogue.heroes.Length, (await client.SendAsync(WebServiceURL.HeroesFull)).heroes.Length);
        var abilities = await client.SendAsync(WebServiceURL.HeroesAbilitiesFull);
        Assert.Equal([7, 2], Assert.Single(abilities.heroes).learnedSkills);

        var presets = (await client.SendAsync(WebServiceURL.PresetFull)).presets;
        Assert.Equal([true, false, false], presets.Select(preset => preset.selected));
        // The hirelings stand outside `cards`, so they are added here to check the level of the
        // whole preset.
        Assert.All(presets[0].cards.Append(presets[0].hireling1!).Append(presets[0].hireling2!), card => Assert.Equal(1, card.currentLevel));
        var profile = await client.SendAsync(WebServiceURL.GetAccountStatsFormat.Fill(client.Id));
        Assert.Equal((1, 8), (profile.favoriteHeroId, profile.currentPreset!.cards.Length));
        Assert.Equal(20, (await client.SendAsync(WebServiceURL.GetTutorialStep)).onboardingStep);

        var chests = await client.SendAsync(WebServiceURL.GetChest);
        // A new player has one chest in the first of four slots; -1 marks an empty slot.
        Assert.Equal([1, -1, -1, -1], chests.game.Select(slot => slot.tier));
        Assert.Equal((nameof(ChestSubtype.COMMON), settings.chest.openingSeconds["COMMON"]), (chests.game[0].subtype, chests.game[0].openingTimeInSec));
        Assert.Null(chests.gem);

        var quests = (await client.SendAsync(WebServiceURL.GetAllQuest)).quests;
        var active = (await client.SendAsync(WebServiceURL.GetActiveQuest)).activesQuests;
        Assert.Equal(3, active.Length);
        // An active quest carries only its id, which has to occur in the list of all quests for
        // the two answers to fit together.
        Assert.All(active, quest => Assert.Contains(quests, kind => kind.questIdToReferenceId.Any(entry => entry.questId == quest.questId)));
        var days = await client.SendAsync(WebServiceURL.GetDailyRewards);
        Assert.Equal((1, 7), (days.freeRewardDay, days.dailyRewards.Count));

        var stamps = await client.SendAsync(WebServiceURL.BalancingStampFull);
        // Goes over the public fields by reflection, so a stamp that is added later and left at
        // zero fails here under its own name.
        Assert.All(typeof(GetGameBalancingModificationResponse).GetFields(), stamp => Assert.True((long)stamp.GetValue(stamps)! > 0, stamp.Name));
        var charts = (await client.SendAsync(WebServiceURL.BalancingChartsFull)).xpRequiredPerLevel;
        Assert.Equal((15, 50), (charts["CARD"].Length, charts["USER"].Length));
        // Index 1 stands for level 2, hence the factor: 2 squared is 4 times the gold per squared
        // level.
        Assert.Equal((4 * settings.cardLevels.goldPerSquaredLevel, settings.cardLevels.copies[1]), (charts["CARD"][1].softCurrencyCost, charts["CARD"][1].cardCost));
        Assert.Equal(25, (await client.SendAsync(WebServiceURL.BalancingRewardsFull)).xpRequiredPerLevel["CARD"][4].xpGained);
        Assert.Equal(600, (await client.SendAsync(WebServiceURL.ChestConfigFull)).currencyTimeInterval);
        // The settings count from index 0 and the answer by level from "1", so index 9 belongs to
        // key "10". The tiers below are shifted in the same way.
        Assert.Equal(settings.abilityPrices[9], (await client.SendAsync(WebServiceURL.BalancingOrbCost)).abilityOrbsCosts["10"]);
        var stats = (await client.SendAsync(WebServiceURL.ChestsStatsFull)).chestStats;
        // Fifteen kinds of chest, and for a rare one an entry for each of the 20 tiers.
        Assert.Equal((15, 20), (stats.Count, stats["RARE"].Count));
        Assert.Equal((55, 110, 18), (stats["RARE"]["2"].minSoftCurrency, stats["RARE"]["2"].maxSoftCurrency, stats["RARE"]["2"].totalCards));
        Assert.Equal(settings.tiers[9].maxTrophy, (await client.SendAsync(WebServiceURL.TiersFull)).matchTiersByTier["10"].maxTrophy);
        Assert.True((await client.SendAsync(WebServiceURL.BalancingMatchmaking)).tiers["-1"][0].botEnabled);

        Assert.Equal(1, (await client.SendAsync(WebServiceURL.PlayerProgressionFullFormat.Fill(client.Id))).level);
        Assert.Equal(0, (await client.SendAsync(WebServiceURL.GetOrbsFormat.Fill(client.Id))).abilityOrbs);
        Assert.Equal(0, (await client.SendAsync(WebServiceURL.GetUserTromphies)).trophies);
        // No match has been played in that room, and the answer says so with null, not with an
        // error.
        Assert.Null((await client.SendAsync(WebServiceURL.GetLastEndOfGame.Fill("room"))).endOfGamePlayerUpdate);
        var stage = await client.SendAsync(WebServiceURL.GetCurrentCampaignStage);
        var chapter = await client.SendAsync(WebServiceURL.GetCampaignChapterStages.Fill(stage.ChapterNumber));
        // The campaign begins at stage 1001, in a chapter of ten stages, the fifth of which
        // unlocks a hero.
        Assert.Equal((1001, 10), (stage.stageId, chapter.stages.Length));
        Assert.Equal("VoriraDefinition", chapter.stages[4].unlockHeroDefinition);

        // From Wednesday noon, the next double days are Saturday and Sunday.
        var coins = await client.SendAsync(WebServiceURL.DoubleCoinConfig);
        // In hours, as these times are milliseconds: 12 to midnight and 48 more to Saturday make
        // 60, and the weekend's 48 lead to 108.
        Assert.Equal((60, 108), ((coins.startDate - coins.now) / 3_600_000, (coins.endDate - coins.now) / 3_600_000));

        var bundles = (await client.SendAsync(WebServiceURL.ShopFullFormat.Fill(PlatformType.ANDROID))).bundles;
        Assert.Equal((3, 4, 16), (Of(ShopBundleType.CHEST), Of(ShopBundleType.SOFT_CURRENCY), Of(ShopBundleType.SKIN)));
        var deals = await client.SendAsync(WebServiceURL.DailyDealsFull);
        // These times are seconds: the deals end at midnight, 12 hours from noon.
        Assert.Equal((3, 12 * 3600), (deals.dailyDeals.Length, deals.dailyDealsExpiration - deals.now));
        Assert.Empty((await client.SendAsync(WebServiceURL.OffersFull)).activeOffers);
        Assert.Null((await client.SendAsync(WebServiceURL.GetWeekLong)).endTimestamp);

        int Of(ShopBundleType type) => bundles.Count(bundle => bundle.Type == type);
    }

    /// <summary>
    /// Goes from a valid session with a wrong request to no valid session at all. The token is
    /// changed last, because the checks before it need a player who is logged in.
    /// </summary>
    [Fact]
    public async Task Requests_that_nobody_may_make_are_refused()
    {
        await using var services = await TestServices.StartAsync();
        var (client, other) = (await services.JoinAsync(), await services.JoinAsync());

        // A valid session opens only the player's own orbs: the id in the path belongs to somebody
        // else.
        Assert.Equal("FORBIDDEN", (await client.RefusedAsync(WebServiceURL.GetOrbsFormat.Fill(other.Id))).errorCode);
        // Ids of players begin at 1001, so there is no player 99.
        Assert.Equal(404, (await client.RefusedAsync(WebServiceURL.GetAccountStatsFormat.Fill(99))).httpStatus);
        Assert.Equal(404, (await client.RefusedAsync(new Route<object>(HTTPMethods.Get, ERestServiceType.shop, "/nothing"))).httpStatus);
        Assert.Equal(413, (await client.RefusedAsync(WebServiceURL.SetUsername, new string('x', 300_000))).httpStatus);
        Assert.Equal(422, (await client.RefusedAsync(WebServiceURL.SetUsername, "{")).httpStatus);
        // Both ends of the range have to be refused: a huge number that could overflow a price,
        // and a negative one that could turn a price into a gain.
        Assert.Equal(422, (await client.RefusedAsync(WebServiceURL.PurchaseFullFormat.Fill(200, int.MaxValue))).httpStatus);
        Assert.Equal(422, (await client.RefusedAsync(WebServiceURL.PurchaseFullFormat.Fill(200, -1))).httpStatus);

        client.Token = "unknown";
        Assert.Equal("UNAUTHORIZED", (await client.RefusedAsync(WebServiceURL.InventoryFull)).errorCode);
        // An empty token is refused just like an unknown one.
        client.Token = "";
        Assert.Equal(401, (await client.RefusedAsync(WebServiceURL.InventoryFull)).httpStatus);
    }
}
