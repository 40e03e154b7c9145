/*
 * Checks clans from founding to disbanding through the web routes: who may do what, which code a
 * refusal carries, and which events reach whom. Person wraps a joined player: its actions return
 * OK or an error code as text, and HeardAsync gives the kinds of events pushed since it was last
 * asked. State builds up within a test, so the order of steps matters, while between tests nothing
 * is shared, as each starts a server of its own. Bans that end after minutes are waited out with
 * Pass.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Tests.Storage;
using static Fennow.Protocol.Backend.Social.GuildRank;

namespace Fennow.Server.Tests.Social;

public class ClanTests
{
    private const int CommonCard = 2;

    [Fact]
    public async Task Two_players_live_through_a_clan_and_both_hear_of_every_step()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann", trophies: 100), await Person.JoinAsync(services, "Bob", trophies: 51));
        // A player without a clan gets an answer without content, which TryAsync reports by its
        // status.
        Assert.Equal("204", await ann.TryAsync(WebServiceURL.GuildFull));

        var clan = await ann.FoundAsync(" Night Owls ", GuildType.PRIVATE);
        Assert.Equal(1300, ann.Stored.Gold);
        // To a private clan OK means that the application was taken, not that Bob is in; Ann hears
        // of it and he hears nothing yet.
        await StepAsync(bob.JoinClanAsync(clan), "JoinRequestReceived", "");
        Assert.Equal("Bob", Assert.Single((await ann.ClanAsync()).users).name);
        await StepAsync(ann.AnswerAsync(bob, accepted: true), "MemberJoined GuildLeaderboardUpdate");
        var seen = await bob.ClanAsync();
        // The name has lost its outer spaces. The average of 100 and 51 is 75.5 and is rounded up
        // to 76, and the members stand in the order of their points.
        Assert.Equal(("Night Owls", 76, 1, "Ann Bob"), (seen.name, seen.avgRankingPoints, seen.ranking, string.Join(' ', seen.members.Select(m => m.name))));
        var profile = await ann.Client.SendAsync(WebServiceURL.GetAccountStatsFormat.Fill(bob.Id));
        Assert.Equal(("Night Owls", 5), (profile.guildName, profile.guildIcon));

        Assert.Equal("OK", await bob.AskAsync(CommonCard));
        var gift = await ann.Client.SendAsync(WebServiceURL.GuildGiveFormat.Fill(bob.Id, 1));
        // Ann gives away her last copy and is paid 5 gold, from 1300 to 1305, and 1 experience;
        // Bob's copies grow from 1 to 2.
        Assert.Equal((0, 1305, 1, 2), (gift.inventoryQuantity, gift.inventorySoftCurrency, gift.progressionXp, bob.Stored.Card(CommonCard)!.count));
        var requests = (await bob.PushesAsync()).Cast<CardRequestEventDto>().ToList();
        // The first push tells of the request as Bob made it, the second of the same request after
        // the gift; the equal timestamps below tie the two together.
        Assert.Equal([(0, 10, 1), (1, 10, 2)], requests.Select(request => (request.quantityReceived, request.maxCards, request.inventoryQuantity)));
        Assert.Equal(requests[0].timestamp, requests[1].timestamp);
        // Ann has heard two events, but the history holds one: a gift updates the stored request
        // instead of adding another.
        Assert.Equal(("CardRequest CardRequest", "CardRequest", 1), (await ann.HeardAsync(), await HistoryAsync(WebServiceURL.GuildTradeHistory), (await ann.ClanAsync()).donation));

        // 32 and 8 are the highest icon and location that are accepted; the charters of the next
        // test are refused for 33 and 9.
        await StepAsync(ann.TryAsync(WebServiceURL.GuildUpdate.With(new UpdateGuildCriteriaRequest { icon = 32, location = 8 })), "GuildUpdated");
        await StepAsync(ann.RankAsync(bob, OFFICER), "MemberRankUpdated");
        // The one who is put out hears of it himself but no longer gets the update of the
        // leaderboard, which goes to those who remain.
        await StepAsync(ann.KickAsync(bob), "MemberKicked GuildLeaderboardUpdate", "MemberKicked");
        // A kick bars the way back for a while and takes Bob's card request out of the trade
        // history.
        Assert.Equal(("KICKED", ""), (await bob.JoinClanAsync(clan), await HistoryAsync(WebServiceURL.GuildTradeHistory)));

        services.Pass(TimeSpan.FromMinutes(10));
        // After ten minutes the ban is over. Bob is in at once, with no application for Ann to
        // answer; the update above did not repeat PRIVATE.
        await StepAsync(bob.JoinClanAsync(clan), "MemberJoined GuildLeaderboardUpdate");
        await StepAsync(bob.TryAsync(WebServiceURL.GuildQuit.With(new QuitGuildRequest())), "MemberQuit GuildLeaderboardUpdate", "");
        // Unlike a kick, leaving of one's own will brings no waiting time.
        await StepAsync(bob.JoinClanAsync(clan), "MemberJoined GuildLeaderboardUpdate");
        // Updates of the clan, applications and card requests are pushed but do not appear in this
        // history.
        Assert.Equal(
            "GuildCreated MemberJoined MemberRankUpdated MemberKicked MemberJoined MemberQuit MemberJoined", await HistoryAsync(WebServiceURL.GuildHistory));

        await StepAsync(ann.TryAsync(WebServiceURL.GuildDisband), "GuildDeleted");
        Assert.Equal(("204", "GUILD_NOT_FOUND"), (await bob.TryAsync(WebServiceURL.GuildFull), await bob.JoinClanAsync(clan)));
        // The name is free again once its clan is gone, but the new clan gets another id.
        Assert.NotEqual(clan, await bob.FoundAsync("Night Owls"));

        // The tuple is evaluated from left to right, so the step is finished before anybody's
        // events are read. Reading empties what was heard, so an event left unchecked would turn
        // up in the next step. Without bobHears, both must hear the same.
        async Task StepAsync(Task<string> step, string annHears, string? bobHears = null) =>
            Assert.Equal(("OK", annHears, bobHears ?? annHears), (await step, await ann.HeardAsync(), await bob.HeardAsync()));

        async Task<string> HistoryAsync(Route<GetGuildEventsHistoryResponse> route) =>
            Person.Kinds((await ann.Client.SendAsync(route)).events.Select(entry => entry.payload));
    }

    [Fact]
    public async Task A_clan_is_founded_only_with_a_sound_charter_by_somebody_who_can_pay()
    {
        // With a single tier that ends at 3000 trophies, a minimum of 3001 is more than a player's
        // tier can ask for.
        await using var services = await TestServices.StartAsync("""{"tiers": [{"tier": 1, "maxTrophy": 3000}]}""");
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        // Takes the name that the charter with oWLS then collides with, as case makes no
        // difference.
        await ann.FoundAsync("Owls");
        (Action<CreateGuildRequest> Spoil, string Code)[] charters =
        [
            (c => c.name = " ab ", "INVALID_GUILD_NAME"),
            (c => c.name = new string('x', 21), "INVALID_GUILD_NAME"),
            (c => c.name = "Holy SHIT", "INVALID_GUILD_NAME"),
            (c => c.name = "Ow\u200Bls", "INVALID_GUILD_NAME"),
            (c => c.name = "oWLS", "GUILD_NAME_ALREADY_TAKEN"),
            (c => c.location = 9, "INVALID_GUILD_LOCATION"),
            (c => c.description = new string('x', 201), "INVALID_VALUE"),
            (c => c.description = "merde!", "INVALID_VALUE"),
            (c => c.description = "a\u0007", "INVALID_VALUE"),
            (c => c.icon = 0, "INVALID_VALUE"),
            (c => c.icon = 33, "INVALID_VALUE"),
            (c => c.type = (GuildType)2, "INVALID_VALUE"),
            (c => c.minimumRankingPoint = -1, "INVALID_VALUE"),
            (c => c.minimumRankingPoint = 3001, "INVALID_VALUE"),
        ];

        // Each charter is sound but for the one field spoiled, and Bob has no clan yet, so the
        // code speaks of that field. Spaces around a name do not count towards its length: " ab "
        // has two letters and is too short, while 21 letters are too many.
        foreach (var (spoil, code) in charters)
        {
            var charter = Person.Charter("Larks");
            spoil(charter);
            Assert.Equal(code, await bob.TryAsync(WebServiceURL.GuildCreate.With(charter)));
        }

        Assert.Equal("ALREADY_GUILD_MEMBER", await FoundAsync(ann));
        await bob.ChangeAsync(player => player.Gold = 199);
        Assert.Equal("NOT_ENOUGH_MONEY", await FoundAsync(bob));
        // Bob still has only 199 gold, so the changed code shows that the level is judged before
        // the money.
        await bob.ChangeAsync(player => player.Level = 1);
        Assert.Equal("LEVEL_TOO_LOW", await FoundAsync(bob));

        static Task<string> FoundAsync(Person founder) => founder.TryAsync(WebServiceURL.GuildCreate.With(Person.Charter("Larks")));
    }

    [Fact]
    public async Task Each_rank_may_do_only_what_is_its_own()
    {
        // With room for one officer, the place is taken by Officer, and so even the master is
        // denied when he tries to promote Member.
        await using var services = await TestServices.StartAsync("""{"clan": {"maxOfficer": 1}}""");
        var (master, officer) = (await Person.JoinAsync(services, "Master"), await Person.JoinAsync(services, "Officer"));
        var (member, stranger) = (await Person.JoinAsync(services, "Member"), await Person.JoinAsync(services, "Stranger"));
        var clan = await master.FoundAsync("Owls");
        await officer.JoinClanAsync(clan);
        await member.JoinClanAsync(clan);
        await master.RankAsync(officer, OFFICER);
        // Without a clan of his own Stranger gets this code; once he has founded Larks, the same
        // attempt in the list below fails because he is from another guild.
        Assert.Equal("NOT_GUILD_MEMBER", await stranger.KickAsync(member));
        await stranger.FoundAsync("Larks");

        (Func<Task<string>> Step, string Code)[] steps =
        [
            (() => officer.TryAsync(WebServiceURL.GuildDisband), "PERMISSION_DENIED"),
            (() => officer.TryAsync(WebServiceURL.GuildUpdate.With(new UpdateGuildCriteriaRequest { icon = 1, location = 1 })), "PERMISSION_DENIED"),
            (() => officer.RankAsync(member, OFFICER), "PERMISSION_DENIED"),
            (() => master.RankAsync(member, OFFICER), "PERMISSION_DENIED"),
            (() => master.RankAsync(member, MASTER), "PERMISSION_DENIED"),
            (() => master.RankAsync(member, MEMBER), "RANK_NOT_HIGHER"),
            (() => master.RankAsync(master, MEMBER), "CANNOT_PROMOTE_YOURSELF"),
            (() => master.RankAsync(stranger, MEMBER), "CANNOT_PROMOTE_MEMBER_FROM_ANOTHER_GUILD"),
            (() => member.KickAsync(officer), "PERMISSION_DENIED"),
            (() => officer.KickAsync(master), "RANK_HIGHER_THAN_YOURS"),
            (() => officer.KickAsync(officer), "CANNOT_KICK_OUT_YOURSELF"),
            (() => stranger.KickAsync(member), "CANNOT_KICK_MEMBER_FROM_ANOTHER_GUILD"),
            (() => member.AnswerAsync(stranger, accepted: true), "PERMISSION_DENIED"),
            (() => officer.AnswerAsync(stranger, accepted: true), "GUILD_JOIN_REQUEST_NOT_FOUND"),
            (() => master.TryAsync(WebServiceURL.GuildQuit.With(new QuitGuildRequest())), "GUILD_MASTER_CANNOT_QUIT"),
            (() => stranger.JoinClanAsync(clan), "ALREADY_GUILD_MEMBER"),
            (() => officer.KickAsync(member), "OK"),
        ];
        // The steps run in order on one clan, and those before the last must be refused without
        // changing it. The last kick succeeds because Member is still in the clan with his old
        // rank and Officer with his.
        foreach (var (step, code) in steps)
        {
            Assert.Equal(code, await step());
        }
    }

    [Fact]
    public async Task Applications_reach_the_leaders_and_end_with_a_refusal_another_clan_or_the_clan_itself()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        var (cat, dan) = (await Person.JoinAsync(services, "Cat"), await Person.JoinAsync(services, "Dan"));
        var owls = await ann.FoundAsync("Owls", GuildType.PRIVATE);
        await bob.JoinClanAsync(owls);
        await ann.AnswerAsync(bob, accepted: true);
        // A second application while the first is open is refused and does not replace it.
        Assert.Equal(("OK", "ALREADY_WAITING_APPROVAL"), (await cat.JoinClanAsync(owls), await cat.JoinClanAsync(owls)));
        // Bob is a plain member here, so the open application is not shown to him.
        Assert.Empty((await bob.ClanAsync()).users);

        await ann.RankAsync(bob, OFFICER);
        await bob.AnswerAsync(cat, accepted: false);
        // Cat applied before Bob became an officer, yet Bob hears of it right after his promotion:
        // a new officer is told of the applications that are still open.
        Assert.Equal(("MemberJoined MemberRankUpdated JoinRequestReceived MemberRefused", "MemberRefused"), (await bob.HeardAsync(), await cat.HeardAsync()));
        Assert.Equal(("REFUSED", "REFUSED"), (await cat.JoinClanAsync(owls), await StatusAsync(cat)));
        services.Pass(TimeSpan.FromMinutes(4));
        // A refusal bars Cat for ten minutes; after four of them six are left, told in seconds as
        // 360.
        Assert.Equal(6 * 60, Assert.Single((await cat.Client.SendAsync(WebServiceURL.GuildStatus)).guildStatus).remainingTime);
        services.Pass(TimeSpan.FromMinutes(6));
        // The first status is read before the new application and the last one after it, since a
        // tuple is evaluated from left to right.
        Assert.Equal(("", "OK", "WAITING_APPROVAL"), (await StatusAsync(cat), await cat.JoinClanAsync(owls), await StatusAsync(cat)));

        var larks = await cat.FoundAsync("Larks", minimum: 1);
        // Founding a clan withdraws Cat's application elsewhere, which the leaders of Owls hear as
        // a refusal. JoinRequestReceived is from the application she made just before.
        Assert.Equal(("JoinRequestReceived MemberRefused", ""), (await bob.HeardAsync(), await StatusAsync(cat)));
        // Dan has no points, so a minimum of 1 is enough to keep him out.
        Assert.Equal(("NOT_ENOUGH_RANKING_POINTS", "OK"), (await dan.JoinClanAsync(larks), await dan.JoinClanAsync(owls)));
        await ann.TryAsync(WebServiceURL.GuildDisband);
        // Disbanding answers the applications still open, so Dan hears a refusal and is left
        // without a waiting entry or a ban.
        Assert.Equal(("MemberRefused", ""), (await dan.HeardAsync(), await StatusAsync(dan)));

        static async Task<string> StatusAsync(Person person) =>
            string.Join(' ', (await person.Client.SendAsync(WebServiceURL.GuildStatus)).guildStatus.Select(entry => entry.status));
    }

    [Fact]
    public async Task Searches_and_leaderboards_list_what_fits_in_their_order()
    {
        // Two members fill a clan, so Helper's joining makes Full complete, with an average of 450
        // from 0 and 900. That puts it third, between Larks with 500 and Low Owls with 100.
        await using var services = await TestServices.StartAsync("""{"clan": {"maxMembers": 2}}""");
        var (seeker, helper) = (await Person.JoinAsync(services, "Seeker", 450), await Person.JoinAsync(services, "Helper", 900));
        await (await Person.JoinAsync(services, "Ann", 100)).FoundAsync("Low Owls");
        await (await Person.JoinAsync(services, "Bob", 500)).FoundAsync("Larks", GuildType.PRIVATE, location: 2);
        await (await Person.JoinAsync(services, "Cat", 900)).FoundAsync("High Owls", minimum: 800);
        var full = await (await Person.JoinAsync(services, "Dan", 0)).FoundAsync("Full");
        await helper.JoinClanAsync(full);

        Assert.Equal("1 High Owls, 2 Larks, 3 Full, 4 Low Owls", await FindAsync(_ => { }));
        // Part of a name is enough, in any case. The number stays the place among all clans, so
        // Low Owls is 4 here and not 2.
        Assert.Equal("1 High Owls, 4 Low Owls", await FindAsync(s => s.name = "oWL"));
        // The percent sign is taken as a plain character and not as a wildcard, so it matches none
        // of these names.
        Assert.Equal("", await FindAsync(s => s.name = "%"));
        Assert.Equal("2 Larks", await FindAsync(s => s.guildType = "PRIVATE"));
        Assert.Equal("2 Larks", await FindAsync(s => s.location = 2));
        // High Owls and Larks reach 500 points on average, and firstResult counts from 0, so 1
        // skips High Owls.
        Assert.Equal("2 Larks", await FindAsync(s => (s.avgRankingPoints, s.firstResult) = (500, 1)));
        // Suggestions are clans that Seeker could enter with his 450 points: High Owls asks for
        // 800 and Full has no place left. A private clan may be among them.
        Assert.Equal("2 Larks, 4 Low Owls", await FindAsync(s => s.suggestion = true));
        Assert.Equal("INVALID_MAX_RESULTS", await seeker.TryAsync(WebServiceURL.GuildSearch.With(new SearchGuildRequest { maxResults = 101 })));

        // Pages count from 1, unlike firstResult above: page 2 with two entries holds places 3 and
        // 4, and total still counts all clans. Page 0 is refused below.
        var page = await seeker.Client.SendAsync(WebServiceURL.GuildLeaderboardFormat.Fill(2, 2));
        Assert.Equal((4, "3 Full, 4 Low Owls", 2), (page.total, Names(page.data), page.data[0].members.Count));
        var members = await seeker.Client.SendAsync(WebServiceURL.GuildMemberLeaderboardFormat.Fill(full, 1, 50));
        // Points decide the order, not rank or time of joining: Helper with 900 comes before Dan,
        // who founded the clan.
        Assert.Equal(["Helper", "Dan"], members.data.Select(member => member.name));
        Assert.Equal("INVALID_GUILD_LEADERBOARD_PAGE", await seeker.TryAsync(WebServiceURL.GuildLeaderboardFormat.Fill(0, 50)));

        async Task<string> FindAsync(Action<SearchGuildRequest> narrow)
        {
            // A location of -1 stands for anywhere; without it the search would be narrowed to the
            // default location.
            var search = new SearchGuildRequest { location = -1, maxResults = 50 };
            narrow(search);
            return Names((await seeker.Client.SendAsync(WebServiceURL.GuildSearch.With(search))).searchResults);
        }

        static string Names(List<GuildDto> clans) => string.Join(", ", clans.Select(clan => $"{clan.ranking} {clan.name}"));
    }

    [Fact]
    public async Task Of_two_who_ask_for_the_last_place_at_once_one_gets_it()
    {
        await using var services = await TestServices.StartAsync("""{"clan": {"maxMembers": 2}}""");
        var (ann, bob, cat) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"), await Person.JoinAsync(services, "Cat"));
        var clan = await ann.FoundAsync("Owls");

        // Both requests run at once and either may win, so the answers are sorted before they are
        // compared.
        Assert.Equal(["GUILD_FULL", "OK"], (await Task.WhenAll(bob.JoinClanAsync(clan), cat.JoinClanAsync(clan))).Order());
        Assert.Equal(2, (await ann.ClanAsync()).members.Count);
    }

    [Fact]
    public async Task A_player_from_before_clans_is_found_by_name_and_joins_one()
    {
        // Writes 80 trophies into the stored players before the server reads them, so that Mira
        // comes from old data but has points to show.
        await using var services = await OldDatabase.StartAsync("UPDATE players SET document = json_set(document, '$.Matches.Trophies', 80)");
        var (ann, mira) = (await Person.JoinAsync(services, "Ann"), new TestClient(services.Root) { Token = OldDatabase.Token });

        // The name is typed in lower case and still finds Mira, so players from the old database
        // can be looked up by name regardless of case.
        Assert.Equal("OK", await ann.TryAsync(WebServiceURL.AddFriend.With(new AddFriendRequest { userName = "mira" })));
        // The inner await comes first: Ann founds the clan, and the id it returns goes into Mira's
        // request.
        await mira.SendAsync(WebServiceURL.GuildJoin.With(new JoinGuildRequest { guildId = await ann.FoundAsync("Owls") }));

        // Mira's points from the old document count at once, which places her before the founder.
        Assert.Equal([("Mira", 80), ("Ann", 0)], (await ann.ClanAsync()).members.Select(member => (member.name, member.rankingPoints)));
    }
}
