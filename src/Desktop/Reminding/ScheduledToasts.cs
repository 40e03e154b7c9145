using System.Diagnostics;
using System.Globalization;
using Fennow.Engine;

namespace Fennow.Desktop.Reminding;

/// <summary>Notifications that Windows itself shows at their time, whether the game runs or not.</summary>
/// <param name="owner">Keeps the notifications of several players apart.</param>
internal sealed class ScheduledToasts(string owner, CommandQueue commands) : Reminders
{
    /// <summary>Takes the old one away, and adds one when there is a title. Its words come as variables, so that none is read as a command.</summary>
    private const string Script =
        """
        $manager = [Windows.UI.Notifications.ToastNotificationManager, Windows.UI.Notifications, ContentType = WindowsRuntime]
        $notifier = $manager::CreateToastNotifier('{1AC14E77-02E7-4E5D-B744-2EB1AE5198B7}\WindowsPowerShell\v1.0\powershell.exe')
        foreach ($old in @($notifier.GetScheduledToastNotifications())) { if ($old.Id -eq $env:FENNOW_ID) { $notifier.RemoveFromSchedule($old) } }
        if ($env:FENNOW_TITLE) {
            $toast = $manager::GetTemplateContent([Windows.UI.Notifications.ToastTemplateType]::ToastText02)
            $lines = $toast.GetElementsByTagName('text')
            $null = $lines.Item(0).AppendChild($toast.CreateTextNode($env:FENNOW_TITLE))
            $null = $lines.Item(1).AppendChild($toast.CreateTextNode($env:FENNOW_TEXT))
            $scheduled = New-Object Windows.UI.Notifications.ScheduledToastNotification $toast, ([DateTimeOffset]::Parse($env:FENNOW_DUE))
            $scheduled.Id = $env:FENNOW_ID
            $notifier.AddToSchedule($scheduled)
        }
        """;

    public override bool OutliveGame => true;

    public override void Schedule(int id, TimeSpan delay, string title, string text) =>
        Run(id, ("FENNOW_TITLE", title), ("FENNOW_TEXT", text), ("FENNOW_DUE", (DateTimeOffset.UtcNow + delay).ToString("o", CultureInfo.InvariantCulture)));

    public override void Cancel(int id) => Run(id);

    private void Run(int id, params ReadOnlySpan<(string Name, string Value)> variables)
    {
        var command = new ProcessStartInfo("powershell.exe", ["-NoProfile", "-NonInteractive", "-Command", Script]) { CreateNoWindow = true };
        command.Environment["FENNOW_ID"] = $"{owner}{id}";
        foreach (var (name, value) in variables)
        {
            command.Environment[name] = value;
        }

        commands.Add(command);
    }
}
