using System.Diagnostics;
using System.Runtime.InteropServices;
using Fennow.Desktop.Reminding;
using Fennow.Desktop.Windowing;
using Fennow.Game.Core;

namespace Fennow.Desktop;

/// <summary>
/// Where the program says why it does not run. Who has started a published game with a click has no terminal, and gets a
/// message box.
/// </summary>
internal static class Terminal
{
    private const int ParentProcess = -1;

    /// <summary>Without one of these a run lasts until somebody ends it, who can close a box too.</summary>
    private static readonly string[] unwatched = ["--headless", "--screenshot", "--timed"];

    /// <summary>Whether only a box reaches the player.</summary>
    public static bool IsMissing =>
        !Installation.Device.IsDevelopment && Console.IsErrorRedirected && !Environment.GetCommandLineArgs().Intersect(unwatched).Any();

    /// <summary>Before the first word: a published game for Windows has no console of its own, but may use the one that it was started from.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows())
        {
            AttachConsole(ParentProcess);
        }
    }

    public static void Complain(string text)
    {
        Console.Error.WriteLine(text);
        if (IsMissing)
        {
            ShowBox(text);
        }
    }

    /// <summary>For an error that has ended the game.</summary>
    public static void Explain(Exception error)
    {
        if (error is DllNotFoundException)
        {
            // The loader's own words tell when the library is there and the system's C library lacks what it calls.
            Complain(error.Message.Contains("GLIBC_", StringComparison.Ordinal)
                ? "This Linux is too old for Fennow, which takes one from 2022 or later, such as Debian 12 or Ubuntu 22.04."
                : "Fennow is not complete: its library SDL2 is missing. A virus scanner may have taken it away. Unpack or copy the game's whole folder once more.");
            return;
        }

        Console.Error.WriteLine(error);
        Complain(error is FileNotFoundException or DirectoryNotFoundException
            ? $"Fennow is not complete. Unpack or copy its whole folder once more.\n\n{error.Message}"
            : $"Fennow had to close, for something went wrong.\n\n{error.Message}");
    }

    /// <summary>Also without the game's own libraries, one of which may be what is missing.</summary>
    private static void ShowBox(string text)
    {
        const string Title = "Fennow";
        const uint Error = 0x10;
        if (OperatingSystem.IsWindows())
        {
            MessageBox(window: 0, text, Title, Error);
            return;
        }

        try
        {
            Sdl.ShowError(Title, text);
        }
        catch (DllNotFoundException)
        {
            // Where neither is there, the text stands where errors are written, and nothing more can be done.
            if (Machine.HasProgram(NotifySend.Program))
            {
                Process.Start(NotifySend.Program, NotifySend.Arguments(Title, text)).Dispose();
            }
        }
    }

    [DllImport("user32.dll", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    private static extern int MessageBox(nint window, string text, string title, uint kind);

    [DllImport("kernel32.dll")]
    private static extern int AttachConsole(int process);
}
