using Fennow.Protocol.Backend.Catalogue;
using Fennow.Server.Matches;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>Chooses whom a player meets in a ranked match when nobody else is there.</summary>
internal static class Opponents
{
    /// <summary>Those whom the player has never met come first, and of them those of the newest tier; then whoever has waited longest.</summary>
    public static CatalogueOpponent Next(IEnumerable<CatalogueOpponent> all, MatchRecord matches, Random random) => all
        .Where(opponent => opponent.tier <= matches.Tier)
        .OrderBy(opponent => matches.Opponents.IndexOf(opponent.name))
        .ThenByDescending(static opponent => opponent.tier)
        .ThenBy(_ => random.Next())
        .First();
}
