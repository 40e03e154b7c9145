using Fennow.Protocol.Backend.Catalogue;
using Fennow.Server.Matches;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>Chooses whom a player meets in a ranked match when nobody else is there.</summary>
internal static class Opponents
{
    /// <summary>
    /// Another hero than the last time. Those whom the player has never met come first, and of them those of the newest tier; then whoever
    /// has waited longest.
    /// </summary>
    public static CatalogueOpponent Next(CatalogueOpponent[] all, MatchRecord matches, Random random)
    {
        var last = all.FirstOrDefault(opponent => opponent.name == matches.Opponents.LastOrDefault())?.hero;
        return all.Where(opponent => opponent.tier <= matches.Tier)
            .OrderBy(opponent => opponent.hero == last)
            .ThenBy(opponent => matches.Opponents.IndexOf(opponent.name))
            .ThenByDescending(static opponent => opponent.tier)
            .ThenBy(_ => random.Next())
            .First();
    }
}
