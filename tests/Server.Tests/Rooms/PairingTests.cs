/*
 * Checks whom Pairing.Choose picks for a seeker from those who wait, and when it picks nobody.
 * Among builds a Pairing that is told a number of players, takes up to 20 as few and has the
 * account Silent marked as unpaired. Two tests try pairs from both sides through AssertMeet; the
 * third gives a whole queue and looks at the order of preference.
 */
using Fennow.Server.Players;
using Fennow.Server.Rooms;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Tests.Rooms;

public class PairingTests
{
    /// <summary>
    /// Among marks this account in Unpaired, so it is passed over in the cases below, even by a
    /// friend.
    /// </summary>
    private const int Silent = 9;

    [Fact]
    public void Among_few_everybody_meets_and_among_many_friends_and_equals_do()
    {
        (string Pair, int Players, Seeker One, Seeker Other, bool Meet)[] cases =
        [
            ("of different tiers, among few", 20, Search(1), Search(2, tier: 5), true),
            ("of different tiers, among many", 21, Search(1), Search(2, tier: 5), false),
            ("of one tier, among many", 21, Search(1), Search(2), true),
            ("of different tiers, one in a room", 21, Search(1), InRoom(Search(2, tier: 5)), false),
            ("of one tier, one in a room", 21, Search(1), InRoom(Search(2)), true),
            ("a strong one who looks for beginners", 21, InRoom(Search(1)), Search(2, tier: 5) with { Filter = Search(1).Filter }, false),
            ("friends of different tiers", 21, Search(1, friend: 2), Search(2, tier: 5, friend: 1), true),
            ("friends, one of whom has kept another waiting", 2, Search(1, friend: Silent), Search(Silent, friend: 1), false),
            ("friends with games of different versions", 2, Search(1, friend: 2), Search(2, friend: 1, version: "0.9"), false),
        ];

        // 20 players still count as few and 21 as many. The strong one who looks for beginners has
        // the filter of tier 1 but is of tier 5 himself, and his own tier decides.
        Assert.All(cases, each => AssertMeet(each.Meet, each.Players, each.One, each.Other));
    }

    [Fact]
    public void A_search_that_has_just_begun_takes_only_the_best_that_its_player_can_hope_for()
    {
        (string Pair, Seeker One, Seeker Other, bool Meet)[] cases =
        [
            ("two newcomers", Begin(Search(1)), Begin(Search(2)), true),
            ("two who have played", Begin(Search(1, hasPlayed: true)), Begin(Search(2, hasPlayed: true)), true),
            ("one who has played, and a newcomer", Begin(Search(1, hasPlayed: true)), Search(2), false),
            ("the same later", Search(1, hasPlayed: true), Begin(Search(2)), true),
            ("friends", Begin(Search(1, friend: 2, hasPlayed: true)), Begin(Search(2, friend: 1)), true),
            ("one who has friends, and a stranger", Begin(Search(1, friend: 3)), Search(2, hasPlayed: true), false),
        ];

        // One unwilling side keeps a pair apart: in the third pair the newcomer has waited, yet
        // neither may choose the other.
        Assert.All(cases, each => AssertMeet(each.Meet, 2, each.One, each.Other));
    }

    [Fact]
    public void Friends_come_first_then_who_has_played_and_then_who_has_waited_longest()
    {
        Seeker[] waiting = [Search(Silent, hasPlayed: true), Search(2), Search(3), Search(4, hasPlayed: true), Search(5)];

        // Account 5 came last and has not played, but friendship outweighs both, and it is enough
        // that the chooser names the friend.
        Assert.Equal(waiting[4], Among(5).Choose(Search(1, friend: 5), waiting));
        // Silent has played too and stands first, but is skipped, so the choice falls on account
        // 4.
        Assert.Equal(waiting[3], Among(5).Choose(Search(1), waiting));
        // Of those left, 2 and 3 are equal but for their place in the queue, so the earlier one
        // wins.
        Assert.Equal(waiting[1], Among(5).Choose(Search(1), waiting[..3]));
        Assert.Null(Among(5).Choose(Search(1), waiting[..1]));
    }

    private static void AssertMeet(bool meet, int players, Seeker one, Seeker other)
    {
        Assert.Equal(meet ? other : null, Among(players).Choose(one, [other]));
        Assert.Equal(meet ? one : null, Among(players).Choose(other, [one]));
    }

    private static Pairing Among(int players)
    {
        // The clock is the real one, so the mark on Silent has to outlast the test; 60 seconds are
        // plenty.
        var unpaired = new Unpaired(new RoomSettings { unpairedSec = 60 }, new ServerClock(TimeProvider.System));
        unpaired.Add(Silent);
        return new Pairing(new LobbySettings { fewPlayers = 20 }, unpaired, () => players);
    }

    private static Seeker Search(int account, int tier = 1, int? friend = null, bool hasPlayed = false, string version = "1.0") => new(
        new Peer(new NoConnection(), now: 0) { Account = account, GameVersion = version },
        new Contestant(new Player { Id = account, Matches = { Tier = tier } }, ClanName: null, hasPlayed, friend is { } other ? new HashSet<int> { other } : new HashSet<int>()),
        new RoomFilter(tier, 0, 1000));

    private static Seeker Begin(Seeker search) => search with { HasJustBegun = true };

    private static Seeker InRoom(Seeker search) => search with { Filter = null };

    private sealed class NoConnection : IPeerConnection
    {
        public Task Ended => Task.CompletedTask;

        public void Send(byte[] message)
        {
        }

        public void Close()
        {
        }
    }
}
