using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Time;

/// <summary>Time stamps, and durations as the clan screens write them. The unit letters are the same in all languages.</summary>
public static class TimeUtil
{
    private const string DayFormat = "{0}d {1}:{2}";
    private const string HourFormat = "{0}h {1}:{2}";
    private const string TimeFormat = "{0}:{1}";
    private const string TwoDigitFormat = "0{0}";

    /// <summary>Milliseconds since 1970-01-01 UTC.</summary>
    public static long Epoch => GameEngine.Platform.Clock.Epoch;

    /// <summary>Minutes and seconds, from one hour on hours and minutes.</summary>
    public static string FormatTime(long milliseconds)
    {
        var (hours, minutes, seconds) = Split(WholeSeconds(milliseconds));
        return hours < 1
            ? string.Format(TimeFormat, FormatTwoDigit(minutes), FormatTwoDigit(seconds))
            : string.Format(TimeFormat, FormatTwoDigit(hours), FormatTwoDigit(minutes));
    }

    /// <summary>Hours, minutes and seconds, from one day on days, hours and minutes.</summary>
    public static string FormatLongTime(long milliseconds)
    {
        var total = WholeSeconds(milliseconds);
        var days = (int)MathF.Floor(total / 86400);
        var (hours, minutes, seconds) = Split(total - (86400 * days));
        return days < 1
            ? string.Format(HourFormat, hours, FormatTwoDigit(minutes), FormatTwoDigit(seconds))
            : string.Format(DayFormat, days, FormatTwoDigit(hours), FormatTwoDigit(minutes));
    }

    public static string FormatTwoDigit(int time) => time > 9 ? time.ToString() : string.Format(TwoDigitFormat, time);

    private static float WholeSeconds(long milliseconds) => MathF.Floor((float)milliseconds / 1000);

    /// <summary>Hours are not capped.</summary>
    private static (int Hours, int Minutes, int Seconds) Split(float seconds)
    {
        var hours = (int)MathF.Floor(seconds / 3600);
        seconds -= 3600 * hours;
        var minutes = (int)MathF.Floor(seconds / 60);
        return (hours, minutes, (int)(seconds - (60 * minutes)));
    }
}
