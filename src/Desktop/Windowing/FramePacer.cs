namespace Fennow.Desktop.Windowing;

/// <summary>Keeps the window's frames from eating the processor where the screen does not set the pace.</summary>
internal sealed class FramePacer
{
    private static readonly TimeSpan FocusedFrame = TimeSpan.FromSeconds(1 / 60d);
    private static readonly TimeSpan RestingFrame = TimeSpan.FromSeconds(1 / 30d);
    private static readonly TimeSpan UnfocusedFrame = TimeSpan.FromSeconds(1 / 20d);

    private TimeSpan due;

    /// <summary>How long to rest after a frame. A sleep that is too short or too long is made up for by the next; a slow frame is not.</summary>
    public TimeSpan RestAt(TimeSpan now, bool hasFocus, bool isAtRest)
    {
        due += !hasFocus ? UnfocusedFrame : isAtRest ? RestingFrame : FocusedFrame;
        due = due < now ? now : due;
        return due - now;
    }
}
