using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Fennow.Desktop.Reminding;
using Fennow.Desktop.StartUp;
using Fennow.Desktop.Windowing;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Diagnostics;
using Fennow.Game.Samples;
using Fennow.Game.StartUp;

namespace Fennow.Desktop;

/// <summary>One run of the program, with or without a window: the platform, and the game or the sample screen on it.</summary>
internal sealed class Session : IDisposable
{
    private readonly Options options;
    private readonly GameRun? game;
    private readonly PosixSignalRegistration[] signals;
    private readonly CommandQueue reminderCommands = new();
    private readonly ManualResetEventSlim hasSaved = new();

    public Session(Options options, Profile profile)
    {
        this.options = options;
        var managed = options.Screen is { } name && !SampleScreens.Names.Contains(name) ? name : null;
        game = options.Screen is null || managed is not null ? new GameRun(profile, options.Server, managed) : null;
        var folder = profile.SaveFolder(options.Server);
        var device = Machine.Describe() with { PersistentFolder = folder, Reminders = profile.IsTemporary ? new Reminders() : PlayersReminders(folder) };
        Platform = new Platform(
            new SystemClock(),
            device with { RequestedLanguage = options.Language },
            new Preferences(profile.PreferencesFile),
            seed: Environment.TickCount);
        Platform.Log.Written += Print;
        signals = [QuitOn(PosixSignal.SIGINT), QuitOn(PosixSignal.SIGTERM), QuitOn(PosixSignal.SIGHUP)];
    }

    public Platform Platform { get; }

    public bool HasLoggedErrors { get; private set; }

    /// <summary>Whether the program ends because the game could not begin.</summary>
    public bool HasFailed => game is { HasFailed: true };

    /// <summary>Starts the game or the sample screen.</summary>
    /// <returns>What is over when the first screen stands.</returns>
    public FrameTask Begin()
    {
        BuiltIn.AddTo(Platform);
        if (options.HasDeveloperTools)
        {
            DeveloperTools.Enable(Platform, hasOwnServices: options.Server is null);
        }

        return game is null ? SampleScreens.Open(Platform, options.Screen!) : Platform.Tasks.Start(game.Open(Platform));
    }

    /// <summary>For the end of the program, which a full disk must not turn into a crash.</summary>
    public void SavePreferences()
    {
        try
        {
            Platform.Preferences.Save();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Platform.Log.Warning($"The preferences stay as they were: {error.Message}");
        }
    }

    public void Dispose()
    {
        Platform.Application.Quit();
        game?.Dispose();
        SavePreferences();
        reminderCommands.Finish();
        hasSaved.Set();
        Array.ForEach(signals, static signal => signal.Dispose());
    }

    /// <summary>What the system offers. Each of a machine's accounts has its own.</summary>
    private Reminders PlayersReminders(string folder)
    {
        var owner = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..8];
        return OperatingSystem.IsWindows() ? new ScheduledToasts(owner, reminderCommands)
            : SessionTimers.AreThere ? new SessionTimers(owner, reminderCommands)
            : new OpenGameReminders(reminderCommands);
    }

    /// <summary>The game gets to save what it has, as when its window is closed.</summary>
    private PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        Platform.Answers.Post(Platform.Application.Quit);

        // After its console has been closed, Windows ends the program as soon as this is over.
        hasSaved.Wait();
    });

    private void Print(LogEntry entry)
    {
        HasLoggedErrors |= entry.Level >= LogLevel.Error;
        if (entry.Level >= LogLevel.Warning)
        {
            // A failed request goes on with all that was sent and answered, which is for developers.
            var message = options.HasDeveloperTools ? entry.Message : entry.Message.TrimStart().Split('\n')[0];
            Console.Error.WriteLine(entry.Error is null ? $"{entry.Level}: {message}" : $"{entry.Level}: {message}\n{entry.Error}");
        }
    }
}
