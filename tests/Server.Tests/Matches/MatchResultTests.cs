/*
 * Checks what the end of a match brings to its players. A test builds a `MatchEnd` by hand and
 * gives it to `SettleAsync`, as no match is really played, then reads the outcome the way a client
 * would: from the pushed message, from the last result of a room or from the inventory. Where a
 * test needs a certain past, such as trophies, a streak or quests, it writes that into the
 * database first. A room is settled once only, so each new match needs a room name of its own.
 */
using System.Numerics;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Match;
using Fennow.Server.Accounts;
using Fennow.Server.Matches;
using Fennow.Server.Quests;
using ECollectableType = Fennow.Protocol.Match.ECollectableType;

namespace Fennow.Server.Tests.Matches;

public class MatchResultTests
{
    /// <summary>
    /// Stands for the bot's side of a match. Ids of players begin at 1001, so it belongs to no
    /// account.
    /// </summary>
    private const int Computer = 7;

    [Fact]
    public async Task A_ranked_match_is_settled_once_for_both_and_a_video_doubles_the_gold_once()
    {
        await using var services = await TestServices.StartAsync("""{"result": {"goldWin": 20}}""");
        var (winner, loser) = (await services.JoinAsync(), await services.JoinAsync());
        // Opened before the match is settled, as the result is pushed at that moment.
        using var socket = await ListenAsync(services, winner);
        var gems = new Dictionary<ECollectableType, int> { [ECollectableType.SunGem] = 7 };

        var match = new MatchEnd(
            "room", PluginName.StandardMatch, EEndGameCondition.KillHero, winner.Id, [new(winner.Id, 1) { Collected = gems }, new(loser.Id, 1)]);
        await services.Services.MatchResults.SettleAsync(match);
        // The same room again must change nothing. The numbers below would show a second win, and
        // so would the ids of the messages.
        await services.Services.MatchResults.SettleAsync(match);

        var won = Assert.IsType<EndOfGamePlayerUpdate>((await socket.NextAsync())!.payload);
        // The win brings 30 trophies and 20 gold on top of the 500 at the start. Of the 7 sun gems
        // 5 are kept and 2 are lost.
        Assert.Equal((30, 520, 5, 2, 2), (won.newTrophies, won.inventory!.softCurrency, won.sunGems, won.sunGemsLost, won.chestGained!.chestIndex));
        var lost = (await LastAsync(loser, "room"))!;
        // The loser stays at 0 trophies, gets 5 gold for playing to the end and no chest.
        Assert.Equal((0, 505, null), (lost.newTrophies, lost.inventory!.softCurrency, lost.chestGained));
        Assert.Null(await LastAsync(loser, "another room"));

        // Watched in this order: the first video of the winner counts, his second is refused, and
        // so is one by the loser.
        Assert.Equal((204, 422, 422), (await WatchAsync(winner), await WatchAsync(winner), await WatchAsync(loser)));
        var doubled = (await socket.NextAsync())!;
        // Id 2 shows that only one message came before it, so the repeated settlement pushed
        // nothing. The 40 coins are the 20 of the win with the 20 of the video.
        Assert.Equal((2, 40), (doubled.id, Assert.IsType<TapjoyDoubleCoinResponse>(doubled.payload).coins));
        Assert.Equal(540, (await winner.SendAsync(WebServiceURL.InventoryFull)).softCurrency);

        async Task<int> WatchAsync(TestClient client) =>
            (await client.RawAsync(WebServiceURL.AdsCompleted.With(new CompletedVideo { placement = CompletedVideo.DoubleCoins }))).Status;
    }

    [Fact]
    public async Task Who_gives_up_gets_nothing_but_the_loss_and_whoever_wins_by_that_gains_no_faster_than_anybody_can_play()
    {
        // A forfeit can end a match at once, so its gains are tied to time: one win for each 20
        // seconds. The 50 percent per tier show up in the winner's gold.
        await using var services = await TestServices.StartAsync("""{"match": {"shortestSec": 20}, "result": {"goldWin": 20}, "rewards": {"goldPercentPerTier": 50}}""");
        var (winner, losers) = (await services.JoinAsync(), new[] { await services.JoinAsync(), await services.JoinAsync() });
        foreach (var loser in losers)
        {
            await services.Services.Database.ChangeAsync<object>(state => Begin(state.Player(loser.Id)!.Matches));
        }

        var gems = new Dictionary<ECollectableType, int> { [ECollectableType.SunGem] = 1 };
        for (var i = 0; i < 8; i++)
        {
            await services.Services.MatchResults.SettleAsync(new MatchEnd(
                $"room {i}", PluginName.StandardMatch, EEndGameCondition.Forfeit, winner.Id, [new(winner.Id, 1), new(losers[i % 2].Id, 1) { Collected = gems }]));
            // Half the shortest time of a match. Eight matches in steps of 10 seconds leave room
            // for four paid wins.
            services.Pass(TimeSpan.FromSeconds(10));
        }

        var (won, lost) = ((await LastAsync(winner, "room 7"))!, (await LastAsync(losers[1], "room 7"))!);
        // Four wins of 30 trophies and not eight. Four times 20 gold would make 580; the other 30
        // come from the bonus of the tiers.
        Assert.Equal((120, 610), (won.newTrophies, won.inventory!.softCurrency));
        // This loser gave up four matches: 850 trophies fall to 770, the gold stays at 500, and
        // the sun gem collected each time is not kept.
        Assert.Equal((770, 500, 0), (lost.newTrophies, lost.inventory!.softCurrency, lost.inventory.sunGems));
        // Giving up leaves the loser a newcomer with the streak of 9 untouched, while the winner
        // is a newcomer no longer.
        Assert.Equal(
            (false, true, 9),
            services.Services.Database.Read(state => (Newcomers.Has(state, winner.Id), Newcomers.Has(state, losers[1].Id), state.Player(losers[1].Id)!.Matches.WinStreak)));

        // A beginner would lose nothing.
        static object Begin(MatchRecord record) => (record.Tier, record.Trophies, record.WinStreak) = (4, 850, 9);
    }

    /// <summary>
    /// A settlement that fails must leave nothing behind. If the failed attempts marked the room as
    /// settled or used up the winner's time for wins by forfeit, the last call would bring no
    /// trophies.
    /// </summary>
    [Fact]
    public async Task A_win_that_could_not_be_stored_at_first_brings_all_the_same()
    {
        await using var services = await TestServices.StartAsync();
        var (winner, loser) = (await services.JoinAsync(), await services.JoinAsync());
        var match = new MatchEnd("room", PluginName.StandardMatch, EEndGameCondition.Forfeit, winner.Id, [new(winner.Id, 1), new(loser.Id, 1)]);

        // Makes the database refuse each new row in `results`, as a full disk might, until the
        // trigger is dropped.
        await ChangeAsync("CREATE TRIGGER full BEFORE INSERT ON results BEGIN SELECT RAISE(ABORT, 'full'); END");
        for (var i = 0; i < 6; i++)
        {
            await Assert.ThrowsAnyAsync<Exception>(() => services.Services.MatchResults.SettleAsync(match));
        }

        await ChangeAsync("DROP TRIGGER full");
        await services.Services.MatchResults.SettleAsync(match);

        Assert.Equal(30, (await LastAsync(winner, "room"))!.newTrophies);

        Task ChangeAsync(string statement) => services.Services.Database.ChangeAsync<object>(state => state.Execute(statement));
    }

    /// <summary>
    /// The player loses to the computer in each row, with a streak of 9 set beforehand. A ranked
    /// defeat played to its end sets it to 0, a forfeit and a campaign match leave it. The bot's
    /// name is noted in both ranked rows, but not in the campaign.
    /// </summary>
    [Theory]
    [InlineData(PluginName.StandardMatch, EEndGameCondition.KillHero, 0, "Shadow")]
    [InlineData(PluginName.StandardMatch, EEndGameCondition.Forfeit, 9, "Shadow")]
    [InlineData(PluginName.CampaignMatch + "_1001", EEndGameCondition.KillHero, 9, "")]
    public async Task Only_a_ranked_match_tells_whom_the_player_has_met_and_when_played_to_its_end_brings_an_easier_bot(string plugin, EEndGameCondition condition, int streak, string met)
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        await services.Services.Database.ChangeAsync<object>(state => state.Player(client.Id)!.Matches.WinStreak = 9);

        await services.Services.MatchResults.SettleAsync(new MatchEnd("room", plugin, condition, Computer, [new(client.Id, 1), new(Computer, 2) { Bot = "Shadow" }]));

        var matches = services.Services.Database.Read(state => state.Player(client.Id)!.Matches);
        Assert.Equal((streak, met), (matches.WinStreak, string.Join(' ', matches.Opponents)));
    }

    [Fact]
    public async Task A_defeat_in_the_first_tier_costs_no_trophies()
    {
        await using var services = await TestServices.StartAsync();
        var (winner, loser) = (await services.JoinAsync(), await services.JoinAsync());
        // Trophies to lose are needed here: at 0 the result would be the same without any rule for
        // the first tier.
        await services.Services.Database.ChangeAsync<object>(state => state.Player(loser.Id)!.Matches.Trophies = 30);

        await services.Services.MatchResults.SettleAsync(
            new MatchEnd("room", PluginName.StandardMatch, EEndGameCondition.KillHero, winner.Id, [new(winner.Id, 1), new(loser.Id, 1)]));

        // The equal numbers have different reasons: the winner rises from 0 to 30, the loser keeps
        // the 30 he had.
        Assert.Equal((30, 30), ((await LastAsync(winner, "room"))!.newTrophies, (await LastAsync(loser, "room"))!.newTrophies));
    }

    [Fact]
    public async Task A_training_battle_keeps_its_gems_and_a_video_doubles_what_the_double_gold_day_gave()
    {
        // The clock of the tests stands at a Wednesday, so this makes today a double day.
        await using var services = await TestServices.StartAsync("""{"doubleCoins": {"weekdays": ["Wednesday"]}, "result": {"goldWin": 20}}""");
        var client = await services.JoinAsync();
        var gems = new Dictionary<ECollectableType, int> { [ECollectableType.MoonGem] = 2 };
        await services.Services.MatchResults.SettleAsync(new MatchEnd(
            "room", PluginName.TrainingMatch, EEndGameCondition.KillHero, client.Id, [new(client.Id, 1) { Collected = gems }, new(Computer, 2)]));

        var won = (await LastAsync(client, "room"))!;
        // The gold of the win and that of the double day are told apart, 20 each, and both moon
        // gems reach the inventory.
        Assert.Equal((2, 2, 20, 20), (won.moonGems, won.inventory!.moonGems, won.softCurrencyGained, won.doubleCoinsGained));

        await client.RawAsync(WebServiceURL.AdsCompleted.With(new CompletedVideo { placement = CompletedVideo.DoubleCoins }));
        // The video doubles the whole 40, not just the 20 of the win.
        Assert.Equal(won.inventory.softCurrency + 40, (await client.SendAsync(WebServiceURL.InventoryFull)).softCurrency);
    }

    /// <summary>
    /// Compares the gold a result promises for a video with the gold that really comes. A tutorial
    /// match promises none, and neither does the first win of a campaign stage, but winning that
    /// stage again promises 20. The stage therefore stands twice in the list, and the order
    /// matters.
    /// </summary>
    [Fact]
    public async Task A_result_tells_what_a_video_adds()
    {
        await using var services = await TestServices.StartAsync("""{"result": {"goldWin": 20}}""");
        var client = await services.JoinAsync();
        const string Stage = $"{PluginName.CampaignMatch}_1001";
        foreach (var (plugin, promised) in new[]
            { (PluginName.FtueMatch, 0), (PluginName.TrainingMatch, 20), (PluginName.StandardMatch, 20), (Stage, 0), (Stage, 20) })
        {
            var result = (await LastAsync(client, await WinAsync(services, client, plugin)))!;
            // Both placements are reported after every match, so one that does not fit the match
            // must add nothing.
            foreach (var placement in new[] { CompletedVideo.DoubleCoins, CompletedVideo.CampaignReward })
            {
                await client.RawAsync(WebServiceURL.AdsCompleted.With(new CompletedVideo { placement = placement }));
            }

            var added = (await client.SendAsync(WebServiceURL.InventoryFull)).softCurrency - result.inventory!.softCurrency;
            // The plugin stands on both sides only to name the match when the numbers differ.
            Assert.Equal((plugin, promised, promised), (plugin, result.softCurrencyIfWatchingAd, added));
        }
    }

    [Fact]
    public async Task A_hero_won_in_the_campaign_is_owned_from_the_answer_after_the_result()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();

        var room = "";
        // In order from the first stage, as each win moves the player on to the next one.
        for (var stage = 1001; stage <= 1005; stage++)
        {
            room = await WinAsync(services, client, $"{PluginName.CampaignMatch}_{stage}");
        }

        var result = (await LastAsync(client, room))!;
        // The result still shows a single hero, while the inventory asked for afterwards has hero
        // 2 as well. The chest takes none of the slots, hence the index -1.
        Assert.Equal((ChestSubtype.RARE_CAMPAIGN, -1, 1), (result.chestGained!.Subtype, result.chestGained.chestIndex, result.inventory!.heroOwned.Length));
        Assert.Contains(2, (await client.SendAsync(WebServiceURL.InventoryFull)).heroOwned.ToList());

        room = await WinAsync(services, client, $"{PluginName.CampaignMatch}_1005");
        // Winning the stage again brings no second chest and does not move the campaign: the next
        // stage is still 1006.
        Assert.Null((await LastAsync(client, room))!.chestGained);
        Assert.Equal(1006, (await client.SendAsync(WebServiceURL.GetCurrentCampaignStage)).stageId);
    }

    [Fact]
    public async Task A_quest_is_claimed_once_when_matches_have_reached_its_goal_and_the_next_comes_a_day_later()
    {
        // Leaves a single quest in the game, so the player is sure to get it, both now and a day
        // later.
        await using var services = await TestServices.StartAsync("""
            {"quest": {"kinds": [{"type": "WIN_KO", "referenceType": "NONE", "questIdToReferenceId": [
                {"questId": 1, "goal": 2, "reward": {"type": "HARD_CURRENCY", "quantity": 2}}]}]}}
            """);
        var client = await services.JoinAsync();

        await WinAsync(services, client, PluginName.TrainingMatch);
        // One win of the two that the goal asks for.
        Assert.Equal("NOT_READY", (await client.RefusedAsync(WebServiceURL.ClaimQuestFormat.Fill(1))).errorCode);
        await WinAsync(services, client, PluginName.TrainingMatch);
        // The reward of 2 comes on top of the 50 at the start. After that the quest is gone, so a
        // second claim fails as not owned, not as unready.
        Assert.Equal(52, (await client.SendAsync(WebServiceURL.ClaimQuestFormat.Fill(1))).inventory!.hardCurrency);
        Assert.Equal("NOT_OWNED", (await client.RefusedAsync(WebServiceURL.ClaimQuestFormat.Fill(1))).errorCode);

        services.Pass(TimeSpan.FromDays(1));
        // It is the same quest once more, as there is no other, but its count begins again at 0.
        Assert.Equal(0, Assert.Single((await client.SendAsync(WebServiceURL.GetActiveQuest)).activesQuests).progression);
    }

    /// <summary>
    /// Gives a player one quest of every kind and then does everything that should move them. A
    /// kind added to the settings that no match or upgrade counts for is named by the last
    /// assertion.
    /// </summary>
    [Fact]
    public async Task Matches_and_an_upgrade_move_every_kind_of_quest_that_players_are_given()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        // The first quest of a kind stands for the whole kind; its id leads back to the name when
        // the test fails.
        var kinds = services.Services.Rules.Settings.quest.kinds.ToDictionary(kind => kind.questIdToReferenceId[0].questId, kind => kind.type);
        long card = 0;
        await services.Services.Database.ChangeAsync<object>(state =>
        {
            var player = state.Player(client.Id)!;
            // Replaces the quests the player was given. They end at the largest possible time, so
            // none can run out.
            player.Quests.Active = [.. kinds.Keys.Select(static quest => new QuestProgress { Quest = quest, EndsAt = long.MaxValue })];
            card = player.Cards[0].cardId;
            // Copies enough for the upgrade further down.
            player.AddCard(card, 100);
            return default;
        });

        // One player who has done it all: a spell with every category bit set and one of each
        // thing to collect. Only values with a single bit are taken, as the others are
        // combinations or nothing.
        var everything = new MatchPlayer(client.Id, 1)
        {
            KilledMinions = 1,
            SpellCategories = [int.MaxValue],
            Collected = Enum.GetValues<ECollectableType>().Where(type => BitOperations.IsPow2((int)type) && type > ECollectableType.None)
                .ToDictionary(static type => type, static _ => 1),
        };
        // Two matches are needed, because a match has one kind and one way to end. The plugin
        // serves as the name of the room too, which keeps the two apart.
        foreach (var (plugin, condition) in new[]
            { ($"{PluginName.CampaignMatch}_1001", EEndGameCondition.KillHero), (PluginName.StandardMatch, EEndGameCondition.PortalRush) })
        {
            await services.Services.MatchResults.SettleAsync(new MatchEnd(plugin, plugin, condition, client.Id, [everything, new(Computer, 2)]));
        }

        await client.SendAsync(WebServiceURL.UpdateCardFormat.Fill(card));

        var quests = (await client.SendAsync(WebServiceURL.GetActiveQuest)).activesQuests;
        // Without this count, quests missing from the answer would go unnoticed, as the next check
        // looks only at those that came.
        Assert.Equal(kinds.Count, quests.Length);
        // Whatever stands here is counted nowhere: see `CountForQuests`.
        Assert.Empty(quests.Where(static quest => quest.progression == 0).Select(quest => kinds[quest.questId]));
    }

    [Fact]
    public async Task A_socket_ends_without_a_session_and_when_its_player_opens_another()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();

        using var stranger = await TestSocket.OpenAsync(services.Root, "guessed");
        // Null means that the host has closed the socket.
        Assert.Null(await stranger.NextAsync());

        using var first = await ListenAsync(services, client);
        using var second = await client.ListenAsync();
        // The end of the first socket is also the sign that the second has taken its place, so the
        // push below cannot go to the old one.
        Assert.Null(await first.NextAsync());
        await WinAsync(services, client, PluginName.TrainingMatch);
        Assert.IsType<EndOfGamePlayerUpdate>((await second.NextAsync())!.payload);
    }

    /// <returns>The name of the room.</returns>
    private static async Task<string> WinAsync(TestServices services, TestClient client, string plugin)
    {
        // A fresh name each time, or a second win in the same test would pass for a repeat and
        // bring nothing.
        var match = new MatchEnd($"{Guid.NewGuid():N}", plugin, EEndGameCondition.KillHero, client.Id, [new(client.Id, 1), new(Computer, 2)]);
        await services.Services.MatchResults.SettleAsync(match);
        return match.Room;
    }

    /// <summary>
    /// Null when the player has no result for that room.
    /// </summary>
    private static async Task<EndOfGamePlayerUpdate?> LastAsync(TestClient client, string room) =>
        (await client.SendAsync(WebServiceURL.GetLastEndOfGame.Fill(room))).endOfGamePlayerUpdate;

    /// <summary>
    /// Returns only when the host lists the player as listening. The client may have its socket
    /// open a little earlier, and a result pushed in between would not reach it.
    /// </summary>
    private static async Task<TestSocket> ListenAsync(TestServices services, TestClient client)
    {
        var socket = await client.ListenAsync();
        Assert.True(SpinWait.SpinUntil(() => services.Services.Pushes.IsListening(client.Id), TimeSpan.FromSeconds(30)));
        return socket;
    }
}
