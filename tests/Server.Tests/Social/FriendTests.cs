/*
 * Follows friend requests through their states as both players see them, and checks who can be
 * found by name and how many requests or applications may wait. Tests act through AskAsync and
 * SetAsync, which return "OK" or a refusal code, then compare the pushes from HeardAsync and the
 * lists from ListsAsync. HeardAsync empties the pushes it reads, so each call reports only what
 * came since the one before.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Social;
using static Fennow.Protocol.Backend.Social.FriendStatus;

namespace Fennow.Server.Tests.Social;

public class FriendTests
{
    [Fact]
    public async Task A_request_is_refused_made_again_accepted_ended_and_crossed()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        await ann.FoundAsync("Owls");

        // Names are matched whatever their case. The icon 5 expected below comes from
        // Person.Charter.
        Assert.Equal("OK", await AskAsync(ann, "bOB"));
        var asked = Assert.IsType<FriendDto>(Assert.Single(await bob.PushesAsync()));
        Assert.Equal((ann.Id, "Ann", PENDING, "Owls", 5), (asked.userId, asked.targetName, asked.status, asked.guildName, asked.guildIcon));
        Assert.Equal(("| Bob AWAITING", "| Ann PENDING"), (await ListsAsync(ann), await ListsAsync(bob)));
        Assert.Equal(("ALREADY_SENT", "IMPOSSIBLE_RELATION_STATE"), (await AskAsync(ann, "Bob"), await SetAsync(ann, bob, ACCEPTED)));

        Assert.Equal(("OK", "REFUSED", "|"), (await SetAsync(bob, ann, REFUSED), await HeardAsync(ann), await ListsAsync(ann)));
        // The refused request has left the lists but still blocks a new one; ten minutes later Ann
        // may ask again.
        Assert.Equal("ALREADY_SENT", await AskAsync(ann, "Bob"));
        services.Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(("OK", "OK", "ACCEPTED"), (await AskAsync(ann, "Bob"), await SetAsync(bob, ann, ACCEPTED), await HeardAsync(ann)));
        Assert.Equal(("Bob ACCEPTED |", "ALREADY_FRIEND"), (await ListsAsync(ann), await AskAsync(bob, "Ann")));
        // REFUSED also ends a friendship. Bob hears PENDING from Ann's second request and then
        // REFUSED; saying it once more is accepted but sends him nothing, as his next pushes below
        // are just "ACCEPTED".
        Assert.Equal(("OK", "PENDING REFUSED", "|"), (await SetAsync(ann, bob, REFUSED), await HeardAsync(bob), await ListsAsync(bob)));
        Assert.Equal("OK", await SetAsync(ann, bob, REFUSED));

        await AskAsync(bob, "Ann");
        // Bob's request is already waiting, so Ann's own request makes them friends at once
        // instead of adding a second one. The guild name is null because Bob has no clan.
        var crossed = await ann.Client.SendAsync(WebServiceURL.AddFriend.With(new AddFriendRequest { targetUserId = bob.Id }));
        Assert.Equal((ACCEPTED, null, "ACCEPTED", "Ann ACCEPTED |"), (crossed.status, crossed.guildName, await HeardAsync(bob), await ListsAsync(bob)));
    }

    [Fact]
    public async Task Only_somebody_else_who_goes_by_that_name_can_be_asked()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob, nameless) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"), await services.JoinAsync());

        Assert.Equal(("INVALID_USER", "USER_NOT_FOUND", "USER_NOT_FOUND"), (await AskAsync(ann, "ann"), await AskAsync(ann, ""), await AskAsync(ann, "Bo")));
        // A player without a name goes by "Player" and his id, again in either case. Bob has
        // chosen a name, so that form no longer finds him.
        Assert.Equal(("USER_NOT_FOUND", "OK"), (await AskAsync(ann, $"Player{bob.Id}"), await AskAsync(ann, $"player{nameless.Id}")));
        Assert.Equal(("RELATION_NOT_FOUND", "INVALID_RELATION_STATUS"), (await SetAsync(ann, bob, ACCEPTED), await SetAsync(ann, bob, PENDING)));
    }

    [Fact]
    public async Task No_more_than_fifty_wait_for_one_player_or_clan()
    {
        await using var services = await TestServices.StartAsync();
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        var clan = await bob.FoundAsync("Owls", GuildType.PRIVATE);
        await services.Services.Database.ChangeAsync<object>(state =>
        {
            // From 2001 to 2050 are exactly fifty rows of each kind, written directly so that
            // fifty players need not join. The clan is private, so those who want to join wait as
            // applications.
            for (var id = 2001; id <= 2050; id++)
            {
                state.Execute("INSERT INTO profiles (player, name, trophies) VALUES ($0, 'Cat', 0)", id);
                state.Execute("INSERT INTO friends VALUES ($0, $1, $2)", bob.Id, id, (int)PENDING);
                state.Execute("INSERT INTO applications VALUES ($0, $1, $2, $3)", id, clan, (int)GuildUserStatus.WAITING_APPROVAL, long.MaxValue);
            }

            return default;
        });

        Assert.Equal(("IMPOSSIBLE_RELATION_STATE", "GUILD_FULL"), (await AskAsync(ann, "Bob"), await ann.JoinClanAsync(clan)));
        // Refusing one request frees one place, which Ann's request then takes.
        Assert.Equal(("OK", "OK"), (await SetAsync(bob, 2001, REFUSED), await AskAsync(ann, "Bob")));
    }

    [Fact]
    public async Task Strangers_who_have_never_played_take_half_of_the_places_and_leave_the_others_to_friends()
    {
        await using var services = await TestServices.StartAsync("""{"clan": {"maxMembers": 4}}""");
        var (ann, bob) = (await Person.JoinAsync(services, "Ann"), await Person.JoinAsync(services, "Bob"));
        var clan = await bob.FoundAsync("Owls");
        List<string> asked = [], joined = [];
        for (var i = 0; i < 27; i++)
        {
            // Made without Person.JoinAsync, so the stranger stays a newcomer. He has no socket
            // for pushes, and the methods that read them must not be called on him.
            var stranger = new Person(services, await services.JoinAsync(), null!);
            asked.Add(await AskAsync(stranger, "Bob"));
            joined.Add(await stranger.JoinClanAsync(clan));
        }

        // Half of the 50 requests is 25, and half of the 4 clan places is 2. With Bob that makes
        // three members, so Ann still finds a place in the clan and among the requests.
        Assert.Equal((25, 2), (asked.Count("OK".Equals), joined.Count("OK".Equals)));
        Assert.Equal(("OK", "OK"), (await AskAsync(ann, "Bob"), await ann.JoinClanAsync(clan)));
    }

    private static Task<string> AskAsync(Person person, string name) =>
        person.TryAsync(WebServiceURL.AddFriend.With(new AddFriendRequest { userName = name }));

    private static Task<string> SetAsync(Person person, Person other, FriendStatus status) => SetAsync(person, other.Id, status);

    /// <summary>
    /// Takes a bare id, so that players who exist only as rows, such as 2001, can be answered too.
    /// </summary>
    private static Task<string> SetAsync(Person person, int other, FriendStatus status) =>
        person.TryAsync(WebServiceURL.UpdateFriend.With(new UpdateFriendRelationRequest { targetUserId = other, newStatus = status }));

    /// <summary>
    /// The cast makes a test fail if a push of any other kind has arrived.
    /// </summary>
    private static async Task<string> HeardAsync(Person person) =>
        string.Join(' ', (await person.PushesAsync()).Cast<FriendDto>().Select(other => other.status));

    /// <summary>The friends, a bar, and the requests.</summary>
    private static async Task<string> ListsAsync(Person person)
    {
        // Trimming leaves a lone bar when both lists are empty, and "Bob ACCEPTED |" when there is
        // a friend but no request.
        return $"{await ListAsync(WebServiceURL.FriendsFull)} | {await ListAsync(WebServiceURL.FriendRequest)}".Trim();

        async Task<string> ListAsync(Route<GetFriendListResponse> route) =>
            string.Join(", ", (await person.Client.SendAsync(route)).friends.Select(other => $"{other.targetName} {other.status}"));
    }
}
