using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Time;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>Shows its object with the time that is left until a date, and hides it when that has come.</summary>
public sealed class ClanCountdown : Component, IUpdated
{
    private DateTimeOffset end;
    private long shownSeconds;

    public event Action? Ended;

    public required Text TimerText { get; set; }

    public bool IsCounting => end > LocalDate.Now;

    public void Until(DateTimeOffset date)
    {
        (end, shownSeconds) = (date, -1);
        Object.SetActive(IsCounting);
        if (IsCounting)
        {
            Update();
        }
    }

    public void Update()
    {
        var remaining = (long)(end - LocalDate.Now).TotalMilliseconds;
        if (remaining < 1)
        {
            Object.SetActive(false);
            Ended?.Invoke();
        }
        else if (remaining / 1000 != shownSeconds)
        {
            shownSeconds = remaining / 1000;

            // From an hour on with its unit: "07:59" alone reads as minutes.
            TimerText.Value = remaining < TimeSpan.MillisecondsPerHour ? TimeUtil.FormatTime(remaining) : TimeUtil.FormatLongTime(remaining);
        }
    }
}
