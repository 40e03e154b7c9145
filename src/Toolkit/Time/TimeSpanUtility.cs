namespace Fennow.Toolkit.Time;

/// <summary>Rounds durations up, as countdowns show them.</summary>
public static class TimeSpanUtility
{
    public static TimeSpan RoundUpSeconds(this TimeSpan timeSpan) => TimeSpan.FromSeconds(Math.Ceiling(timeSpan.TotalSeconds));

    public static TimeSpan RoundUpMinutes(this TimeSpan timeSpan) => TimeSpan.FromMinutes(Math.Ceiling(timeSpan.TotalMinutes));
}
