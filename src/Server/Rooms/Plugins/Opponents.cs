using Fennow.Protocol.Backend.Catalogue;
using Fennow.Server.Matches;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>Chooses whom a player meets in a ranked match when nobody else is there.</summary>
internal static class Opponents
{
    /// <summary>Opponents of earlier ones would bring back the cards of the first evenings.</summary>
    private const int RecentTiers = 6;

    /// <summary>
    /// Another hero than the last time, and somebody of the recent tiers. Of these, those whom the player has never met come first, the newest
    /// tier before others; then whoever has waited longest.
    /// </summary>
    public static CatalogueOpponent Next(CatalogueOpponent[] all, MatchRecord matches, Random random)
    {
        var last = all.FirstOrDefault(opponent => opponent.name == matches.Opponents.LastOrDefault())?.hero;
        return all.Where(opponent => opponent.tier <= matches.Tier)
            .OrderBy(opponent => opponent.hero == last)
            .ThenBy(opponent => opponent.tier <= matches.Tier - RecentTiers)
            .ThenBy(opponent => matches.Opponents.IndexOf(opponent.name))
            .ThenByDescending(static opponent => opponent.tier)
            .ThenBy(_ => random.Next())
            .First();
    }
}
