namespace Fennow.Toolkit.Time;

/// <summary>The two are no inverses: one reads milliseconds, the other gives seconds.</summary>
public static class DateTimeUtils
{
    /// <param name="timestamp">Milliseconds since 1970-01-01 UTC.</param>
    public static DateTime FromUnixTimestamp(double timestamp) => DateTime.UnixEpoch.AddMilliseconds(timestamp);

    /// <summary>Seconds since 1970-01-01 UTC, with their fraction; a time not marked as UTC is a local one.</summary>
    public static double ToUnixTimestamp(DateTime time) => (time.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds;
}
