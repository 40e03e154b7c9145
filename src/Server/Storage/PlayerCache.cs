using Fennow.Server.Players;

namespace Fennow.Server.Storage;

/// <summary>
/// The players whom the last changes have saved, with their stored form. Reading one anew takes half the time of a purchase.
/// A change takes its players out and puts them back when it saves them, so that one which is undone leaves none of its marks.
/// </summary>
internal sealed class PlayerCache
{
    private const int Most = 1000;

    private readonly Dictionary<int, (Player Player, string Document)> players = [];

    public bool Take(int id, out (Player Player, string Document) player) => players.Remove(id, out player);

    public void PutBack(Player player, string document)
    {
        if (players.Count == Most)
        {
            players.Clear();
        }

        players[player.Id] = (player, document);
    }

    public void Clear() => players.Clear();
}
