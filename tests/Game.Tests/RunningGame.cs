using System.Diagnostics;
using System.Text.Json.Nodes;
using Fennow.Engine;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.Services.Notifications;
using Fennow.Game.StartUp;
using Fennow.Game.Tests.Backend;
using Fennow.Game.Tests.Rooms;
using Fennow.Protocol.Backend.Push;
using Fennow.Server.Players;
using Fennow.Server.Storage;

namespace Fennow.Game.Tests;

/// <summary>
/// The whole game as a player has it, without a window: the built content, and <see cref="RunningServices"/> of its own or
/// shared with other players. An error in either log fails the test. Static calls, such as those of
/// <see cref="GameEngine"/>, mean the game that was last told to do something; <see cref="PlayedGame.Read{T}"/> asks another one.
/// <code>
/// using var game = RunningGame.InMenu();
/// game.Click("Settings");
/// game.RunUntil(() => game.Shows("Language"));
/// </code>
/// </summary>
public sealed class RunningGame : PlayedGame, IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("fennow-game-").FullName;
    private readonly List<LogEntry> log = [];
    private readonly TestReminders reminders;
    private readonly SignInClients? signInClients;
    private readonly int seed;
    private readonly bool ownsServices;
    private Platform platform;
    private FennowGame game;
    private ClockSinceStart clock;
    private long allocatedInLastFrame;
    private int framesToSkip;

    /// <summary>Stands at the title screen, before the first frame, with a player who has accepted the terms and is alone.</summary>
    /// <param name="settings">What differs from the services' shipped settings: <c>{"newUser": {"gold": 9000}}</c>.</param>
    /// <param name="providers">The outside providers of accounts; none unless given.</param>
    public RunningGame(string settings = "{}", TestProviders? providers = null)
        : this(new RunningServices(settings, providers), seed: 0, providers?.Clients) => ownsServices = true;

    internal RunningGame(RunningServices services, int seed, SignInClients? signInClients = null)
    {
        Services = services;
        this.seed = seed;
        this.signInClients = signInClients;
        Proxy = new TestProxy(new Uri(services.Host.Root));
        RoomLink = services.Rooms.AddLink();
        Proxy.WasCut += RoomLink.Cut;
        Proxy.WasMended += RoomLink.Mend;
        reminders = new TestReminders(services.Clock);
        (platform, game, clock) = Open();
        LegalValidation.Accept(Platform.Preferences);
        services.Join(this);
    }

    public RunningServices Services { get; }

    /// <summary>Another one after each restart.</summary>
    public override Platform Platform => platform;

    /// <summary>The network between this game and the services, to watch or to break.</summary>
    public TestProxy Proxy { get; }

    /// <summary>The way to the rooms alone, to delay or to cut. It is also cut and mended with <see cref="Proxy"/>.</summary>
    public RoomLink RoomLink { get; }

    /// <summary>The game's persistent folder.</summary>
    public string SaveFolder => Path.Combine(folder, "player");

    public IReadOnlyList<LogEntry> Log => log;

    /// <summary>What the game has sent to the player's browser.</summary>
    public List<Uri> OpenedAddresses { get; } = [];

    /// <summary>The titles of the reminders that the desktop has shown, also while the game was closed.</summary>
    public IReadOnlyList<string> Reminders => reminders.Shown;

    public bool LacksReminders
    {
        set => reminders.AreMissing = value;
    }

    /// <summary>The events for the reports so far, such as "Level_Up User_Level=2".</summary>
    public string[] Tracked =>
    [
        .. File.ReadLines(Path.Combine(SaveFolder, "analytics.jsonl")).Select(static line => JsonNode.Parse(line)!).Select(static line =>
            line["name"] + string.Concat(line["arguments"]!.AsObject().Select(static argument => $" {argument.Key}={argument.Value}"))),
    ];

    /// <summary>For tests of failures: errors in the game's log no longer fail the test.</summary>
    public bool ExpectsErrors { get; set; }

    /// <summary>That of the player's desktop, from the next start on.</summary>
    public string SystemLanguage { get; set; } = Installation.Device.SystemLanguage;

    /// <summary>For a slow machine: the game runs only one of so many frames.</summary>
    public int FrameStride { get; set; } = 1;

    /// <summary>False while a slow game is still busy with its last frame.</summary>
    public bool HasJustRun { get; private set; }

    /// <summary>Draws each frame, for who wants to see it.</summary>
    public Action? Draw { get; set; }

    /// <summary>The real time that the game's own part of the last frame took.</summary>
    public TimeSpan TimeOfLastFrame { get; private set; }

    /// <summary>The player as the services have stored them at this moment.</summary>
    public Player Stored => Read(() => Services.Host.Database.Read(LoggedIn));

    /// <summary>A new player who has just arrived in the menu.</summary>
    /// <inheritdoc cref="RunningGame(string, TestProviders)" path="/param"/>
    public static RunningGame InMenu(string settings = "{}")
    {
        var game = new RunningGame(settings);
        try
        {
            game.Arrive();
            return game;
        }
        catch
        {
            game.Dispose();
            throw;
        }
    }

    /// <summary>The machine is busy with something else: the game runs no frame for so long, and does not make up for it.</summary>
    public void Hang(double seconds)
    {
        framesToSkip = (int)(seconds / FrameSeconds);
        clock.CanLeap = false;
    }

    public void RunToMenu() => RunUntil(() => game.IsLaunched && game.HasSettled);

    /// <summary>Ends the program and starts it again on the same folders, up to the menu unless told otherwise.</summary>
    /// <param name="after">How long the player stays away.</param>
    public void Restart(TimeSpan after = default, bool toMenu = true)
    {
        game.Dispose();
        Services.Clock.Move(after.TotalSeconds);
        (platform, game, clock) = Open();
        if (toMenu)
        {
            RunToMenu();
        }
    }

    /// <summary>Changes the player at the services, as if they had earned it, and has the game fetch its belongings anew.</summary>
    public void Give(Action<Player> change)
    {
        ChangeUnnoticed(change);
        Await(GameEngine.Module<IAccountModule>().ReinitAllAccountRelativeModules());
    }

    /// <summary>The same on another machine: the game goes on believing what it held.</summary>
    public void ChangeUnnoticed(Action<Player> change)
    {
        Platform.MakeCurrent();

        // The services carry it out on a thread of their own, which knows nothing of this game.
        var here = ExecutionContext.Capture()!;
        Task.Run(() => Services.Host.Database.ChangeAsync<Player>(transaction =>
        {
            ExecutionContext.Run(here, _ => change(LoggedIn(transaction)), null);
            return default;
        })).GetAwaiter().GetResult();
    }

    /// <summary>The game receives this as if the services had pushed it.</summary>
    public void Push(object record)
    {
        Platform.MakeCurrent();
        NetworkCom.SocketEvents.CallEvent(new Message { type = record.GetType().Name, payload = record });
    }

    /// <summary>Runs one frame and tells the bytes that the game allocated in it.</summary>
    public long RunMeasuredFrame()
    {
        RunFrame(FrameSeconds);
        return allocatedInLastFrame;
    }

    /// <summary>Lets a long time pass in one frame, for the game and the services alike.</summary>
    public void Pass(TimeSpan time) => RunFrame(time.TotalSeconds);

    /// <summary>The machine sleeps: time passes for the services and the clock, but not one frame runs.</summary>
    public void Sleep(TimeSpan time)
    {
        var couldLeap = clock.CanLeap;
        clock.CanLeap = false;
        Pass(time);
        clock.CanLeap = couldLeap;
    }

    /// <summary>Waits for the end of an operation at the services, however it goes.</summary>
    public BackendProcess<T> Finish<T>(BackendProcess<T> process)
        where T : class
    {
        Await(process.Coroutine, process.GetType().Name);
        return process;
    }

    public override string ToString() =>
        $"{base.ToString()}\nLast in the log:\n{string.Join('\n', log.TakeLast(8).Select(static entry => entry.Message))}";

    /// <summary>Ends this game. Services that it shares go on, with their other players.</summary>
    public void Dispose()
    {
        Close();
        if (ownsServices)
        {
            Services.Dispose();
        }
    }

    /// <summary>The chat connects in real time: left to itself, its answer would fall into any frame of the test.</summary>
    /// <remarks>The player wants reminders, so that no question about them comes up.</remarks>
    internal void Arrive()
    {
        RunToMenu();
        GameEngine.Module<INotificationModule>().AreWanted = true;
        WaitUntil(static () => GameEngine.Module<IChatModule>().IsConnected);
    }

    internal void Close()
    {
        if (Services.Leave(this))
        {
            game.Dispose();
            Proxy.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }

    internal void RunOwnFrame()
    {
        HasJustRun = framesToSkip == 0;
        if (!HasJustRun)
        {
            framesToSkip--;
            return;
        }

        framesToSkip = FrameStride - 1;

        // Before the count: changing the current game allocates.
        Platform.MakeCurrent();
        var (before, began) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
        Platform.RunFrame(Draw);
        TimeOfLastFrame = Stopwatch.GetElapsedTime(began);
        allocatedInLastFrame = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    protected override void RunFrame(double seconds)
    {
        Services.RunFrame(seconds);
        Platform.MakeCurrent();
    }

    private static Player LoggedIn(Transaction transaction) =>
        transaction.Player(GameEngine.Module<IAccountModule>().UserId) ?? throw new InvalidOperationException("Nobody is logged in.");

    private (Platform, FennowGame, ClockSinceStart) Open()
    {
        var device = Installation.Device with
        {
            PersistentFolder = SaveFolder,
            SystemLanguage = SystemLanguage,
            ShowAddress = OpenedAddresses.Add,
            Reminders = reminders,
        };
        var clock = new ClockSinceStart(Services.Clock);
        var platform = new Platform(clock, device, new Preferences(Path.Combine(folder, "preferences.json")), seed);
        platform.Log.Written += Note;
        BuiltIn.AddTo(platform);
        var opened = new FennowGame(platform, signInClients, RoomLink.Open);
        opened.Launch(Proxy.Root);
        return (platform, opened, clock);
    }

    private void Note(LogEntry entry)
    {
        log.Add(entry);
        if (entry.Level >= LogLevel.Error && !ExpectsErrors)
        {
            Services.Fail($"The game logged an error: {entry.Message}\n{entry.Error}");
        }
    }

    /// <summary>The shared clock as one run of the program sees it: its seconds count from its own start.</summary>
    private sealed class ClockSinceStart(IClock shared) : FrameClock
    {
        private readonly double start = shared.RealTime;

        public override double RealTime => shared.RealTime - start;

        public override long Epoch => shared.Epoch;

        /// <summary>Whether a frame stands for all the time since the last one, so that tests can let hours pass in one. Elsewhere none does.</summary>
        public bool CanLeap { get; set; } = true;

        protected override double LongestFrame => CanLeap ? base.LongestFrame : 1 / 3d;

        protected override double LongestStall => CanLeap ? base.LongestStall : 60;
    }
}
