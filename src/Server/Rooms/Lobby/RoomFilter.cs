using System.Globalization;
using System.Text.RegularExpressions;
using Fennow.Server.Players;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>Whom a player is looking for. Its text looks like a query, but only three numbers are ever read from it.</summary>
internal sealed partial record RoomFilter(int Tier, int LeastTrophies, int MostTrophies)
{
    public static RoomFilter? Read(string? text)
    {
        var groups = Form().Match(text ?? "").Groups;
        return Number(1) is { } tier && Number(2) is { } least && Number(3) is { } most ? new RoomFilter(tier, least, most) : null;

        int? Number(int group) => int.TryParse(groups[group].ValueSpan, CultureInfo.InvariantCulture, out var number) ? number : null;
    }

    public bool Passes(Player player) =>
        player.Matches.Tier == Tier && player.Matches.Trophies >= LeastTrophies && player.Matches.Trophies <= MostTrophies;

    [GeneratedRegex(@"\AC0 = ([0-9]+) AND C1 BETWEEN (-?[0-9]+) AND ([0-9]+)\z")]
    private static partial Regex Form();
}
