using Fennow.Server.Storage;

namespace Fennow.Server.Clans;

/// <summary>A player has one clan chest waiting, or none. It is his own: it stays when he leaves his clan.</summary>
internal static class ClanChests
{
    public static bool IsWaiting(Transaction state, int player) =>
        state.Value("SELECT has_clan_chest FROM profiles WHERE player = $0", player) is 1L;

    public static void Give(Transaction state, int player) => state.Execute("UPDATE profiles SET has_clan_chest = 1 WHERE player = $0", player);

    /// <returns>Whether there was one.</returns>
    public static bool TryTake(Transaction state, int player) =>
        state.Execute("UPDATE profiles SET has_clan_chest = 0 WHERE player = $0 AND has_clan_chest", player) > 0;
}
