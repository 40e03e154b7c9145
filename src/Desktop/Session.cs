using System.Runtime.InteropServices;
using Fennow.Desktop.Windowing;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core;
using Fennow.Game.Samples;

namespace Fennow.Desktop;

/// <summary>One run of the program, with or without a window: the platform, and the game or the sample screen on it.</summary>
internal sealed class Session : IDisposable
{
    private readonly Options options;
    private readonly string folder;
    private readonly PosixSignalRegistration[] signals;

    public Session(Options options)
    {
        this.options = options;
        // What a sample screen saves is nobody's progress.
        folder = options.Screen is null ? Machine.ProfileFolder(options.Profile) : Directory.CreateTempSubdirectory("fennow-").FullName;
        var device = Machine.Describe() with { PersistentFolder = folder, ContentFolder = Installation.BuiltContent };
        Platform = new Platform(
            new SystemClock(),
            device with { SystemLanguage = options.Language ?? device.SystemLanguage },
            new Preferences(Path.Combine(folder, "preferences.json")),
            seed: Environment.TickCount);
        Platform.Log.Written += Print;
        signals = [QuitOn(PosixSignal.SIGINT), QuitOn(PosixSignal.SIGTERM)];
    }

    public Platform Platform { get; }

    public bool HasLoggedErrors { get; private set; }

    /// <summary>Starts the game or the sample screen, once the screen has its size.</summary>
    /// <returns>What is over when the first screen stands.</returns>
    public FrameTask Begin()
    {
        BuiltIn.AddTo(Platform);
        return options.Screen is { } name ? SampleScreens.Open(Platform, name) : BeginGame();
    }

    public void Dispose()
    {
        Platform.Application.Quit();
        Platform.Preferences.Save();
        Array.ForEach(signals, static signal => signal.Dispose());
        if (options.Screen is not null)
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private FrameTask BeginGame() => SampleScreens.Open(Platform, "gallery");

    /// <summary>The game gets to save what it has, as when its window is closed.</summary>
    private PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        Platform.Answers.Post(Platform.Application.Quit);
    });

    private void Print(LogEntry entry)
    {
        HasLoggedErrors |= entry.Level >= LogLevel.Error;
        if (entry.Level >= LogLevel.Warning)
        {
            Console.Error.WriteLine(entry.Error is null ? $"{entry.Level}: {entry.Message}" : $"{entry.Level}: {entry.Message}\n{entry.Error}");
        }
    }
}
