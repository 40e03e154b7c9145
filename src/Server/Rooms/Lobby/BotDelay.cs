using System.Globalization;
using Fennow.Server.Settings;

namespace Fennow.Server.Rooms.Lobby;

/// <summary>For how long a ranked room waits for a second player before the bot comes.</summary>
internal static class BotDelay
{
    /// <summary>A client draws its wish from up to this multiple of the rule's wait.</summary>
    private const double LongestFactor = 1.25;

    /// <param name="wishedSeconds">What the room's creator asked for.</param>
    /// <inheritdoc cref="AtMost" path="/returns"/>
    public static long? Of(string? wishedSeconds, GameRules rules, int tier) =>
        AtMost(int.TryParse(wishedSeconds, CultureInfo.InvariantCulture, out var seconds) ? seconds * 1000L : long.MaxValue, rules, tier);

    /// <returns>Milliseconds, or nothing when the tier has no bot.</returns>
    public static long? AtMost(long milliseconds, GameRules rules, int tier)
    {
        // Which of its tier's rules the client has gone by depends on a count of players that may have changed since.
        var byTier = rules.Settings.matchmaking;
        var tierRules = byTier.GetValueOrDefault(tier.ToString(CultureInfo.InvariantCulture)) ?? byTier["-1"];
        return tierRules.Any(rule => rule.botEnabled)
            ? Math.Min(milliseconds, (long)(tierRules.Max(rule => rule.waitBeforeBot) * LongestFactor * 1000))
            : null;
    }
}
