using Fennow.Engine;

namespace Fennow.Game.Tests;

/// <summary>A desktop that shows reminders at their time, whether the game runs or not.</summary>
public sealed class TestReminders(IClock clock) : Reminders
{
    private readonly Dictionary<int, (double Due, string Title)> waiting = [];
    private readonly List<string> shown = [];

    public override bool CanBeShown => !AreMissing;

    public override bool OutliveGame => true;

    /// <summary>For a machine that has nothing to show them with.</summary>
    public bool AreMissing { get; set; }

    /// <summary>The titles so far.</summary>
    public IReadOnlyList<string> Shown
    {
        get
        {
            foreach (var (id, reminder) in waiting.Where(entry => entry.Value.Due <= clock.RealTime).OrderBy(static entry => entry.Value.Due).ToList())
            {
                shown.Add(reminder.Title);
                waiting.Remove(id);
            }

            return shown;
        }
    }

    public override void Schedule(int id, TimeSpan delay, string title, string text)
    {
        Cancel(id);
        waiting[id] = (clock.RealTime + delay.TotalSeconds, title);
    }

    public override void Cancel(int id)
    {
        // What was due has been shown already.
        _ = Shown;
        waiting.Remove(id);
    }
}
