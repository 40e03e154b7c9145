namespace Fennow.Desktop.Windowing;

/// <summary>Keeps the window's frames from eating the processor where the screen does not set the pace.</summary>
internal sealed class FramePacer
{
    /// <summary>So many frames of a rest tell what one costs.</summary>
    private const int MeasuredFrames = 60;

    /// <summary>Of a core, while the game rests. Only without a graphics card would its frames take more, and there they come seldomer.</summary>
    private const double MostWork = 1 / 3d;

    private static readonly TimeSpan focusedFrame = TimeSpan.FromSeconds(1 / 60d);
    private static readonly TimeSpan restingFrame = TimeSpan.FromSeconds(1 / 30d);
    private static readonly TimeSpan unfocusedFrame = TimeSpan.FromSeconds(1 / 20d);

    private TimeSpan due;
    private TimeSpan workBeforeRest;
    private int restingFrames;

    /// <summary>How long to rest after a frame. A sleep that is too short or too long is made up for by the next; a slow frame is not.</summary>
    /// <param name="work">The processor time that the program has taken so far, on all its threads.</param>
    /// <param name="fewestFrames">How many a second a rest needs to look smooth, whatever they cost.</param>
    public TimeSpan RestAt(TimeSpan now, TimeSpan work, bool hasFocus, bool isAtRest, int fewestFrames)
    {
        (restingFrames, workBeforeRest) = isAtRest ? (restingFrames + 1, workBeforeRest) : (0, work);
        var frame = isAtRest ? restingFrame : focusedFrame;
        if (restingFrames > MeasuredFrames)
        {
            var affordable = (work - workBeforeRest) / restingFrames / MostWork;
            frame = TimeSpan.FromSeconds(Math.Clamp(affordable.TotalSeconds, restingFrame.TotalSeconds, 1d / fewestFrames));
        }

        due += hasFocus || frame > unfocusedFrame ? frame : unfocusedFrame;
        due = due < now ? now : due;
        return due - now;
    }

    /// <summary>The next frame came early, and those after it count from there.</summary>
    public void Wake(TimeSpan now) => due = now;
}
