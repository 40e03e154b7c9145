using System.Runtime.InteropServices;

namespace Fennow.Game.Content;

/// <summary>A content server has content for each kind of machine, in a folder of that name.</summary>
public static class PlatformNameUtil
{
    /// <summary>Each platform as the runtime calls it, and its folder.</summary>
    public static IReadOnlyList<(string Platform, string Folder)> AvailablePlatform { get; } =
    [
        ("Android", "Android"), ("iOS", "iOS"), ("Browser", "WebGL"), ("Windows", "Windows"), ("macOS", "OSX"),
        ("PS4", "PS4"), ("XboxOne", "XBoxOne"), ("tvOS", "tvOS"), ("Linux", "Linux"),
    ];

    public static string RunningPlatformFolder =>
        AvailablePlatform.FirstOrDefault(entry => OperatingSystem.IsOSPlatform(entry.Platform)).Folder
        ?? throw new PlatformNotSupportedException($"Unsupported platform: {RuntimeInformation.OSDescription}");
}
