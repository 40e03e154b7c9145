namespace Fennow.Game.Core.Time;

/// <summary>The countdowns of chests, quests and offers.</summary>
public static class UITimerUtil
{
    public static string GetTimerString(float timer)
    {
        var left = TimeSpan.FromSeconds(timer);
        return left switch
        {
            { Days: < 1, Hours: < 1 } => $"{left.Minutes:D2}m{left.Seconds:D2}s",
            { Days: < 1 } => $"{left.Hours:D2}h{left.Minutes:D2}m",
            _ => $"{left.Days}d{left.Hours:D2}h{left.Minutes:D2}m",
        };
    }
}
