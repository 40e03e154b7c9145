namespace Fennow.Server;

/// <summary>The one clock of the services. Days begin at midnight UTC.</summary>
public sealed class ServerClock(TimeProvider time)
{
    public const int SecondsPerDay = 86400;

    public DateTimeOffset Now => time.GetUtcNow();

    public long Milliseconds => Now.ToUnixTimeMilliseconds();

    /// <summary>Milliseconds as a match tells them: cut to 32 bits, so they wrap around.</summary>
    public int Timestamp => unchecked((int)Milliseconds);

    public long Seconds => Now.ToUnixTimeSeconds();

    /// <summary>Days since 1970.</summary>
    public long Today => Seconds / SecondsPerDay;

    /// <summary>When the next day begins, in seconds since 1970.</summary>
    public long Midnight => (Today + 1) * SecondsPerDay;
}
