namespace Fennow.Desktop.Windowing;

/// <summary>Keeps the window's frames from eating the processor where the screen does not set the pace.</summary>
internal sealed class FramePacer
{
    /// <summary>So many frames of a rest tell what one costs.</summary>
    private const int MeasuredFrames = 60;

    private static readonly TimeSpan FocusedFrame = TimeSpan.FromSeconds(1 / 60d);
    private static readonly TimeSpan RestingFrame = TimeSpan.FromSeconds(1 / 30d);
    private static readonly TimeSpan SlowFrame = TimeSpan.FromSeconds(1 / 20d);

    /// <summary>Half a core while the game rests. Only without a graphics card does a frame take as much.</summary>
    private static readonly TimeSpan CostlyFrame = RestingFrame / 2;

    private TimeSpan due;
    private TimeSpan workBeforeRest;
    private int restingFrames;

    /// <summary>How long to rest after a frame. A sleep that is too short or too long is made up for by the next; a slow frame is not.</summary>
    /// <param name="work">The processor time that the program has taken so far, on all its threads.</param>
    /// <param name="hasGesture">Whether something moves so fast that it needs more frames than a breath.</param>
    public TimeSpan RestAt(TimeSpan now, TimeSpan work, bool hasFocus, bool isAtRest, bool hasGesture)
    {
        (restingFrames, workBeforeRest) = isAtRest ? (restingFrames + 1, workBeforeRest) : (0, work);
        var isCostly = restingFrames > MeasuredFrames && work - workBeforeRest > restingFrames * CostlyFrame;
        due += !hasFocus || (isCostly && !hasGesture) ? SlowFrame : isAtRest ? RestingFrame : FocusedFrame;
        due = due < now ? now : due;
        return due - now;
    }

    /// <summary>The next frame came early, and those after it count from there.</summary>
    public void Wake(TimeSpan now) => due = now;
}
