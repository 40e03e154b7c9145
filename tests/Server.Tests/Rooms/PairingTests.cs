using Fennow.Server.Players;
using Fennow.Server.Rooms;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Tests.Rooms;

public class PairingTests
{
    private const int Silent = 9;

    [Fact]
    public void Among_few_everybody_meets_and_among_many_friends_and_equals_do()
    {
        (string Pair, int Online, Seeker One, Seeker Other, bool Meet)[] cases =
        [
            ("of different tiers, among few", 20, Search(1), Search(2, tier: 5), true),
            ("of different tiers, among many", 21, Search(1), Search(2, tier: 5), false),
            ("of one tier, among many", 21, Search(1), Search(2), true),
            ("of different tiers, in a room", 21, Search(1), Search(2, tier: 5) with { Filter = null }, false),
            ("of one tier, in a room", 21, Search(1), Search(2) with { Filter = null }, true),
            ("a strong one who looks for beginners", 21, Search(1) with { Filter = null }, Search(2, tier: 5) with { Filter = Search(1).Filter }, false),
            ("friends of different tiers", 21, Search(1, friend: 2), Search(2, tier: 5, friend: 1), true),
            ("friends who have just begun to search", 2, Beginning(Search(1, friend: 2)), Beginning(Search(2, friend: 1)), true),
            ("a stranger, and one who has just begun to search", 2, Beginning(Search(1, friend: 3)), Search(2), false),
            ("friends, one of whom has kept another waiting", 2, Search(1, friend: Silent), Search(Silent, friend: 1), false),
            ("friends with games of different versions", 2, Search(1, friend: 2), Search(2, friend: 1, version: "0.9"), false),
        ];

        Assert.All(cases, each =>
        {
            var pairing = Among(each.Online);
            Assert.Equal(each.Meet ? each.Other : null, pairing.Choose(each.One, [each.Other]));
            Assert.Equal(each.Meet ? each.One : null, pairing.Choose(each.Other, [each.One]));
        });
    }

    [Fact]
    public void A_friend_comes_first_and_then_who_has_waited_longest()
    {
        Seeker[] waiting = [Search(Silent), Search(2), Search(3), Search(4)];

        Assert.Equal(waiting[2], Among(5).Choose(Search(1, friend: 3), waiting));
        Assert.Equal(waiting[1], Among(5).Choose(Search(1), waiting));
        Assert.Null(Among(5).Choose(Search(1), []));
    }

    private static Pairing Among(int players)
    {
        var (online, unpaired) = (new OnlinePlayers(), new Unpaired(new RoomSettings { unpairedSec = 60 }, new ServerClock(TimeProvider.System)));
        Array.ForEach([.. Enumerable.Range(1, players)], online.Connect);
        unpaired.Add(Silent);
        return new Pairing(new LobbySettings { fewPlayers = 20 }, online, unpaired);
    }

    private static Seeker Search(int account, int tier = 1, int friend = 0, string version = "1.0") => new(
        new Peer(new NoConnection(), now: 0) { Account = account, GameVersion = version },
        new Contestant(new Player { Id = account, Matches = { Tier = tier } }, ClanName: null, new HashSet<int> { friend }),
        new RoomFilter(tier, 0, 1000));

    private static Seeker Beginning(Seeker search) => search with { HasJustBegun = true };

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
