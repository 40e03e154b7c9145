namespace Fennow.Server.Clans;

/// <summary>The dates that all clans share. Times are milliseconds since 1970.</summary>
internal sealed class ClanCalendar(ClanSettings settings)
{
    private const long Day = TimeSpan.MillisecondsPerDay;
    private const long Week = 7 * Day;

    /// <summary>1970 began on a Thursday. Periods count from here, so that those of a week begin on Mondays.</summary>
    private const long FirstMonday = 4 * Day;

    private readonly long periodLength = settings.guildObjectiveDuration * Day;
    private readonly long firstEpicDay = FirstMonday + ((Enum.Parse<DayOfWeek>(settings.epicDay) - DayOfWeek.Monday) * Day);

    /// <summary>The number of the objective that runs at this time.</summary>
    public long PeriodAt(long time) => (time - FirstMonday) / periodLength;

    public long PeriodEndAfter(long time) => FirstMonday + ((PeriodAt(time) + 1) * periodLength);

    /// <summary>The one that runs at this time, or else the next.</summary>
    public (long Start, long End) EpicDayFrom(long time)
    {
        var sinceLast = (time - firstEpicDay) % Week;
        var start = time - sinceLast + (sinceLast < Day ? 0 : Week);
        return (start, start + Day);
    }
}
