using Fennow.Server.Accounts;
using Fennow.Server.Players;
using Fennow.Server.Rooms.Plugins;
using Fennow.Server.Storage;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>Somebody who is online, as a search sees him.</summary>
/// <param name="HasPlayed">He is no newcomer.</param>
/// <param name="MayBePaired">His tutorial is over.</param>
/// <param name="HasGameOpen">He hears of what happens, and may press Battle.</param>
/// <param name="IsInRooms">He is connected to the rooms.</param>
internal readonly record struct OnlinePlayer(int Account, bool HasPlayed, bool MayBePaired = false, bool HasGameOpen = false, bool IsInRooms = false)
{
    public static OnlinePlayer Of(Transaction state, Player player) =>
        new(player.Id, !Newcomers.Has(state, player.Id), MatchPlan.IsRankedOpenTo(player));
}
