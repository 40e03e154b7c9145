namespace Fennow.Server;

/// <summary>The one clock of the services. Days begin at midnight UTC.</summary>
public sealed class ServerClock(TimeProvider time)
{
    public const int SecondsPerDay = 86400;

    public DateTimeOffset Now => time.GetUtcNow();

    public long Milliseconds => Now.ToUnixTimeMilliseconds();

    /// <summary>Milliseconds that only go forward, for durations. The date may be set back at any time.</summary>
    public long Elapsed => (long)time.GetElapsedTime(0).TotalMilliseconds;

    /// <summary><see cref="Elapsed"/> as a match tells it: cut to 32 bits, so it wraps around.</summary>
    public int Timestamp => unchecked((int)Elapsed);

    public long Seconds => Now.ToUnixTimeSeconds();

    /// <summary>Whether a stored moment is still to come. One that is further ahead than its waiting time was stored under a wrong date.</summary>
    /// <param name="moment">In milliseconds since 1970.</param>
    public bool IsToCome(long moment, TimeSpan waiting) =>
        moment > Milliseconds && moment - Milliseconds <= waiting.TotalMilliseconds;

    /// <summary>Days since 1970.</summary>
    public long Today => Seconds / SecondsPerDay;

    /// <summary>When the next day begins, in seconds since 1970.</summary>
    public long Midnight => (Today + 1) * SecondsPerDay;
}
