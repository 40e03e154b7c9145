using Fennow.Protocol.Backend.Catalogue;
using Fennow.Server.Matches;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>Chooses whom a player meets in a ranked match when nobody else is there.</summary>
internal static class Opponents
{
    /// <summary>So many matches bring somebody else each, as long as the tier knows as many.</summary>
    public const int MatchesWithoutRepeat = 6;

    /// <summary>Chance picks one of so many, so that the order of the content is not always that of the matches.</summary>
    private const int Choice = 4;

    /// <summary>Those whom the player has never met come first, and of them those of the newest tier; then those who have waited longest.</summary>
    public static CatalogueOpponent Next(IEnumerable<CatalogueOpponent> all, MatchRecord matches, Random random)
    {
        List<CatalogueOpponent> known =
        [
            .. all.Where(opponent => opponent.tier <= matches.Tier)
                .OrderBy(opponent => matches.Opponents.IndexOf(opponent.name)).ThenByDescending(static opponent => opponent.tier),
        ];
        return known[random.Next(Math.Clamp(known.Count - MatchesWithoutRepeat + 1, 1, Choice))];
    }
}
