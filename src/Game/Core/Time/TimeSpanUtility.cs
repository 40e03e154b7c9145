/*
 * Rounds up to whole units: 61 seconds become 2 minutes, -1.5 seconds become -1.
 */
namespace Fennow.Game.Core.Time;

public static class TimeSpanUtility
{
    public static TimeSpan RoundUpSeconds(this TimeSpan timeSpan) => TimeSpan.FromSeconds(Math.Ceiling(timeSpan.TotalSeconds));

    public static TimeSpan RoundUpMinutes(this TimeSpan timeSpan) => TimeSpan.FromMinutes(Math.Ceiling(timeSpan.TotalMinutes));
}
