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
    };

    /// <summary>Whether a program is found by its name alone.</summary>
    public static bool HasProgram(string name) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, name)));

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
        // Windows itself knows the program for an address. Elsewhere another one does, which gets the address as it is.
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
        try
        {
            Process.Start(start)?.Dispose();
        }
        catch (Win32Exception)
        {
            Console.Error.WriteLine($"This machine has no program to show {address.AbsoluteUri}");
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
