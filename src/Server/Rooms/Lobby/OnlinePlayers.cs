using Fennow.Server.Players;
using Fennow.Server.Storage;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>Who is online. What a search wants to know of them is noted as they come and go: it looks through none but a few.</summary>
internal sealed class OnlinePlayers
{
    private readonly Lock changing = new();
    private readonly Dictionary<int, OnlinePlayer> all = [];

    /// <summary>Those who are no newcomers.</summary>
    private readonly Dictionary<int, OnlinePlayer> regulars = [];

    public int Count => CountOf(onlyRegulars: false);

    public int CountOf(bool onlyRegulars)
    {
        lock (changing)
        {
            return (onlyRegulars ? regulars : all).Count;
        }
    }

    public OnlinePlayer? Find(int account)
    {
        lock (changing)
        {
            return all.TryGetValue(account, out var player) ? player : null;
        }
    }

    /// <returns>Nobody when there are more than so many.</returns>
    public OnlinePlayer[] ListFew(int most, bool onlyRegulars)
    {
        lock (changing)
        {
            var listed = onlyRegulars ? regulars : all;
            return listed.Count <= most ? [.. listed.Values] : [];
        }
    }

    public void Change(int account, Func<OnlinePlayer, OnlinePlayer> change)
    {
        lock (changing)
        {
            var player = change(all.GetValueOrDefault(account, new OnlinePlayer(account, HasPlayed: false)));
            var isOnline = player.HasGameOpen || player.IsInRooms;
            Keep(all, player, isOnline);
            Keep(regulars, player, isOnline && player.HasPlayed);
        }
    }

    /// <summary>The player has played, or is further in the tutorial.</summary>
    public void NoteProgress(Transaction state, Player player)
    {
        var now = OnlinePlayer.Of(state, player);
        state.AfterCommit(() => Change(player.Id, known => known with { HasPlayed = now.HasPlayed, MayBePaired = now.MayBePaired }));
    }

    private static void Keep(Dictionary<int, OnlinePlayer> players, OnlinePlayer player, bool isListed)
    {
        if (isListed)
        {
            players[player.Account] = player;
        }
        else
        {
            players.Remove(player.Account);
        }
    }
}
