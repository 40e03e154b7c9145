/*
 * Checks how players come to share a room, by random search, by creating one or with a bot, and
 * which requests are refused. Guests send their requests through Library or Create, and nothing is
 * answered until RoomFixture lets time pass with Run or RunUntil. A search that finds nobody is
 * not refused at once but waits, and may be met later by another search or by a room that opens.
 * The tests judge by Heard, by the room a guest is in and by the number of rooms.
 */
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;

namespace Fennow.Game.Tests.Rooms;

public class LobbyTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1.5)]
    [InlineData(4)]
    [InlineData(6)]
    public void Two_players_find_each_other_when_one_starts_up_to_six_seconds_later(double later)
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = (rooms.Connect(), rooms.Connect());

        for (var tenths = 0; tenths < 120; tenths++)
        {
            SearchAsAGameDoes(ann, tenths);
            // Before Bob's start his count is negative and matches none of the steps. With 1.5
            // seconds he makes his first attempt at step 15.
            SearchAsAGameDoes(bob, tenths - (int)(later * 10));
            rooms.Run();
        }

        // Turn 0 shows that the match has begun, and the players' list that no bot took a place.
        // The numbers 1 and 2 also fix the order: Ann, who began first, is the first player in
        // each case.
        Assert.Equal((ann.Library.Room!.Name, 0), (bob.Library.Room!.Name, bob.Turn));
        Assert.Equal([new RoomPlayer(1, ann.Login.Account), new RoomPlayer(2, bob.Login.Account)], ann.Library.Room.Players);
        Assert.Equal(1, rooms.RoomCount);

        // Two attempts to join, then a room of its own with the shortest wait that a game draws.
        static void SearchAsAGameDoes(Guest guest, int tenths)
        {
            // The step is asked first, so a guest who has found a match stops searching. In the
            // latest case Ann's room opens at step 40 and Bob first searches at step 60, two
            // seconds before her bot would come.
            if (guest.Step < EMatchmakingStep.UsersJoined && tenths is 0 or 20)
            {
                guest.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
            }
            else if (guest.Step < EMatchmakingStep.UsersJoined && tenths == 40)
            {
                guest.Create(PluginName.StandardMatch, secondsBeforeBot: 4);
            }
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 7)]
    [InlineData(3600, 10)]
    public void The_bot_comes_after_the_seconds_that_the_game_names_up_to_those_of_the_rules(int named, double seconds)
    {
        using var rooms = new RoomFixture();
        var (ann, late) = (rooms.Connect(), rooms.Connect());

        ann.Create(PluginName.StandardMatch, named);
        rooms.Run();

        // The wait named by the game counts only up to the 10 seconds of the rules: 7 stays 7, but
        // 3600 becomes 10.
        Assert.Equal(seconds, rooms.RunUntil(() => ann.Step == EMatchmakingStep.UsersJoined), 0.11);
        Assert.Equal(["connected", "created", "joined", "RoomCreated", "UsersJoined"], ann.Heard);
        Assert.Equal([ann.Id, PlayerId.Ai], Assert.IsType<MatchmakingCommandDto>(ann.Events[^1]).playerIds!);

        // Never both: the room takes nobody beside its bot, whatever its creator says.
        ann.Library.SetRoomOpen(true);
        ann.Library.SetRoomVisible(true);
        late.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        // The late search is left waiting for a second and must not end in the bot's room.
        rooms.Run(1);
        Assert.False(late.Library.IsInRoom);
    }

    [Fact]
    public void Who_has_friends_leaves_a_stranger_waiting_until_the_game_asks_again()
    {
        using var rooms = new RoomFixture();
        var (stranger, ann, bob, cid) = (rooms.Connect(), rooms.Connect(), rooms.Connect(), rooms.Connect());
        Befriend(ann, bob);
        Befriend(cid, bob);

        stranger.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        ann.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        rooms.Run(1);
        // Ann has a friend, so her first search passes over the stranger who is already waiting.
        // Bob's search then meets hers and not the stranger's, though that one is older.
        Assert.False(ann.Library.IsInRoom);
        bob.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        rooms.Run();
        Assert.Equal(ann.Library.Room!.Name, bob.Library.Room!.Name);

        cid.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        rooms.Run(1);
        Assert.False(cid.Library.IsInRoom);
        // Asking a second time drops the preference: Cid, whose friend is already in a match, now
        // gets the stranger.
        cid.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        rooms.Run();
        Assert.Equal(stranger.Library.Room!.Name, cid.Library.Room!.Name);

        // Writes the friendship in both directions, so that it is found from either player's side.
        void Befriend(Guest one, Guest other) => rooms.Store(state => state.Execute(
            "INSERT INTO friends VALUES ($0, $1, $2), ($1, $0, $2)", one.Login.Account, other.Login.Account, (int)FriendStatus.ACCEPTED));
    }

    [Fact]
    public void A_player_whose_record_cannot_be_read_is_logged_and_holds_up_nobody()
    {
        using var rooms = new RoomFixture(isInMemory: false);
        List<string> log = [];
        rooms.Services.Failed = log.Add;
        var (ann, broken) = (rooms.Connect(), rooms.Connect());
        // A lone brace is not valid JSON, so reading this player's record fails. The broken search
        // is sent first and must still not delay Ann's bot beyond its 7 seconds.
        rooms.Store(state => state.Execute("UPDATE players SET document = '{' WHERE id = $0", broken.Login.Account));

        broken.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        ann.Create(PluginName.StandardMatch, secondsBeforeBot: 7);

        Assert.Equal(7, rooms.RunUntil(() => ann.Step == EMatchmakingStep.UsersJoined), 0.21);
        // The entry may be logged later than the rooms' own time tells, so this waits in real time
        // before it asks for exactly one.
        Assert.True(SpinWait.SpinUntil(() => log.Count > 0, RunningServices.Patience));
        Assert.Contains($"player {broken.Login.Account} cannot be read", Assert.Single(log));
    }

    [Fact]
    public void A_search_waits_for_an_open_room_whose_creators_account_passes_the_filter()
    {
        // Bots are off, as the 20 seconds below are longer than the 8 after which one could take
        // the place in Ann's room.
        using var rooms = new RoomFixture("""{"lobby": {"fewPlayers": 0}, "matchmaking": {"-1": [{"waitBeforeBot": 8, "botEnabled": false}]}}""");
        var ann = rooms.Connect(player => (player.Matches.Tier, player.Matches.Trophies) = (3, 400));
        var (bob, older) = (rooms.Connect(player => (player.Matches.Tier, player.Matches.Trophies) = (3, 390)), rooms.Connect());
        // Connects with another version. This guest's filter fits Ann's account, yet it must never
        // get into her room.
        older.Library.Connect("0.9", older.Login.Token);
        // The tier and trophies given here are not those of Ann's account, which has 3 and 400.
        // The filters below fit only the account, so the room's own claim must not count.
        ann.Library.CreateRoom(new RoomOptions { plugin = PluginName.StandardMatch, isOpen = true, isVisible = true, tier = 1, trophies = 0 });
        rooms.Run(20);

        older.Library.JoinRandomRoom("C0 = 3 AND C1 BETWEEN -300 AND 500");
        bob.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        bob.Library.JoinRandomRoom("C0 = 3 AND C1 BETWEEN 501 AND 900");
        ann.Library.SetRoomOpen(false);
        bob.Library.JoinRandomRoom("C0 = 3 AND C1 BETWEEN -300 AND 500");
        rooms.Run(1);
        // Three searches leave two failures. The last one fits Ann but finds her room closed, so
        // it goes on waiting, and opening the room answers it without a new request.
        Assert.Equal(["connected", "random join failed NoRoomFound", "random join failed NoRoomFound"], bob.Forget());

        ann.Library.SetRoomOpen(true);
        rooms.Run();
        Assert.Equal(["joined", "UsersJoined"], bob.Forget());
        Assert.False(older.Library.IsInRoom);
    }

    [Fact]
    public void Among_many_players_two_searches_share_a_room_only_when_each_passes_the_others_filter()
    {
        using var rooms = new RoomFixture("""{"lobby": {"fewPlayers": 0}}""");
        var (ann, bob) = (rooms.Connect(), rooms.Connect(player => player.Matches.Trophies = 50));

        ann.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        // Ann has no trophies and so fails Bob's range of 40 to 300, although he passes her
        // filter. One side is not enough for two searches to meet.
        bob.Library.JoinRandomRoom("C0 = 1 AND C1 BETWEEN 40 AND 300");
        rooms.Run(1);
        Assert.Equal(0, rooms.RoomCount);

        // With a room of Bob's own only the searcher's filter matters, and Ann's waiting search
        // takes it.
        bob.Create(PluginName.StandardMatch, secondsBeforeBot: 5);
        rooms.Run();
        Assert.Equal(["connected", "joined", "UsersJoined"], ann.Heard);
    }

    [Fact]
    public void Filters_of_another_form_and_plugins_that_are_not_for_the_player_are_refused()
    {
        using var rooms = new RoomFixture();
        var ann = rooms.Connect(player => player.Matches.CampaignStage = 1003);
        // Most of these are near misses of the one accepted form: small letters, a line break at
        // the end, a further condition, a number too large for 32 bits. Each must be answered with
        // a refusal and not be left waiting.
        string[] filters =
        [
            "", "C0 = 1", "c0 = 1 and c1 between 0 and 9", "C0 = 1 AND C1 BETWEEN 0 AND 9\n", "C0 = 1 AND C1 BETWEEN 0 AND 9 OR 1 = 1",
            "C0 = 1 AND C1 BETWEEN 0 AND 99999999999", "C0 = 1 AND C1 BETWEEN 0 AND 9; DROP TABLE players",
        ];
        // The player's stage is 1003, so 1004 is still closed to her. The sign in "+1001" must be
        // refused even though it would parse as a number.
        string[] plugins = ["", "Chess", "FtueMatch", "TrainingMatch", "CampaignMatch", "CampaignMatch_1004", "CampaignMatch_1000", "CampaignMatch_+1001"];
        ann.Forget();

        Array.ForEach(filters, ann.Library.JoinRandomRoom);
        Array.ForEach(plugins, plugin => ann.Create(plugin));
        rooms.Run();

        Assert.Equal([.. filters.Select(_ => "random join failed InvalidFilter"), .. plugins.Select(_ => "join failed PluginRefused")], ann.Heard);
        Assert.Equal(0, rooms.RoomCount);
    }

    [Fact]
    public void A_player_in_a_room_can_neither_join_nor_create_another()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();

        ann.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        ann.Create(PluginName.StandardMatch);
        rooms.Run();

        Assert.Equal(["random join failed AlreadyInRoom", "join failed AlreadyInRoom"], ann.Heard);
        // The refused requests must leave the running match as it was: the turn still passes to
        // Bob, and there is still one room.
        rooms.EndTurn(ann);
        Assert.Equal((1, 1), (bob.Turn, rooms.RoomCount));
    }

    [Fact]
    public void A_new_search_gives_up_the_accounts_old_match_which_is_settled_without_a_push_to_it()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        using var annsPushes = new PushListener(ann.Login, rooms.Services);
        using var bobsPushes = new PushListener(bob.Login, rooms.Services);

        var annAgain = rooms.Add(ann.Login);
        // Connecting with the same login is enough to push out the first client and end its match;
        // the search comes only later.
        annAgain.Connect();
        rooms.Run();

        Assert.Equal(["lost 1043", "disconnected"], ann.Heard);
        Assert.Equal((bob.Id, EEndGameCondition.Disconnected), (bob.Outcome!.winner, bob.Outcome.winCondition));
        Assert.True(bobsPushes.NextResult().winner);
        // The loss is stored for Ann although no push tells her of it.
        Assert.False(ann.Login.ResultOf(bob.Library.Room!.Name)!.winner);

        // The first push that she gets is that of her next match.
        annAgain.Create(PluginName.StandardMatch);
        rooms.RunUntil(() => annAgain.Turn == 0);
        rooms.Kill(annAgain, PlayerId.Ai);
        // Had the old loss been pushed as well, it would come first here and its winner would be
        // false.
        Assert.True(annsPushes.NextResult().winner);
    }

    [Fact]
    public void A_fault_in_one_room_cancels_that_match_and_no_other()
    {
        using var rooms = new RoomFixture();
        List<string> log = [];
        rooms.Services.Failed = log.Add;
        var (ann, bob) = rooms.BeginMatch();
        // The hero id 99 is what makes this player's room fail while it is being set up.
        var broken = rooms.Connect(player => player.Presets[0].heroId = 99);

        broken.Create(PluginName.StandardMatch);
        rooms.RunUntil(() => broken.Step == EMatchmakingStep.Canceled);

        Assert.False(broken.Library.IsInRoom);
        // There must be a single entry for the fault, and it must not contain the player's login
        // token.
        Assert.DoesNotContain(broken.Login.Token, Assert.Single(log));
        // The other match has to play on, and the count of one shows that the failed room is gone.
        rooms.EndTurn(ann);
        Assert.Equal((1, 1), (bob.Turn, rooms.RoomCount));
    }
}
