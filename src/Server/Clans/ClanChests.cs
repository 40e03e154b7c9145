using Fennow.Server.Storage;

namespace Fennow.Server.Clans;

/// <summary>A player has one clan chest waiting, or none. It is his own: it stays when he leaves his clan.</summary>
internal static class ClanChests
{
    public static bool IsWaiting(Transaction state, int player) =>
        state.Value("SELECT has_clan_chest FROM profiles WHERE player = $0", player) is 1L;

    /// <summary>Once in each period, however many clans the player has been in.</summary>
    /// <returns>Whether it was the first.</returns>
    public static bool TryGive(Transaction state, int player, long period) =>
        state.Execute("UPDATE profiles SET has_clan_chest = 1, chest_period = $1 WHERE player = $0 AND chest_period != $1", player, period) > 0;

    /// <returns>Whether there was one.</returns>
    public static bool TryTake(Transaction state, int player) =>
        state.Execute("UPDATE profiles SET has_clan_chest = 0 WHERE player = $0 AND has_clan_chest", player) > 0;
}
