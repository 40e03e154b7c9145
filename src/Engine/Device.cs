namespace Fennow.Engine;

/// <summary>What the game may know of the machine and program that it runs on.</summary>
public sealed record Device
{
    /// <summary>Where what must last is kept; empty when nothing is to be written.</summary>
    public string PersistentFolder { get; init; } = "";

    /// <summary>The folder of the content that ships with the program.</summary>
    public string ContentFolder { get; init; } = "";

    public string Version { get; init; } = "0.0.0";

    /// <summary>Whether the game runs from its sources, where it may keep records for those who build it.</summary>
    public bool IsDevelopment { get; init; }

    public string Model { get; init; } = "Desktop";

    /// <summary>Two letters, such as "en".</summary>
    public string SystemLanguage { get; init; } = "en";

    /// <summary>A language asked for at this start. It holds before the system's, and before one that was saved.</summary>
    public string? RequestedLanguage { get; init; }

    public Clipboard Clipboard { get; init; } = new();

    public Func<GraphicsInfo> DescribeGraphics { get; init; } = static () => new GraphicsInfo();

    /// <summary>Shows an address in the player's browser; the address has been checked by <see cref="UrlOpener"/>.</summary>
    public Action<Uri> ShowAddress { get; init; } = static _ => { };

    public Reminders Reminders { get; init; } = new();
}
