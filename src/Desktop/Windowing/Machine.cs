using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Fennow.Engine;
using Fennow.Engine.Localisation;
using Fennow.Game.Core;

namespace Fennow.Desktop.Windowing;

/// <summary>What the machine that the program runs on tells the game and does for it.</summary>
internal static class Machine
{
    /// <summary>Where one player's saves and preferences lie.</summary>
    public static string ProfileFolder(string profile) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Fennow", "profiles", profile);

    public static Device Describe() => Installation.Device with
    {
        Model = $"{RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}",
        SystemLanguage = Language(),
        Clipboard = new SystemClipboard(),
        DescribeGraphics = Sdl.DescribeGraphics,
        ShowAddress = ShowAddress,
        ShowReminder = ShowReminder,
    };

    /// <summary>The first of the player's languages that the game speaks. On Linux variables name them, elsewhere the system's settings.</summary>
    private static string Language() =>
        (OperatingSystem.IsLinux() ? LanguagesInEnvironment() : Sdl.PreferredLanguages()).FirstOrDefault(Texts.Languages.Contains, "en");

    /// <summary>From the first of these variables that is set, such as "de_DE.UTF-8" or "pt_BR:es".</summary>
    private static List<string> LanguagesInEnvironment()
    {
        var locales = ((string[])["LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"]).Select(Environment.GetEnvironmentVariable).FirstOrDefault(static value => !string.IsNullOrEmpty(value));
        return [.. (locales ?? "").Split(':').Select(static locale => locale.Split('_', '.', '@')[0])];
    }

    private static void ShowAddress(Uri address)
    {
        var opener = OperatingSystem.IsWindows() ? "explorer" : OperatingSystem.IsMacOS() ? "open" : "xdg-open";
        Run(opener, [address.AbsoluteUri], address.AbsoluteUri);
    }

    private static void ShowReminder(string title, string text)
    {
        // Without a window nobody plays, and Windows has no program that shows a notification.
        if (!Sdl.IsRunning || OperatingSystem.IsWindows())
        {
            return;
        }

        if (OperatingSystem.IsMacOS())
        {
            const string Script = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";
            Run("osascript", ["-e", Script, "--", title, text], title);
        }
        else
        {
            Run("notify-send", ["--app-name=Fennow", "--", title, text], title);
        }
    }

    /// <summary>Each argument reaches the program as it is; no shell reads it.</summary>
    private static void Run(string program, string[] arguments, string shown)
    {
        try
        {
            Process.Start(program, arguments).Dispose();
        }
        catch (Win32Exception)
        {
            Console.Error.WriteLine($"This machine has no {program} to show {shown}");
        }
    }

    /// <summary>The machine's clipboard once there is a window, and the game's own without one.</summary>
    private sealed class SystemClipboard : Clipboard
    {
        public override string Text
        {
            get => Sdl.IsRunning ? Sdl.ClipboardText : base.Text;
            set
            {
                base.Text = value;
                if (Sdl.IsRunning)
                {
                    Sdl.ClipboardText = value;
                }
            }
        }
    }
}
