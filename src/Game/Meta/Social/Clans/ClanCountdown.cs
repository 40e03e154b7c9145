/*
 * Counts down to the date given to Until, which shows the first time at once; Update then rewrites
 * the text and raises Ended when the time is up.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Time;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>Shows its object with the time that is left until a date, and hides it when that has come.</summary>
public sealed class ClanCountdown : Component, IUpdated
{
    private DateTimeOffset end;
    /// <summary>
    /// The seconds last written; -1 equals no remaining time, so a new date is always written.
    /// </summary>
    private long shownSeconds;

    public event Action? Ended;

    public required Text TimerText { get; set; }

    public bool IsCounting => end > LocalDate.Now;

    public void Until(DateTimeOffset date)
    {
        (end, shownSeconds) = (date, -1);
        // A date already past hides the object without raising Ended.
        Object.SetActive(IsCounting);
        if (IsCounting)
        {
            Update();
        }
    }

    public void Update()
    {
        var remaining = end - LocalDate.Now;
        if (remaining.TotalMilliseconds < 1)
        {
            Object.SetActive(false);
            Ended?.Invoke();
        }
        else if ((long)remaining.TotalSeconds is var seconds && seconds != shownSeconds)
        {
            // Both 12.9 and 12.1 seconds give 12, so the text is composed once a second, not at
            // each update.
            shownSeconds = seconds;
            TimerText.Compose(_ => UITimerUtil.GetTimerString(seconds));
        }
    }
}
