/*
 * Keeps one in-memory timer for each reminder id, so pending reminders end with the process. A
 * timer that fires does not start the program itself but adds a command to the shared queue, which
 * runs it after earlier ones.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Fennow.Desktop.Windowing;
using Fennow.Engine;

namespace Fennow.Desktop.Reminding;

/// <summary>For a machine that keeps no notifications for later: they come while the game is open.</summary>
internal sealed class OpenGameReminders(CommandQueue commands) : Reminders
{
    private readonly ConcurrentDictionary<int, Timer> waiting = new();

    public override bool CanBeShown => OperatingSystem.IsMacOS() || Machine.HasProgram(NotifySend.Program);

    public override void Schedule(int id, TimeSpan delay, string title, string text)
    {
        // Otherwise the replaced timer would no longer be reachable through its id and could still
        // fire.
        Cancel(id);
        waiting[id] = new Timer(_ => commands.Add(Show(title, text)), state: null, delay, Timeout.InfiniteTimeSpan);
    }

    public override void Cancel(int id)
    {
        if (waiting.TryRemove(id, out var timer))
        {
            timer.Dispose();
        }
    }

    private static ProcessStartInfo Show(string title, string text)
    {
        // Title and text arrive as argv items 1 and 2, so quotes in them are not parsed as script.
        const string Script = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";
        return OperatingSystem.IsMacOS()
            ? new ProcessStartInfo("osascript", ["-e", Script, "--", title, text])
            : new ProcessStartInfo(NotifySend.Program, NotifySend.Arguments(title, text));
    }
}
