using Fennow.Game.Core.Modules;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>A handicap: moves fall short by some tiles.</summary>
public sealed record DistanceLimitation
{
    public bool UseDistanceLimitation { get; init; }

    public int Min { get; init; }

    public int Max { get; init; }

    /// <summary>From the one number to the other, both included; 0 when it is not used.</summary>
    public int RandomDistanceRemoved() =>
        UseDistanceLimitation ? Math.Max(0, GameEngine.Platform.Random.Next(Math.Min(Min, Max), Math.Max(Min, Max) + 1)) : 0;
}
