using Fennow.Game.Match.Ai;

namespace Fennow.Bench.Month;

/// <summary>
/// How often a player of the normal bot's skill beats a bot. Measured in matches of bots: a level more on all cards wins 66
/// in 100, three 82, six 97; a hero that is six levels higher 74. With equal levels the player beats an easy opponent 77 times in 100,
/// a normal one 38 and a hard one 6: the opponents' decks are better put together than the simulated player's.
/// In the campaign, where weaker decks have higher levels, a normal one loses 62 with equal levels.
/// </summary>
internal static class WinModel
{
    private const double PerCardLevel = 0.55;
    private const double PerHeroLevel = 0.17;
    private const double AdvantageInCampaign = 1;

    private static readonly Dictionary<Difficulty, double> advantageOver = new()
    {
        [Difficulty.EASY] = 1.2,
        [Difficulty.NORMAL] = -0.5,
        [Difficulty.HARD] = -2.8,
    };

    /// <summary>As the game chooses it.</summary>
    public static Difficulty BotFor(int victoryScore, IEnumerable<VictoryScoreToDifficulty> bots) =>
        bots.Where(entry => entry.Score >= victoryScore).MinBy(static entry => entry.Score)!.Difficulty;

    /// <param name="cards">How many levels the player's cards are above the bot's, on the scale that all rarities share.</param>
    /// <param name="hero">How many levels the player's hero is above the bot's.</param>
    public static double Chance(double cards, double hero, Difficulty bot, bool isStage) =>
        1 / (1 + Math.Exp(-((PerCardLevel * cards) + (PerHeroLevel * hero) + advantageOver[bot] + (isStage ? AdvantageInCampaign : 0))));
}
