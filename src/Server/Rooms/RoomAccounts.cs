using Fennow.Server.Accounts;
using Fennow.Server.Clans;
using Fennow.Server.Players;
using Fennow.Server.Storage;

namespace Fennow.Server.Rooms;

/// <summary>What rooms read from the storage: whose a token is, and a player's standing and loadout.</summary>
internal sealed class RoomAccounts(Database database)
{
    public int? Behind(string? token) =>
        token is not null && database.Read(state => Sessions.ByToken(state, token)) is { HasPlayer: true } session ? session.Player : null;

    public Player Fetch(int account) =>
        database.Read(state => state.Player(account)) ?? throw new InvalidOperationException("A session has outlived its player.");

    public string? ClanNameOf(int account) => database.Read(state => Clan.Of(state, account)?.Name);
}
