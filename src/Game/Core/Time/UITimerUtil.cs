using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Time;

/// <summary>How every screen writes a time that is left or needed.</summary>
public static class UITimerUtil
{
    private const int SecondsPerMinute = 60;
    private const int SecondsPerHour = 60 * SecondsPerMinute;
    private const int SecondsPerDay = 24 * SecondsPerHour;

    /// <summary>The two largest units, without the second where it is zero: "1 d 2 h", "3 h", "4:59".</summary>
    /// <param name="timer">In seconds.</param>
    public static string GetTimerString(float timer)
    {
        var time = TimeSpan.FromSeconds((long)Math.Max(timer, 0));
        return time switch
        {
            { TotalHours: < 1 } => $"{time.Minutes}:{time.Seconds:00}",
            { TotalDays: < 1 } => WithUnits(("hours", time.Hours), ("minutes", time.Minutes)),
            _ => WithUnits(("days", time.Days), ("hours", time.Hours)),
        };
    }

    /// <summary>A time that does not run: "1 h 30 min", "45 min".</summary>
    public static string GetWholeMinutes(TimeSpan time) => WithUnits(("hours", (int)time.TotalHours), ("minutes", time.Minutes));

    /// <summary>Leaves out what the text does not show, so that times with the same text are equal.</summary>
    public static int RoundToUnits(int seconds) => seconds - (seconds % (seconds < SecondsPerHour ? 1 : seconds < SecondsPerDay ? SecondsPerMinute : SecondsPerHour));

    private static string WithUnits(params IEnumerable<(string Unit, int Amount)> parts) => string.Join(
        ' ', parts.Where(static part => part.Amount > 0).Select(static part => GameEngine.Platform.Texts.Get($"General/Time/{part.Unit}", ("number", part.Amount))));
}
