using Fennow.Game.Match.Ai;

namespace Fennow.Bench.Month;

/// <summary>
/// How often a player of the normal bot's skill beats a bot. Measured in matches of bots: a level more on all cards wins 66
/// in 100, three 82, six 97; a hero that is six levels higher 74. Normal beats easy 93 times in 100, hard beats normal 60.
/// </summary>
internal static class WinModel
{
    private const double PerCardLevel = 0.55;
    private const double PerHeroLevel = 0.17;

    private static readonly Dictionary<Difficulty, double> advantageOver = new()
    {
        [Difficulty.EASY] = 2.6,
        [Difficulty.NORMAL] = 0,
        [Difficulty.HARD] = -0.41,
    };

    /// <param name="cards">How many levels the player's cards are above the bot's, on the scale that all rarities share.</param>
    /// <param name="hero">How many levels the player's hero is above the bot's.</param>
    public static double Chance(double cards, double hero, Difficulty bot) =>
        1 / (1 + Math.Exp(-((PerCardLevel * cards) + (PerHeroLevel * hero) + advantageOver[bot])));
}
