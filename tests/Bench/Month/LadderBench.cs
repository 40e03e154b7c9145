using Fennow.Game.Match.Ai;
using Fennow.Game.Tests.Match.Ai;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Server.Matches;
using Fennow.Server.Players;
using Fennow.Server.Rooms.Plugins;
using Fennow.Server.Settings;

namespace Fennow.Bench.Month;

/// <summary>
/// Thirty ranked matches in a row of players who fight as a bot does, with the cards that the simulated ones own when they come to a tier:
/// whom they meet, and how often they win.
/// </summary>
internal static class LadderBench
{
    private const int MatchesInARow = 30;

    private static readonly int[] firstTiers = [3, 8];

    /// <param name="count">The rows of matches for each kind of player and each first tier.</param>
    public static void Run(GameRules rules, VictoryScoreToDifficulty[] bots, Ledger[] players, int count)
    {
        using var leagues = new BotLeagues();
        foreach (var skill in new[] { Difficulty.NORMAL, Difficulty.HARD })
        {
            foreach (var tier in firstTiers)
            {
                Ledger[] able = [.. players.Where(player => player.ByTier.ContainsKey(tier))];
                Climb[] climbs = [.. Enumerable.Range(0, count).Select(row => new Climb(rules, bots, able[row * 7 % able.Length].ByTier[tier], tier, skill, row))];
                for (var match = 0; match < MatchesInARow; match++)
                {
                    foreach (var (climb, played) in climbs.Zip(leagues.Play(count, (league, row) => climbs[row].Play(league))))
                    {
                        climb.Settle(played.LeftWins);
                    }
                }

                var wins = climbs.SelectMany(static climb => climb.Matches).ToLookup(static match => match.Bot, static match => match.IsWon ? 100.0 : 0);
                Console.WriteLine($"{skill} from tier {tier}, deck {climbs.Average(static climb => climb.Own.Deck):0.0}, hero {climbs.Average(static climb => climb.Own.Hero):0.0}: "
                    + $"wins {wins.SelectMany(static bot => bot).Average():0} in 100 ({string.Join(", ", wins.OrderBy(static bot => bot.Key).Select(static bot => $"{bot.Key} {bot.Average():0}"))})");
                Console.WriteLine($"  wins of {MatchesInARow}: {Each(static climb => climb.Matches.Count(static match => match.IsWon))}");
                Console.WriteLine($"  different opponents: {Each(static climb => climb.Matches.DistinctBy(static match => match.Opponent).Count())}");
                Console.WriteLine($"  longest row of wins: {Each(static climb => climb.LongestStreak)}");
                Console.WriteLine($"  last tier: {Each(static climb => climb.Tier)}");

                string Each(Func<Climb, int> figure) => string.Join(", ", climbs.Select(figure));
            }
        }
    }

    /// <summary>One player's way, with the services' rules for whom they meet and what a result changes.</summary>
    private sealed class Climb(GameRules rules, VictoryScoreToDifficulty[] bots, Equipment own, int tier, Difficulty skill, int row)
    {
        private readonly Random random = new(row);
        private readonly Player player = new()
        {
            Level = own.Hero,
            Matches = new() { Tier = tier, Trophies = rules.Settings.tiers.First(entry => entry.tier == tier).minTrophy },
        };

        private CatalogueOpponent? opponent;

        public List<(string Opponent, Difficulty Bot, bool IsWon)> Matches { get; } = [];

        public Equipment Own => own;

        public int LongestStreak { get; private set; }

        public int Tier => player.Matches.Tier;

        private MatchRecord Record => player.Matches;

        private Difficulty Bot => WinModel.BotFor(Record.WinStreak * rules.Settings.match.streakScore, bots);

        /// <summary>The same match again, if it has failed.</summary>
        public BotMatch Play(BotLeague league)
        {
            opponent ??= Opponents.Next(rules.Catalogue.Content.opponents, Record, random);
            var map = MatchPlan.Ranked(rules, player).Map;
            return league.PlayPlans(
                new Pairing((row * MatchesInARow) + Matches.Count, new(league.Heroes[row % league.Heroes.Count], skill), new(opponent.hero, Bot), map, LeftBegins: Matches.Count % 2 == 0),
                new Planner(Loadout: own.PutOn),
                new Planner(Loadout: side => OpponentsBench.Equip(side, rules, opponent, player)));
        }

        public void Settle(bool isWon)
        {
            Matches.Add((opponent!.name, Bot, isWon));
            Record.Remember(hero: 1, opponent.name, isWon);
            opponent = null;
            Record.WinStreak = isWon ? Record.WinStreak + 1 : 0;
            LongestStreak = Math.Max(LongestStreak, Record.WinStreak);

            var before = Record.Trophies;
            Record.Trophies = Math.Max(0, before + (isWon ? rules.Settings.result.trophyWin : rules.Settings.result.trophyLoss));
            Record.Tier = TierMove.Of(rules.Settings.tiers, Record.Tier, before, Record.Trophies).Tier;
        }
    }
}
