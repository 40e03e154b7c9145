using System.Globalization;

namespace Fennow.Server.Shop;

/// <summary>When something is on sale: for some whole days, and again after each period.</summary>
public sealed class Schedule
{
    private const long MillisecondsPerDay = ServerClock.SecondsPerDay * 1000L;

    /// <summary>The first day of the first run, such as "2025-01-06".</summary>
    public string start = "";
    public int days;

    /// <summary>From the start of one run to that of the next; 0 for what does not come again.</summary>
    public int everyDays;

    internal bool IsValid => FirstDay is not null && days >= 1 && (everyDays == 0 || everyDays >= days);

    /// <summary>In days since 1970.</summary>
    private long? FirstDay => DateOnly.TryParseExact(start, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
        ? date.DayNumber - DateOnly.FromDateTime(DateTime.UnixEpoch).DayNumber
        : null;

    /// <summary>The run that is under way, in milliseconds since 1970.</summary>
    internal (long Start, long End)? RunAt(ServerClock clock)
    {
        var today = clock.Today;
        if (today - FirstDay is not (>= 0 and var passed))
        {
            return null;
        }

        var began = today - (everyDays > 0 ? passed % everyDays : passed);
        return today < began + days ? (began * MillisecondsPerDay, (began + days) * MillisecondsPerDay) : null;
    }
}
