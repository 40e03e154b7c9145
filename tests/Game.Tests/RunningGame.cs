using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.StartUp;
using Fennow.Game.Tests.Backend;
using Fennow.Game.Tests.Rooms;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Server.Players;
using Fennow.Server.Storage;

namespace Fennow.Game.Tests;

/// <summary>
/// The whole game as a player has it, without a window: the built content, and <see cref="RunningServices"/> of its own or
/// shared with other players. An error in either log fails the test. Static calls, such as those of
/// <see cref="GameEngine"/>, mean the game that was last told to do something; <see cref="Read"/> asks another one.
/// <code>
/// using var game = RunningGame.InMenu();
/// game.Click("Settings");
/// game.RunUntil(() => game.Shows("Language"));
/// </code>
/// </summary>
public sealed class RunningGame : IDisposable
{
    private const double FrameSeconds = 1 / 60d;
    private const double LongestWaitSeconds = 120;

    private readonly string folder = Directory.CreateTempSubdirectory("fennow-game-").FullName;
    private readonly List<LogEntry> log = [];
    private readonly SignInClients? signInClients;
    private readonly int seed;
    private readonly bool ownsServices;
    private FennowGame game;
    private long allocatedInLastFrame;
    private int skippedFrames;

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
        (Platform, game) = Open();
        LegalValidation.Accept(Platform.Preferences);
        services.Join(this);
    }

    public RunningServices Services { get; }

    /// <summary>Another one after each restart.</summary>
    public Platform Platform { get; private set; }

    /// <summary>The network between this game and the services, to watch or to break.</summary>
    public TestProxy Proxy { get; }

    /// <summary>The way to the rooms alone, to delay or to cut. It is also cut and mended with <see cref="Proxy"/>.</summary>
    public RoomLink RoomLink { get; }

    /// <summary>The game's persistent folder.</summary>
    public string SaveFolder => Path.Combine(folder, "player");

    public IReadOnlyList<LogEntry> Log => log;

    /// <summary>What the game has sent to the player's browser.</summary>
    public List<Uri> OpenedAddresses { get; } = [];

    /// <summary>The titles of the reminders that the desktop was given to show.</summary>
    public List<string> Reminders { get; } = [];

    /// <summary>The events for the reports so far, such as "Level_Up User_Level=2".</summary>
    public string[] Tracked =>
    [
        .. File.ReadLines(Path.Combine(SaveFolder, "analytics.jsonl")).Select(static line => JsonNode.Parse(line)!).Select(static line =>
            line["name"] + string.Concat(line["arguments"]!.AsObject().Select(static argument => $" {argument.Key}={argument.Value}"))),
    ];

    /// <summary>For tests of failures: errors in the game's log no longer fail the test.</summary>
    public bool ExpectsErrors { get; set; }

    /// <summary>For a slow machine: the game runs only one of so many frames.</summary>
    public int FrameStride { get; set; } = 1;

    /// <summary>False while a slow game is still busy with its last frame.</summary>
    public bool HasJustRun => skippedFrames == 0;

    /// <summary>The real time that the game's own part of the last frame took.</summary>
    public TimeSpan TimeOfLastFrame { get; private set; }

    /// <summary>All texts that are drawn, from back to front.</summary>
    public IEnumerable<string> Texts => Drawn<Text>().Select(static text => text.Value).Where(static value => value.Length > 0);

    /// <summary>The player as the services have stored them at this moment.</summary>
    public Player Stored => Read(() => Services.Host.Database.Read(LoggedIn));

    private double Now => Services.Clock.RealTime;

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

    /// <summary>Asks this game through static calls, and leaves the current game as it is.</summary>
    public T Read<T>(Func<T> read)
    {
        var before = Platform.Current;
        Platform.MakeCurrent();
        try
        {
            return read();
        }
        finally
        {
            before.MakeCurrent();
        }
    }

    public void RunToMenu() => RunUntil(() => game.IsLaunched && game.HasSettled);

    /// <summary>Ends the program and starts it again on the same folders, up to the menu unless told otherwise.</summary>
    /// <param name="after">How long the player stays away.</param>
    public void Restart(TimeSpan after = default, bool toMenu = true)
    {
        game.Dispose();
        Services.Clock.Move(after.TotalSeconds);
        (Platform, game) = Open();
        if (toMenu)
        {
            RunToMenu();
        }
    }

    /// <summary>Changes the player at the services, as if they had earned it, and has the game fetch its belongings anew.</summary>
    public void Give(Action<Player> change)
    {
        Platform.MakeCurrent();
        Task.Run(() => Services.Host.Database.ChangeAsync<Player>(transaction =>
        {
            var player = LoggedIn(transaction);
            change(player);
            return player;
        })).GetAwaiter().GetResult();
        Await(GameEngine.Module<IAccountModule>().ReinitAllAccountRelativeModules());
    }

    /// <summary>Runs frames of a sixtieth of a second, at least one. Every answer of the services takes one frame.</summary>
    public void Run(double seconds = 0)
    {
        var end = Now + seconds;
        do
        {
            Frame(FrameSeconds);
        }
        while (Now < end);
    }

    /// <summary>Runs one frame and tells the bytes that the game allocated in it.</summary>
    public long RunMeasuredFrame()
    {
        Frame(FrameSeconds);
        return allocatedInLastFrame;
    }

    /// <summary>Lets a long time pass in one frame, for the game and the services alike.</summary>
    public void Pass(TimeSpan time) => Frame(time.TotalSeconds);

    public void RunUntil(Func<bool> isReached, [CallerArgumentExpression(nameof(isReached))] string goal = "") =>
        RunUntil(isReached, goal, LongestWaitSeconds);

    /// <summary>Runs frames while the clock stands still: for a push, whose real time must not use up a wait of the game.</summary>
    public void WaitUntil(Func<bool> isReached, [CallerArgumentExpression(nameof(isReached))] string goal = "") =>
        RunUntil(isReached, goal, seconds: 0);

    /// <summary>Waits as a task of the game would: for another task, a call or a procedure.</summary>
    public T Await<T>(T awaited, [CallerArgumentExpression(nameof(awaited))] string goal = "")
    {
        Platform.MakeCurrent();
        var task = awaited as FrameTask ?? Platform.Tasks.Start(new[] { awaited }.GetEnumerator());
        RunUntil(() => task.IsOver, goal);
        return awaited;
    }

    /// <summary>Waits for the end of an operation at the services, however it goes.</summary>
    public BackendProcess<T> Finish<T>(BackendProcess<T> process)
        where T : class
    {
        Await(process.Coroutine, process.GetType().Name);
        return process;
    }

    /// <param name="text">A term, or words as the player reads them.</param>
    public bool Shows(string text) => Texts.Any(shown => shown.Contains(Platform.Texts[text], StringComparison.Ordinal));

    /// <inheritdoc cref="Click" path="/param"/>
    public bool CanClick(string control) => Reachable(control) is not null;

    /// <summary>Waits until the pointer can reach a control, and clicks it.</summary>
    /// <param name="control">Its name in the template, or what stands on it: a term or the words.</param>
    public void Click(string control)
    {
        RunUntil(() => Reachable(control) is not null, $"a control \"{control}\" that can be clicked");
        ClickAt(Reachable(control)!.Area.Bounds.Center);
    }

    public void ClickAt(Vector2 place)
    {
        Do(new PointerMoved(place), new PointerPressed(place));
        Do(new PointerReleased(place));
    }

    /// <summary>Gives the game this input in one frame.</summary>
    public void Do(params InputEvent[] inputs)
    {
        Array.ForEach(inputs, Platform.Input.Post);
        Run();
    }

    public override string ToString() =>
        $"On the screen: {string.Join(" | ", Texts)}\nLast in the log:\n{string.Join('\n', log.TakeLast(8).Select(static entry => entry.Message))}";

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
    internal void Arrive()
    {
        RunToMenu();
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
        skippedFrames = (skippedFrames + 1) % FrameStride;
        if (!HasJustRun)
        {
            return;
        }

        // Before the count: changing the current game allocates.
        Platform.MakeCurrent();
        var (before, began) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
        Platform.RunFrame();
        TimeOfLastFrame = Stopwatch.GetElapsedTime(began);
        allocatedInLastFrame = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static Player LoggedIn(Transaction transaction) =>
        transaction.Player(GameEngine.Module<IAccountModule>().UserId) ?? throw new InvalidOperationException("Nobody is logged in.");

    private (Platform, FennowGame) Open()
    {
        var device = Installation.Device with
        {
            PersistentFolder = SaveFolder,
            ShowAddress = OpenedAddresses.Add,
            ShowReminder = (title, _) => Reminders.Add(title),
        };
        var platform = new Platform(new ClockSinceStart(Services.Clock), device, new Preferences(Path.Combine(folder, "preferences.json")), seed);
        platform.Log.Written += Note;
        BuiltIn.AddTo(platform);
        var opened = new FennowGame(platform, signInClients, RoomLink.Open);
        opened.Launch(Proxy.Root);
        return (platform, opened);
    }

    private void Note(LogEntry entry)
    {
        log.Add(entry);
        if (entry.Level >= LogLevel.Error && !ExpectsErrors)
        {
            Services.Fail($"The game logged an error: {entry.Message}\n{entry.Error}");
        }
    }

    private void RunUntil(Func<bool> isReached, string goal, double seconds)
    {
        Platform.MakeCurrent();
        var end = Now + seconds;
        var waited = Stopwatch.StartNew();
        while (!isReached())
        {
            // A push comes in real time: at the end of the game's time the clock stands still for it.
            var hasTime = Now < end;
            if (!hasTime && waited.Elapsed > RunningServices.Patience)
            {
                Assert.Fail($"Never reached: {goal}\n{this}");
            }

            Frame(hasTime ? FrameSeconds : 0);
        }
    }

    private void Frame(double seconds)
    {
        Services.RunFrame(seconds);
        Platform.MakeCurrent();
    }

    private Control? Reachable(string name) => Platform.Scenes.FindAll<Control>().Find(control =>
        (control.Object.Name == name || control.Object.GetInChildren<Text>()?.Value == Platform.Texts[name])
        && (control is UButton button ? button.ValidateClickability() : control.IsInteractable())
        && Platform.Interface.Pointer.FindGraphic(control.Area.Bounds.Center)?.Object.GetInParents<Control>() == control);

    private IEnumerable<T> Drawn<T>() =>
        Platform.Interface.Drawing.Items.ToArray().Where(static item => item.Alpha > 0).Select(static item => item.Source).OfType<T>();

    /// <summary>The shared clock as one run of the program sees it: its seconds count from its own start.</summary>
    private sealed class ClockSinceStart(IClock shared) : FrameClock
    {
        private readonly double start = shared.RealTime;

        public override double RealTime => shared.RealTime - start;

        public override long Epoch => shared.Epoch;
    }
}
