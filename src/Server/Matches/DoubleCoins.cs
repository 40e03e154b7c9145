using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Settings;

namespace Fennow.Server.Matches;

/// <summary>The days on which matches give their gold twice.</summary>
public sealed class DoubleCoins(GameRules rules, ServerClock clock)
{
    private static readonly TimeSpan oneDay = TimeSpan.FromDays(1);

    public bool IsRunning => IsDouble(clock.Now);

    /// <summary>The running window or the next one; one that has passed when there is none.</summary>
    public GetDoubleCoinsConfigResponse Window()
    {
        var days = Enumerable.Range(0, 7).Select(day => clock.Now.UtcDateTime.Date + day * oneDay);
        var start = days.FirstOrDefault(day => IsDouble(day));
        var end = start;
        while (end != default && IsDouble(end) && end - start < 7 * oneDay)
        {
            end += oneDay;
        }

        // A window that runs has begun before today, maybe.
        while (start != default && IsRunning && IsDouble(start - oneDay) && end - start < 7 * oneDay)
        {
            start -= oneDay;
        }

        return new GetDoubleCoinsConfigResponse { startDate = Milliseconds(start), endDate = Milliseconds(end), now = clock.Milliseconds };
    }

    private static long Milliseconds(DateTime date) =>
        date == default ? 0 : new DateTimeOffset(date, TimeSpan.Zero).ToUnixTimeMilliseconds();

    private bool IsDouble(DateTimeOffset time) => rules.Settings.doubleCoins.weekdays.Contains(time.DayOfWeek);
}
