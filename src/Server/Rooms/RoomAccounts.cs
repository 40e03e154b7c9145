using Fennow.Protocol.Backend.Social;
using Fennow.Server.Accounts;
using Fennow.Server.Clans;
using Fennow.Server.Players;
using Fennow.Server.Rooms.Lobby;
using Fennow.Server.Storage;

namespace Fennow.Server.Rooms;

/// <summary>What rooms read from the storage: whose a token is, and a player's standing, loadout and friends.</summary>
/// <param name="log">Hears of players who cannot be read.</param>
internal sealed class RoomAccounts(Database database, Action<string> log)
{
    public int? Behind(string? token) =>
        token is not null && database.Read(state => Sessions.ByToken(state, token)) is { HasPlayer: true } session ? session.Player : null;

    public Player Fetch(int account) =>
        database.Read(state => state.Player(account)) ?? throw new InvalidOperationException("A session has outlived its player.");

    /// <summary>For a look at others: somebody who cannot be read must not stop whoever looks.</summary>
    public Player? TryFetch(int account)
    {
        try
        {
            return database.Read(state => state.Player(account));
        }
        catch (InvalidDataException unreadable)
        {
            log(unreadable.Message);
            return null;
        }
    }

    public Circle CircleOf(int account) => database.Read(state => new Circle(
        !Newcomers.Has(state, account),
        state.Rows(
            row => row.GetInt32(0),
            """
            SELECT other FROM friends WHERE player = $0 AND status = $1
            UNION SELECT player FROM members WHERE clan = (SELECT clan FROM members WHERE player = $0)
            """,
            account, (int)FriendStatus.ACCEPTED).ToHashSet()));

    public Contestant ContestantOf(int account) => new(Fetch(account), database.Read(state => Clan.Of(state, account)?.Name));
}
