/*
 * Answers the rooms' questions about accounts, each with a single read of the database, and keeps
 * nothing between calls.
 */
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Accounts;
using Fennow.Server.Clans;
using Fennow.Server.Rooms.Lobby;
using Fennow.Server.Storage;

namespace Fennow.Server.Rooms;

/// <summary>What rooms read from the storage: whose a token is, and a player's standing, loadout and friends.</summary>
internal sealed class RoomAccounts(Database database)
{
    /// <summary>
    /// Null for a missing token, an unknown one, or a session without a player.
    /// </summary>
    public int? Behind(string? token) =>
        token is not null && database.Read(state => Sessions.ByToken(state, token)) is { HasPlayer: true } session ? session.Player : null;

    /// <summary>
    /// Throws if the account has no player; a missing clan only leaves the name null.
    /// </summary>
    public Contestant ContestantOf(int account) => database.Read(state => new Contestant(
        state.Player(account) ?? throw new InvalidOperationException("A session has outlived its player."), Clan.Of(state, account)?.Name,
        !Newcomers.Has(state, account),
        state.Rows(row => row.GetInt32(0), "SELECT other FROM friends WHERE player = $0 AND status = $1", account, (int)FriendStatus.ACCEPTED).ToHashSet()));
}
