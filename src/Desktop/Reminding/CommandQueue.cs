using System.ComponentModel;
using System.Diagnostics;

namespace Fennow.Desktop.Reminding;

/// <summary>Runs programs of the system one after the other, while the game goes on.</summary>
internal sealed class CommandQueue
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    private Task last = Task.CompletedTask;

    /// <summary>Each argument reaches the program as it is; no shell reads it.</summary>
    public void Add(ProcessStartInfo command) => last = last.ContinueWith(_ => Run(command), TaskScheduler.Default);

    /// <summary>For the end of the game: what was asked for is still done.</summary>
    public void Finish() => last.Wait(patience);

    private static void Run(ProcessStartInfo command)
    {
        command.RedirectStandardError = true;
        try
        {
            using var process = Process.Start(command)!;
            var complaint = process.StandardError.ReadToEnd();
            process.WaitForExit();
            if (process.ExitCode != 0)
            {
                Console.Error.WriteLine($"{command.FileName}: {complaint.Trim()}");
            }
        }
        catch (Win32Exception)
        {
            Console.Error.WriteLine($"This machine has no {command.FileName}.");
        }
    }
}
