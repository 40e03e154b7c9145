/*
 * Checks the clan rules that turn on the calendar: the weekly objective and its chest, the wait
 * between requests for cards, the epic day and the daily limit on gifts. Each test starts services
 * of its own, brings in players through Person and moves time on with services.Pass. Settled
 * matches and stored changes set the scene; refusal codes, pushes and saved players show the
 * outcome. The awaited parts of a tuple run from left to right, so their order within an assertion
 * is the order of the requests.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests.Social;

/// <summary>What depends on the calendar. The services' clock starts on Wednesday, 6 March 2030, at noon.</summary>
public class ClanWeekTests
{
    private const int CommonCard = 2;
    private const int EpicCard = 6;
    private const int LegendaryCard = 32;

    /// <summary>
    /// A win brings 30 towards the objective of 80. Bob's win before his 24 hours are up adds
    /// nothing, his next makes 60, and the one after adds only the missing 20, hence Ann 30 and Bob
    /// 50. Cat joins a day later and is not yet entitled to a chest.
    /// </summary>
    [Fact]
    public async Task The_objective_is_reached_each_entitled_member_opens_one_chest_and_the_count_begins_anew()
    {
        await using var services = await TestServices.StartAsync("""{"clan": {"guildObjective": 80, "objectiveUnlockHours": 24}}""");
        var (ann, bob, cat) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"), await Person.JoinAsync(services, "Cat"));
        var clan = await ann.FoundAsync("Owls");
        await bob.JoinClanAsync(clan);
        await ann.PlayAsync(wins: true);
        await bob.PlayAsync(wins: true);
        await ann.PlayAsync(wins: false);
        Assert.Equal(("30: Ann 30, Bob 0", 30), (await CountAsync(), (await ann.ClanAsync()).avgRankingPoints));

        services.Pass(TimeSpan.FromHours(24));
        await cat.JoinClanAsync(clan);
        await bob.PlayAsync(wins: true);
        // Takes away what the win to 60 sent, so that the lists below hold only the pushes of the
        // win that reaches 80.
        await Task.WhenAll(ann.PushesAsync(), cat.PushesAsync());
        await bob.PlayAsync(wins: true);
        Assert.Equal("GuildLeaderboardUpdate GuildObjectiveUpdated GuildChestAdded", await ann.HeardAsync());
        Assert.Equal("GuildLeaderboardUpdate GuildObjectiveUpdated", await cat.HeardAsync());
        Assert.Equal("NO_GUILD_CHEST", await cat.TryAsync(WebServiceURL.GuildOpenChest));

        // One request that arrives twice gets the same contents, which count once.
        var gold = ann.Stored.Gold;
        // Both calls below carry this one id, which makes them the same request; it is cleared
        // before Ann asks for anything else.
        ann.Client.RequestId = Guid.NewGuid().ToString();
        var opened = await Task.WhenAll(OpenAsync(ann), OpenAsync(ann));
        Assert.Equal(JSonConverter.ToJSon(opened[0]), JSonConverter.ToJSon(opened[1]));
        Assert.Equal(("CLAN", gold + opened[0].softCurrency), (opened[0].chestSubtype, ann.Stored.Gold));
        ann.Client.RequestId = null;
        await ann.PlayAsync(wins: true);
        Assert.Equal(("80: Ann 30, Bob 50, Cat 0", "NO_GUILD_CHEST"), (await CountAsync(), await ann.TryAsync(WebServiceURL.GuildOpenChest)));

        var config = await ann.Client.SendAsync(WebServiceURL.GuildConfig);
        // The week ends on Monday the 11th at midnight UTC. Time then moves by exactly the
        // milliseconds that remain, so the first instant of the new week must already count from
        // zero.
        Assert.Equal(March(11), config.guildObjectiveDate);
        // Cat's older pushes must go first, or NextPushAsync would return one of them instead of
        // the reset.
        await cat.PushesAsync();
        services.Pass(TimeSpan.FromMilliseconds(config.guildObjectiveDate - config.now));
        Assert.Equal("0: Ann 0, Bob 0, Cat 0", await CountAsync());
        Assert.Equal(0, Assert.IsType<GuildObjectiveUpdatedDto>(await cat.NextPushAsync()).trophies);
        await cat.PlayAsync(wins: true);
        Assert.Equal("30: Ann 0, Bob 0, Cat 30", await CountAsync());

        // Bob has not opened last week's chest; it outlasts the reset, and opening it clears the
        // mark.
        Assert.Equal("Bob", Assert.Single((await bob.ClanAsync()).members, member => member.guildChest).name);
        await OpenAsync(bob);
        Assert.False((await bob.Client.SendAsync(WebServiceURL.GuildChest)).guildChest);

        // The entries are sorted as text, so the order of the leaderboard itself plays no part in
        // the comparison.
        async Task<string> CountAsync()
        {
            var board = await ann.Client.SendAsync(WebServiceURL.GuildMemberLeaderboardFormat.Fill(clan, 1, 50));
            return $"{(await ann.ClanAsync()).trophies}: {string.Join(", ", board.data.Select(member => $"{member.name} {member.contribution}").Order())}";
        }

        static async Task<ChestItemsDto> OpenAsync(Person member) =>
            (await member.Client.SendAsync(WebServiceURL.GuildOpenChest)).items!;
    }

    [Fact]
    public async Task The_trophies_of_a_new_member_count_at_once()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        await bob.JoinClanAsync(await ann.FoundAsync("Owls"));

        await bob.PlayAsync(wins: true);

        Assert.Equal(30, (await ann.ClanAsync()).trophies);
    }

    [Fact]
    public async Task A_player_has_one_chest_a_week_from_however_many_clans()
    {
        // One win reaches an objective of 30, and founding costs nothing, so Ann can go through
        // three clans. The second chest is refused in the same week; seven days later it is
        // Wednesday the 13th, and the third is granted.
        await using var services = await TestServices.StartAsync("""{"clan": {"guildObjective": 30, "createCost": 0}}""");
        var ann = await Person.JoinAsync(services, "Ann");

        Assert.Equal("OK NO_GUILD_CHEST", $"{await WinInNewClanAsync("Owls")} {await WinInNewClanAsync("Foxes")}");
        services.Pass(TimeSpan.FromDays(7));
        Assert.Equal("OK", await WinInNewClanAsync("Wolves"));

        async Task<string> WinInNewClanAsync(string name)
        {
            await ann.FoundAsync(name);
            await ann.PlayAsync(wins: true);
            var opened = await ann.TryAsync(WebServiceURL.GuildOpenChest);
            Assert.Equal("OK", await ann.TryAsync(WebServiceURL.GuildDisband));
            return opened;
        }
    }

    [Fact]
    public async Task Cards_are_asked_for_by_rarity_and_day_and_the_last_copy_is_given_once()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob, cat) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"), await Person.JoinAsync(services, "Cat"));
        Assert.Equal("NOT_GUILD_MEMBER", await ann.AskAsync(CommonCard));
        var clan = await ann.FoundAsync("Owls");
        await bob.JoinClanAsync(clan);
        Assert.Equal("INVALID_GUILD", await bob.GiveAsync(cat));
        await cat.JoinClanAsync(clan);
        Assert.Equal(("INVALID_CARD", "TRADE_REQUEST_NOT_FOUND"), (await ann.AskAsync(EpicCard), await bob.GiveAsync(ann)));
        // Without a copy of her own Ann got INVALID_CARD; now that she has one of each, rarity and
        // day decide.
        await ann.ChangeAsync(player => Array.ForEach([EpicCard, LegendaryCard], card => player.AddCard(card, 1)));
        Assert.Equal(("INVALID_CARD_RARITY", "NOT_EPIC_DAY", 0), (await ann.AskAsync(LegendaryCard), await ann.AskAsync(EpicCard), await WaitAsync()));

        Assert.Equal(("OK", "TRADE_REQUEST_TIMEOUT", 8), (await ann.AskAsync(CommonCard), await ann.AskAsync(CommonCard), await WaitAsync()));
        Assert.Equal(("SAME_USER", "OK", "NOT_ENOUGH_CARDS"), (await ann.GiveAsync(ann), await bob.GiveAsync(ann), await bob.GiveAsync(ann)));

        // Wednesday noon plus four days is Sunday noon, within the epic day and past the 8 hours
        // of waiting.
        services.Pass(TimeSpan.FromDays(4));
        var config = await ann.Client.SendAsync(WebServiceURL.GuildConfig);
        Assert.Equal((March(10), March(11)), (config.epicDayStart, config.epicDayEnd));
        Assert.Equal(("OK", "NO_CARD_FOUND"), (await ann.AskAsync(EpicCard), await bob.GiveAsync(ann)));
        await Task.WhenAll(new[] { bob, cat }.Select(giver => giver.ChangeAsync(player => player.AddCard(EpicCard, 1))));

        // Either gift may win, so the answers are sorted and the givers are counted together. Ann
        // goes from 1 copy to 2, one copy is left between the givers, and their 1500 gold each has
        // grown by 5 and 250 for one common and one epic gift.
        Assert.Equal(["MAX_CARDS_RECEIVED", "OK"], (await Task.WhenAll(bob.GiveAsync(ann), cat.GiveAsync(ann))).Order());
        Assert.Equal((2, 1), (ann.Stored.Card(EpicCard)!.count, bob.Stored.Card(EpicCard)!.count + cat.Stored.Card(EpicCard)!.count));
        Assert.Equal(3000 + 5 + 250, bob.Stored.Gold + cat.Stored.Gold);

        async Task<long> WaitAsync()
        {
            var timeout = await ann.Client.SendAsync(WebServiceURL.GuildTradeTimeout);
            // Zero stands for no wait. The division drops fractions, so 7 hours and 59 minutes
            // would read as 7.
            return timeout.tradeTimeout == 0 ? 0 : (timeout.tradeTimeout - timeout.now) / TimeSpan.MillisecondsPerHour;
        }
    }

    [Fact]
    public async Task A_day_has_so_many_gifts_and_one_of_them_can_bring_a_level()
    {
        await using var services = await TestServices.StartAsync("""{"clan": {"giftsPerDay": 1, "giftsPerTier": 1}}""");
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        await bob.JoinClanAsync(await ann.FoundAsync("Owls"));
        // JoinAsync left Bob at level 3. Two gifts take him from 74 experience to level 4 with 1,
        // and nine cards are enough for the day's limit to be what stops the third.
        await bob.ChangeAsync(player => (player.Experience, player.Card(CommonCard)!.count) = (74, 9));
        await ann.AskAsync(CommonCard);

        Assert.Equal(("OK", "OK", "MAX_CARDS_GIVEN"), (await bob.GiveAsync(ann), await bob.GiveAsync(ann), await bob.GiveAsync(ann)));
        Assert.Equal((4, 1, 1), (bob.Stored.Level, bob.Stored.Experience, bob.Stored.Orbs));
        // Noon plus 12 hours is midnight, when the gifts are counted anew; Ann's request is still
        // open.
        services.Pass(TimeSpan.FromHours(12));
        Assert.Equal("OK", await bob.GiveAsync(ann));
    }

    private static long March(int day) => new DateTimeOffset(2030, 3, day, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
}
