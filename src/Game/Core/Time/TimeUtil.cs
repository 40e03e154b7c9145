using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Time;

/// <summary>Time stamps, and times as short texts that are the same in every language. What players read comes from <see cref="UITimerUtil"/>.</summary>
public static class TimeUtil
{
    private const string DayFormat = "{0}d {1}:{2}";
    private const string HourFormat = "{0}h {1}:{2}";
    private const string TimeFormat = "{0}:{1}";
    private const string TwoDigitFormat = "0{0}";

    /// <summary>Milliseconds since 1970-01-01 UTC.</summary>
    public static long Epoch => GameEngine.Platform.Clock.Epoch;

    /// <summary>Minutes and seconds, from an hour on hours and minutes: "04:59", "27:00".</summary>
    public static string FormatTime(long milliseconds)
    {
        var (hours, minutes, seconds) = Split(milliseconds);
        return hours < 1
            ? string.Format(TimeFormat, FormatTwoDigit(minutes), FormatTwoDigit(seconds))
            : string.Format(TimeFormat, FormatTwoDigit(hours), FormatTwoDigit(minutes));
    }

    /// <summary>"1h 02:03", from a day on "1d 01:01".</summary>
    public static string FormatLongTime(long milliseconds)
    {
        var (hours, minutes, seconds) = Split(milliseconds);
        var days = (int)MathF.Floor(hours / 24f);
        hours -= days * 24;
        return days < 1
            ? string.Format(HourFormat, hours, FormatTwoDigit(minutes), FormatTwoDigit(seconds))
            : string.Format(DayFormat, days, FormatTwoDigit(hours), FormatTwoDigit(minutes));
    }

    public static string FormatTwoDigit(int time) => time > 9 ? $"{time}" : string.Format(TwoDigitFormat, time);

    private static (int Hours, int Minutes, int Seconds) Split(long milliseconds)
    {
        var seconds = (int)MathF.Floor(milliseconds / 1000f);
        var hours = (int)MathF.Floor(seconds / 3600f);
        seconds -= hours * 3600;
        return (hours, seconds / 60, seconds % 60);
    }
}
