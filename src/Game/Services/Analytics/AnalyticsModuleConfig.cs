using Fennow.Game.Services.Ads;

namespace Fennow.Game.Services.Analytics;

/// <summary>Where the events of a development run go, and what plays for a reward.</summary>
public sealed class AnalyticsModuleConfig
{
    /// <summary>In the player's own folder.</summary>
    public string EventFile { get; init; } = "analytics.jsonl";

    public required RewardedVideoConfig RewardedVideo { get; init; }
}
