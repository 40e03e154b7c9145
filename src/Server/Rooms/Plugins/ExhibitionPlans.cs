/*
 * Derives the map, heroes, first turn and seed of each plan from one running count, so a new
 * instance repeats the series.
 */
using Fennow.Server.Settings;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>Matches to be watched: always the same series, each with other heroes on another map.</summary>
internal sealed class ExhibitionPlans(GameRules rules)
{
    private int played;

    public MatchPlan Next(MatchPlan plan)
    {
        var (round, content) = (played++, rules.Catalogue.Content);
        // Tiers may share a map; without Distinct it would come round more often.
        string[] maps = [.. content.tiers.Select(static tier => tier.map).Distinct()];
        // With five heroes, round 4 sets index 4 against (4 + 3) % 5 = 2, and the human begins.
        return plan with
        {
            Map = maps[round % maps.Length],
            HumanHero = content.heroes[round % content.heroes.Length].id,
            BotHero = content.heroes[(round + 3) % content.heroes.Length].id,
            BotLevel = 1,
            BotCardLevel = 1,
            HumanBegins = round % 2 == 0,
            Seed = round,
        };
    }
}
