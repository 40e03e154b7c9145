using Fennow.Engine.Localisation;

namespace Fennow.Game.Services.Ads;

/// <summary>How long a video plays, and what each placement promises.</summary>
public sealed class RewardedVideoConfig
{
    public float Seconds { get; init; } = 5;

    public Dictionary<EPlacement, PlacementInfo> Placements { get; init; } = [];
}

/// <summary>One place at which a video is offered.</summary>
public sealed class PlacementInfo
{
    /// <summary>As the services know it.</summary>
    public required string PlacementName { get; init; }

    [Term]
    public required string RewardName { get; init; }

    public required string Icon { get; init; }
}
