/*
 * Checks how stored players are read by today's code: documents in an old form, spoiled ones,
 * values that the game's data no longer has, and times that lie in the future. Most tests change
 * Mira's document with SQL before the services start, and then look at the answers a client gets.
 * The last two use new players and move the clock instead.
 */
using System.Text.Json.Nodes;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Json;
using Fennow.Server.Tests.Social;

namespace Fennow.Server.Tests.Storage;

public class StoredPlayerTests
{
    [Fact]
    public async Task The_steps_bring_the_oldest_document_into_todays_form()
    {
        await using var services = await OldDatabase.StartAsync();

        // The document as the upgrade steps left it, against the same player read into today's
        // type and written again. A member that is new, gone or renamed without a step makes the
        // two differ.
        var stored = JsonNode.Parse(OldDatabase.Document(services))!.AsObject();
        var written = JsonNode.Parse(JSonConverter.ToJSon(services.Services.Database.Read(state => state.Player(1001))))!.AsObject();

        var changes =
            from name in stored.Concat(written).Select(static member => member.Key).Distinct()
            where !JsonNode.DeepEquals(stored[name], written[name])
            select $"{name} from {stored[name]?.ToJsonString() ?? "nothing"} to {written[name]?.ToJsonString() ?? "nothing"}";
        Assert.True(JsonNode.DeepEquals(stored, written), $"The stored form has changed: add a step to Schema.Steps that brings\n{string.Join('\n', changes)}");
    }

    [Theory]
    [InlineData("\"Gold\":", "\"Coins\":", "'Coins' is not a member")]
    [InlineData("\"currentLevel\":1", "\"currentLevel\":1,\"foil\":true", "'foil' is not a member")]
    [InlineData("\"Gold\":1234", "\"Gold\":3000000000", "3000000000")]
    [InlineData("\"Gold\":1234", "\"Gold\":\"much\"", "much")]
    [InlineData("\"Gold\":1234", "\"Gold\":null", "null")]
    [InlineData("\"Skins\":[1,2]", "\"Skins\":[1,2.5]", "Can't assign")]
    [InlineData("\"Id\":1001", "\"Id\":1002", "this id")]
    [InlineData("\"Shards\":56", "\"Shards\"", "no ':'")]
    public async Task A_document_that_cannot_be_read_whole_fails_its_player_alone_and_stays(string sound, string spoiled, string reason)
    {
        // Works on the text and not through SQLite's JSON functions, since one case leaves a
        // document that is no valid JSON.
        await using var services = await OldDatabase.StartAsync(Replace(sound, spoiled));
        // Keeps the document as it was after the upgrade but before any request, for the
        // comparison below.
        var (mira, before) = (new TestClient(services.Root) { Token = OldDatabase.Token }, OldDatabase.Document(services));

        // The player is reached in two ways, by token here and by account below, and both must
        // fail instead of handing out a half-read or new player.
        Assert.Equal(500, (await mira.RefusedAsync(WebServiceURL.GetDailyRewards)).httpStatus);
        var login = new GetAccountRequest { accounts = [OldDatabase.Account] };
        Assert.Equal(500, (await mira.RefusedAsync(WebServiceURL.GetAccountsFull.With(login))).httpStatus);

        // The reason is part of a regular expression in which the dot stops at a line's end.
        // Player and reason must therefore stand in one line.
        Assert.Matches($"player 1001 .*{reason}", services.TakeLog());
        Assert.Equal(before, OldDatabase.Document(services));
        // The next player still gets the next id, so one bad document does not stop the others.
        Assert.Equal(1002, (await services.JoinAsync()).Id);
    }

    /// <summary>
    /// In the first case stage 1015 becomes 1010, and tier 99 becomes 2 because of the 130
    /// trophies. The chest's tier does not follow the trophies: its 99 becomes 20, and its 0 in the
    /// second case becomes 1. Values that still fit, as in the third case, stay.
    /// </summary>
    [Theory]
    [InlineData(1015, 99, 130, 1010, 2, 20)]
    [InlineData(0, 0, 0, 1001, 1, 1)]
    [InlineData(1001, 2, 95, 1001, 2, 2)]
    public async Task A_stage_that_is_gone_becomes_the_nearest_and_a_tier_that_has_moved_the_one_of_the_trophies(
        int storedStage, int storedTier, int trophies, int stage, int tier, int chestTier)
    {
        await using var services = await OldDatabase.StartAsync($"""
            UPDATE players SET document = json_set(
                document, '$.Matches.CampaignStage', {storedStage}, '$.Matches.Tier', {storedTier}, '$.Matches.Trophies', {trophies}, '$.Chests.Slots[0].tier', {storedTier})
            """);
        var mira = new TestClient(services.Root);

        // Has to come first, as the login gives the client the token for the two requests after
        // it.
        Assert.Equal(tier, (await mira.LogInAsync(OldDatabase.Account)).accounts["GAME"].user!.tier);
        Assert.Equal(stage, (await mira.SendAsync(WebServiceURL.GetCurrentCampaignStage)).stageId);
        Assert.Equal(chestTier, (await mira.SendAsync(WebServiceURL.GetChest)).game[0].tier);
        await OldDatabase.AssertNothingIsLostAsync(services);
    }

    // Behind the stage with which the first of them had finished, an update has added others.
    [Theory]
    [InlineData(1005, 1006, false)]
    [InlineData(3030, 3030, true)]
    public async Task Whoever_has_finished_the_campaign_goes_on_when_it_grows(int lastStage, int stage, bool isFinished)
    {
        // The inner json() stores a real true; the bare word in quotes would be stored as a
        // string. In the first case stage 1006 now follows 1005, so the mark is taken back. Behind
        // 3030 nothing follows, and it stays.
        await using var services = await OldDatabase.StartAsync($"""
            UPDATE players SET document = json_set(document, '$.Matches.CampaignStage', {lastStage}, '$.Matches.HasFinishedCampaign', json('true'))
            """);
        var mira = new TestClient(services.Root);
        await mira.LogInAsync(OldDatabase.Account);

        var current = await mira.SendAsync(WebServiceURL.GetCurrentCampaignStage);

        Assert.Equal((stage, isFinished), (current.stageId, current.hasFinishedCampaign));
    }

    [Fact]
    public async Task Experience_that_now_makes_a_level_is_carried_over_with_its_orb_when_the_player_comes()
    {
        // Of the 40 experience, level 2 takes 25 and 15 are left over.
        await using var services = await OldDatabase.StartAsync("UPDATE players SET document = json_set(document, '$.Level', 1, '$.Experience', 40)");
        var mira = new TestClient(services.Root);
        await mira.LogInAsync(OldDatabase.Account);
        // The second login must change nothing more: a level or orb given at each visit would show
        // in the numbers below.
        await mira.LogInAsync(OldDatabase.Account);

        var progress = await mira.SendAsync(WebServiceURL.PlayerProgressionFullFormat.Fill(mira.Id));

        Assert.Equal((2, 15, 1), (progress.level, progress.currentXp, (await mira.SendAsync(WebServiceURL.GetOrbsFormat.Fill(mira.Id))).abilityOrbs));
    }

    [Fact]
    public async Task A_clock_set_back_stays_on_the_first_day_and_gives_its_reward_once()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        // The reward is claimed before the clock goes back, so there is a claim that lies two days
        // in the future.
        await client.SendAsync(WebServiceURL.PostDailyRewardsClaimFormat.Fill(1));

        services.Pass(TimeSpan.FromDays(-2));

        Assert.Equal(1, (await client.SendAsync(WebServiceURL.GetDailyRewards)).freeRewardDay);
        Assert.Equal("ALREADY_DONE", (await client.RefusedAsync(WebServiceURL.PostDailyRewardsClaimFormat.Fill(1))).errorCode);
    }

    [Fact]
    public async Task What_was_stored_while_the_date_was_a_year_ahead_keeps_nothing_closed()
    {
        await using var services = await TestServices.StartAsync();
        var ann = await Person.JoinAsync(services, "Ann");
        await ann.FoundAsync("Owls");
        var free = WebServiceURL.OpenChestFormat.With(new OpenChestRequest { subtype = nameof(ChestSubtype.FREE) }).Fill(EChestType.DAILY);
        var card = WebServiceURL.GuildTradeFormat.Fill(2);

        // The chest, both free openings and the trade are now stored with times a year ahead.
        services.Pass(TimeSpan.FromDays(365));
        Assert.Equal("OK OK OK OK", await TryAllAsync(WebServiceURL.StartChestFormat.Fill(1), free, free, card));
        var gift = (await ann.Client.SendAsync(WebServiceURL.GetDailyRewards)).freeRewardDay;
        await ann.Client.SendAsync(WebServiceURL.PostDailyRewardsClaimFormat.Fill(gift));
        services.Pass(TimeSpan.FromDays(-365));

        // The same requests are granted again, though by the stored times their waiting would last
        // a year. The chest in the slot is not started anew but looked at below.
        Assert.Equal("OK OK OK", await TryAllAsync(free, free, card));
        var slot = (await ann.Client.SendAsync(WebServiceURL.GetChest)).game[0];
        // A start from the future must not leave the chest waiting: it is ready by the clock that
        // has been set back.
        Assert.InRange(slot.readyTimestamp, 0, services.Services.Clock.Seconds);
        services.Pass(TimeSpan.FromDays(1));
        // The claimed day is one of a year ahead, yet a single day is enough to bring the next
        // reward.
        Assert.Equal(gift + 1, (await ann.Client.SendAsync(WebServiceURL.GetDailyRewards)).freeRewardDay);

        // Sends one request after the other, because the free chest is opened twice and the
        // answers are compared in their order.
        async Task<string> TryAllAsync(params WebCallInfo[] routes)
        {
            List<string> answers = [];
            foreach (var route in routes)
            {
                answers.Add(await ann.TryAsync(route));
            }

            return string.Join(' ', answers);
        }
    }

    /// <summary>
    /// SQLite replaces each occurrence and leaves a document without the text as it is. Neither
    /// text may hold a single quote, which would end the SQL string.
    /// </summary>
    private static string Replace(string text, string by) => $"UPDATE players SET document = replace(document, '{text}', '{by}')";
}
