using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Fennow.Engine;
using Fennow.Game.Core;

namespace Fennow.Desktop.Windowing;

/// <summary>What the machine that the program runs on tells the game and does for it.</summary>
internal static class Machine
{
    /// <summary>A window would then open all the same, where nobody sees it.</summary>
    public static bool HasNoScreen => OperatingSystem.IsLinux()
        && Array.TrueForAll(["DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER"], static name => string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name)));

    /// <summary>Where one player's saves and preferences lie.</summary>
    public static string ProfileFolder(string profile) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Fennow", "profiles", profile);

    public static Device Describe() => Installation.Device with
    {
        Model = $"{RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}",
        SystemLanguage = Language(),
        Clipboard = new SystemClipboard(),
        ShowAddress = ShowAddress,
    };

    /// <summary>From the first of these variables that is set, such as "de_DE.UTF-8".</summary>
    private static string Language()
    {
        foreach (var name in (string[])["LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"])
        {
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } locale)
            {
                return locale.Split('_', '.', ':', '@')[0] is { Length: 2 } language ? language : "en";
            }
        }

        return "en";
    }

    /// <summary>The address is one argument of one program; no shell reads it.</summary>
    private static void ShowAddress(Uri address)
    {
        var opener = OperatingSystem.IsWindows() ? "explorer" : OperatingSystem.IsMacOS() ? "open" : "xdg-open";
        try
        {
            Process.Start(opener, [address.AbsoluteUri]).Dispose();
        }
        catch (Win32Exception)
        {
            Console.Error.WriteLine($"This machine has no {opener} to show {address.AbsoluteUri}");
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
