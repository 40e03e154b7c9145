/*
 * Keeps the newest log entries in a bounded queue and shows those that pass the filter as rows.
 * Changes to the entries, the filter or the mode only set isStale, and LateUpdate then rebuilds
 * the rows once, however many messages the frame brought. Copy and SendMail read the queue through
 * Text instead, so they follow the filter, but not the copy mode or the hidden calls.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>The console's log: as a list to read, or as a text with whole stack traces to copy and to mail.</summary>
public sealed class LogPage : Component, ILateUpdated
{
    public const int MostEntries = 5000;

    private const double MailDelay = 2;

    private readonly Queue<CapturedEntry> outputs = [];
    private readonly List<object> lines = [];
    private LogLevel? filter;
    private bool copyMode;
    private bool isStale;
    /// <summary>
    /// The scale to return to while this page holds the game paused, otherwise null; TogglePause
    /// tells the two states apart by it.
    /// </summary>
    private double? oldTimeScale;
    private double nextMailTime;

    public required InputField Email { get; set; }

    public required ScrollView Scroll { get; set; }

    public required LoopList Rows { get; set; }

    public required Button ModeButton { get; set; }

    public required Button PauseButton { get; set; }

    public required SceneObject CopyButton { get; set; }

    public required Button CallsButton { get; set; }

    /// <summary>Whether the list leaves out where its messages come from.</summary>
    public bool HideStackTrace
    {
        get;
        set => (field, isStale) = (value, true);
    }

    /// <summary>The entries that pass the filter, the oldest first.</summary>
    public IEnumerable<CapturedEntry> Shown => outputs.Where(entry => filter is null || entry.Level == filter);

    private string Text => string.Concat(Shown.Select(static entry => entry.Text));

    public void HandleLog(LogEntry entry)
    {
        // Makes room before adding, so the queue never holds more than MostEntries; the oldest
        // entry goes first.
        if (outputs.Count == MostEntries)
        {
            outputs.Dequeue();
        }

        outputs.Enqueue(CapturedEntry.Of(entry));
        isStale = true;
    }

    public void ShowOnly(LogLevel level) => (filter, isStale) = (level, true);

    public void ShowAll() => (filter, isStale) = (null, true);

    public void Clear()
    {
        outputs.Clear();
        isStale = true;
    }

    public void ToggleCopyMode()
    {
        (copyMode, isStale) = (!copyMode, true);
        ModeButton.Label?.Value = copyMode ? "View" : "Edit";
        CopyButton.SetActive(copyMode);
    }

    public void ToggleStackTrace()
    {
        HideStackTrace = !HideStackTrace;
        CallsButton.Label?.Value = HideStackTrace ? "Show calls" : "Hide calls";
    }

    public void Copy() => Platform.Device.Clipboard.Text = Text;

    public void TogglePause()
    {
        // Both values on the right are read before either is assigned. From a scale of 0.5, the
        // first press stores 0.5 and sets 0, and the second sets 0.5 and stores null.
        var clock = Platform.Clock;
        (clock.TimeScale, oldTimeScale) = oldTimeScale is { } before ? (before, (double?)null) : (0, clock.TimeScale);
        PauseButton.Label?.Value = oldTimeScale is null ? "Pause" : "Unpause";
    }

    public void ScrollToBottom() => Scroll.NormalizedPosition = Vector2.Zero;

    public void SendMail()
    {
        // After a mail at second 10, a press at 11.9 does nothing and one at 12 sends again.
        if (Platform.Clock.RealTime >= nextMailTime)
        {
            nextMailTime = Platform.Clock.RealTime + MailDelay;
            DebugMail.Send(Platform, Email.Value.Trim(), Text);
        }
    }

    public void LateUpdate()
    {
        if (!isStale)
        {
            return;
        }

        // Lowered before the rows are shown, so that a change made meanwhile leads to another
        // rebuild in the next frame.
        isStale = false;
        lines.Clear();
        foreach (var entry in Shown)
        {
            lines.AddRange(copyMode ? entry.TextLines : entry.MessageLines);
            lines.AddRange(copyMode || HideStackTrace ? [] : entry.CallLines);
        }

        // Who reads the newest lines goes on seeing them.
        var isAtEnd = Scroll.NormalizedPosition.Y < 0.001f || Rows.Area.Size.Y <= Scroll.Area.Size.Y;
        // The position had to be read before this call, because new rows change the height that it
        // is measured against. A list that fits into its window counts as being at the end.
        Rows.Show(lines);
        if (isAtEnd)
        {
            ScrollToBottom();
        }
    }
}
