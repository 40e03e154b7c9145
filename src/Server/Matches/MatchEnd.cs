using System.Globalization;
using Fennow.Protocol.Match;

namespace Fennow.Server.Matches;

/// <summary>What a room tells when its match is over.</summary>
/// <param name="Room">The room's name, by which clients ask for the result.</param>
/// <param name="Plugin">The room's rules: one of <see cref="PluginName"/>, with the stage behind it for the campaign.</param>
/// <param name="Winner">The player who won, if anybody did.</param>
public sealed record MatchEnd(
    string Room, string Plugin, EEndGameCondition Condition, int? Winner, IReadOnlyList<MatchPlayer> Players)
{
    public bool IsGivenUp => Condition is EEndGameCondition.Forfeit or EEndGameCondition.Disconnected;

    /// <summary>The stage of a match of the campaign.</summary>
    public int? Stage => Plugin.StartsWith(PluginName.CampaignMatch + "_", StringComparison.Ordinal)
        && int.TryParse(Plugin.AsSpan(PluginName.CampaignMatch.Length + 1), CultureInfo.InvariantCulture, out var stage) ? stage : null;
}
