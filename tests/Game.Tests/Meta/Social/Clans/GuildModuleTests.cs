/*
 * Checks how the guild module merges three sources that can overtake each other: its own
 * refreshes, pushes from the socket and answers to requests. The constructor founds the clan Owls
 * before each test, so every test starts with one board entry, the founding. Push injects events
 * by hand, while the proxy fails routes, answers them with fixed content or cuts the connection.
 * Tests then compare the module's state, and in places the visible board, with what the order of
 * arrival should leave.
 */
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Json;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Social.Clans;

/// <summary>Refreshes, and pushes in orders that real services bring only by chance.</summary>
public sealed class GuildModuleTests : IDisposable
{
    /// <summary>
    /// Only pushes mention this player; the services have no such member, so a refresh alone can
    /// never bring them into the clan.
    /// </summary>
    private const long Other = 77;

    /// <summary>
    /// The limit of 3 history events is small enough for a handful of pushes to overflow it.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu("""{"newUser": {"gold": 1500}, "clan": {"createMinLevel": 1, "maxHistoryEvents": 3}}""");
    private readonly IGuildModule clans;

    public GuildModuleTests()
    {
        clans = game.Clans();
        clans.CreateGuild(new GuildDto { name = "Owls", icon = 1, location = 1 });
        // CreateGuild is not awaited, so the fixture runs the game until the clan has arrived;
        // tests may then use CurrentGuild at once.
        game.RunUntil(() => clans.CurrentGuild is not null);
    }

    [Theory]
    [InlineData("GET /account/api/guild")]
    [InlineData("/guild/config")]
    [InlineData("/guild/events")]
    public void A_failed_refresh_keeps_the_clan_and_its_board_and_the_next_showing_tries_again(string route)
    {
        game.ExpectsErrors = true;
        game.Proxy.Answer(route, 500);
        game.Await(clans.RefreshGuild());
        // The one event is the founding entry from before the failure. RefreshNeeded stays true so
        // that the next showing knows to fetch again.
        Assert.Equal(("Owls", 1, true), (clans.CurrentGuild?.GuildName, clans.GuildEvents.Count, clans.RefreshNeeded));

        game.Proxy.Mend();
        game.OpenClans();
        Assert.False(clans.RefreshNeeded);
        // Single also guards against a repeat: the refetched founding entry must not be added
        // beside the one that was kept.
        Assert.Single(game.Texts, "Player1001 founded Owls.");
    }

    [Fact]
    public void An_open_board_whose_refresh_has_failed_tries_again_when_the_socket_opens()
    {
        game.OpenClans();
        game.ExpectsErrors = true;
        game.Proxy.Answer("/guild/events", 500);
        game.Await(clans.RefreshGuild());
        Assert.True(clans.RefreshNeeded);

        // The board is already open, so no new showing can start the refresh. Cutting and mending
        // makes the socket open again, and that has to do it.
        game.Proxy.Cut();
        game.Proxy.Mend();

        game.RunUntil(() => !clans.RefreshNeeded);
    }

    [Fact]
    public void A_push_during_a_refresh_is_handled_after_it_and_an_outdated_refresh_does_nothing()
    {
        List<string> heard = [];
        clans.OnGuildRefreshed.AddListener(() => heard.Add("refreshed"));
        clans.OnMemberJoined.AddListener(member => heard.Add(member.Username));
        clans.OnGuildJoined.AddListener(_ => heard.Add("joined"));

        // Left unawaited on purpose: the push and a second refresh must both come while this one
        // is under way.
        clans.RefreshGuild();
        game.Push(new MemberJoinedEventDto { userId = Other, name = "Wren" });
        game.Run();
        game.Await(clans.RefreshGuild());
        game.Run(0.2);

        // Two refreshes yield one "refreshed", since the second outdates the first. Wren comes
        // after it, because refreshed data that lacks her would otherwise wipe her out.
        Assert.Equal(["refreshed", "Wren"], heard);
        Assert.NotNull(clans.GetGuildMember(Other));
    }

    /// <summary>
    /// Less than 1000 apart is the same request: 5999 and 4001 both update the entry, which keeps
    /// time 5000 and takes the 3 received. At exactly 1000 apart they differ, and the newer wins:
    /// 6000 replaces the entry, while 4000 is ignored and leaves 5000 with 0 received.
    /// </summary>
    [Theory]
    [InlineData(999, 5000, 3)]
    [InlineData(-999, 5000, 3)]
    [InlineData(1000, 6000, 3)]
    [InlineData(-1000, 5000, 0)]
    public void A_card_request_is_named_by_its_time(int later, long time, int received)
    {
        game.Push(new CardRequestEventDto { userId = Other, timestamp = 5000, maxCards = 10 });
        game.Push(new CardRequestEventDto { userId = Other, timestamp = 5000 + later, maxCards = 10, quantityReceived = 3 });

        var request = Assert.Single(clans.GuildEvents.OfType<CardRequestEvent>());
        Assert.Equal((time, received), (request.Timestamp, request.QuantityReceived));
    }

    [Fact]
    public void A_copy_that_comes_while_another_is_given_away_counts_although_that_answer_is_older()
    {
        var (card, owned) = (Inventory.CardOwned[0].cardId, Inventory.CardOwned[0].count);
        var request = new CardRequestEventDto { userId = GameEngine.Module<IAccountModule>().UserId, cardId = card, timestamp = 5000, maxCards = 10 };
        game.Push(request);
        // The fixed answer states the count after the gift alone. With 5 owned it says 4, although
        // the copy received meanwhile brings the count back to 5.
        game.Proxy.Answer("/guild/give", 200, JSonConverter.ToJSon(new GiveCardResponse { cardId = card, inventoryQuantity = owned - 1 }));

        // The gift is not awaited yet, so the push below arrives while its answer is outstanding.
        // Were the older answer simply written over the count, one copy would be lost.
        var gift = clans.AnswerCardRequest(new CardRequestEvent(new CardRequestEventDto { userId = Other }, isCurrentUser: false));
        (request.quantityReceived, request.inventoryQuantity) = (1, owned);
        game.Push(request);
        game.Await(gift);
        game.Run(0.2);

        Assert.Equal(owned, Inventory.GetCard(card)?.count);
    }

    [Fact]
    public void The_board_keeps_the_newest_entries_each_once_and_no_request_of_one_who_has_left()
    {
        game.OpenClans();
        object[] pushes =
        [
            new MemberJoinedEventDto { userId = Other, name = "Wren" },
            new MemberRankUpdatedEventDto { userId = Other, rank = GuildRank.OFFICER },
            new CardRequestEventDto { userId = Other, timestamp = 5000, cardId = 9999, maxCards = 10 },
            new MemberQuitEventDto { userId = Other },
        ];
        foreach (var push in pushes)
        {
            // Each event is pushed twice in a row, as a repeated delivery would be, and may leave
            // only one entry.
            game.Push(push);
            game.Push(push);
        }

        game.Run();
        // The founding entry has given way to the limit of 3, and Wren's card request went when
        // she quit. The module lists oldest first, while the board below shows newest first.
        Assert.Equal(["Wren joined Owls.", "Wren is now an officer.", "Wren left Owls."], clans.GuildEvents.Select(static entry => entry.Message));
        Assert.Equal("Wren left Owls.|Wren is now an officer.|Wren joined Owls.", game.Board().EventList.Words());
    }

    public void Dispose() => game.Dispose();
}
