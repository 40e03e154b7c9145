namespace Fennow.Game.Backend.Connection;

/// <summary>How the last few pings went.</summary>
public interface IConnectionHealth
{
    /// <summary>In milliseconds; a miss counts as the whole time-out.</summary>
    long AveragePing { get; }

    /// <summary>From 0 to 1.</summary>
    float MissPingPercent { get; }

    int MissPingCount { get; }

    /// <summary>1 when all replies came at once, 0 when none came.</summary>
    float Health { get; }
}
