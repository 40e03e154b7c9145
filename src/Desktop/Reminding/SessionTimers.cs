using System.Globalization;
using Fennow.Desktop.Windowing;
using Fennow.Engine;

namespace Fennow.Desktop.Reminding;

/// <summary>Timers of the user's session on Linux, which send the notification whether the game runs or not. They end with the session.</summary>
/// <param name="owner">Keeps the timers of several players apart.</param>
internal sealed class SessionTimers(string owner, CommandQueue commands) : Reminders
{
    private const string BusAddress = "DBUS_SESSION_BUS_ADDRESS";

    /// <summary>Whether there is a manager of the session that keeps timers, and a program that sends notifications.</summary>
    public static bool AreThere =>
        File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "", "systemd", "private"))
        && Machine.HasProgram("systemd-run") && Machine.HasProgram(NotifySend.Program);

    public override bool OutliveGame => true;

    public override void Schedule(int id, TimeSpan delay, string title, string text)
    {
        Cancel(id);

        // By the date, so that it is not late by the time that the machine sleeps. A name that was in use may still be taken.
        var due = DateTime.UtcNow + delay;
        string[] bus = Environment.GetEnvironmentVariable(BusAddress) is { Length: > 0 } address ? [$"--setenv={BusAddress}={address}"] : [];
        commands.Add(new("systemd-run",
        [
            "--user", "--quiet", "--collect", $"--unit={Name(id)}{due.Ticks}", "--description=Fennow", .. bus,
            string.Create(CultureInfo.InvariantCulture, $"--on-calendar={due:yyyy-MM-dd HH:mm:ss} UTC"), "--timer-property=AccuracySec=1s",
            NotifySend.Program, .. NotifySend.Arguments(title, text).Select(static argument => argument.Replace("$", "$$")),
        ]));
    }

    public override void Cancel(int id) => commands.Add(new("systemctl", ["--user", "--quiet", "stop", $"{Name(id)}*.timer"]));

    private string Name(int id) => $"fennow-{owner}-{id}-";
}
