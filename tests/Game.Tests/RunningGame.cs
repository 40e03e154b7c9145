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
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.StartUp;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Server.Accounts;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Storage;

namespace Fennow.Game.Tests;

/// <summary>
/// The whole game as a player has it, without a window: the real services with a fresh database, the built content, and
/// one clock for both ends that moves only when the test says so. An error in either log fails the test.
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

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly string folder = Directory.CreateTempSubdirectory("fennow-game-").FullName;
    private readonly ServicesHost services;
    private readonly List<LogEntry> log = [];
    private ManualClock clock = new();
    private FennowGame game;
    private string? failure;

    /// <summary>Stands at the title picture, before the first frame, with a player who has accepted the terms.</summary>
    /// <param name="settings">What differs from the services' shipped settings: <c>{"newUser": {"gold": 9000}}</c>.</param>
    /// <param name="socialAccounts">Who vouches for the accounts of outside providers; nobody unless given.</param>
    public RunningGame(string settings = "{}", ISocialAccounts? socialAccounts = null)
    {
        Directory.CreateDirectory(ServicesFolder);
        File.WriteAllText(Path.Combine(ServicesFolder, "services.json"), settings);
        var options = new ServicesOptions(ServicesFolder)
        {
            Port = 0,
            Time = new GameTime(this),
            Random = new Random(7),
            SocialAccounts = socialAccounts ?? new NoSocialAccounts(),
            Log = message => failure ??= "The services failed: " + message,
        };
        services = Task.Run(() => ServicesHost.StartAsync(options)).GetAwaiter().GetResult();
        Line = new TestProxy(new Uri(services.Root));
        (Platform, game) = Open();
        LegalValidation.Accept(Platform.Preferences);
    }

    /// <summary>Another one after each restart.</summary>
    public Platform Platform { get; private set; }

    /// <summary>The network between game and services, to watch or to break.</summary>
    public TestProxy Line { get; }

    public string ServicesFolder => Path.Combine(folder, "services");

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

    /// <summary>All texts that are drawn, from back to front.</summary>
    public IEnumerable<string> Texts => Drawn<Text>().Select(static text => text.Value).Where(static value => value.Length > 0);

    /// <summary>The player as the services have stored them at this moment.</summary>
    public Player Stored => services.Database.Read(LoggedIn);

    /// <summary>A new player who has just arrived in the menu.</summary>
    /// <inheritdoc cref="RunningGame(string, ISocialAccounts)" path="/param"/>
    public static RunningGame InMenu(string settings = "{}")
    {
        var game = new RunningGame(settings);
        try
        {
            game.RunToMenu();
            return game;
        }
        catch
        {
            game.Dispose();
            throw;
        }
    }

    public void RunToMenu() => RunUntil(() => game.IsLaunched && game.HasSettled);

    /// <summary>Ends the program and starts it again on the same folders, up to the menu unless told otherwise.</summary>
    /// <param name="after">How long the player stays away.</param>
    public void Restart(TimeSpan after = default, bool toMenu = true)
    {
        game.Dispose();
        clock = new ManualClock(clock.Epoch + (long)after.TotalMilliseconds);
        (Platform, game) = Open();
        if (toMenu)
        {
            RunToMenu();
        }
    }

    /// <summary>Changes the player at the services, as if they had earned it, and has the game fetch its belongings anew.</summary>
    public void Give(Action<Player> change)
    {
        Task.Run(() => services.Database.ChangeAsync<Player>(transaction =>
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
        var end = clock.RealTime + seconds;
        do
        {
            Frame(FrameSeconds);
        }
        while (clock.RealTime < end);
    }

    /// <summary>Runs one frame and tells the bytes that the game allocated in it.</summary>
    public long RunMeasuredFrame()
    {
        Platform.Answers.WaitForExpected(Patience);
        clock.Move(FrameSeconds);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Platform.RunFrame();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>Lets a long time pass in one frame, for the game and the services alike.</summary>
    public void Pass(TimeSpan time) => Frame(time.TotalSeconds);

    public void RunUntil(Func<bool> isReached, [CallerArgumentExpression(nameof(isReached))] string goal = "")
    {
        var end = clock.RealTime + LongestWaitSeconds;
        var waited = Stopwatch.StartNew();
        while (!isReached())
        {
            // A push comes in real time: at the end of the game's time the clock stands still for it.
            var hasTime = clock.RealTime < end;
            if (!hasTime && waited.Elapsed > Patience)
            {
                Assert.Fail($"Never reached: {goal}\n{this}");
            }

            Frame(hasTime ? FrameSeconds : 0);
        }
    }

    /// <summary>Waits as a task of the game would: for another task, a call or a procedure.</summary>
    public T Await<T>(T awaited, [CallerArgumentExpression(nameof(awaited))] string goal = "")
    {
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

    public void Dispose()
    {
        game.Dispose();
        Line.Dispose();
        Task.Run(() => services.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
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
        var platform = new Platform(clock, device, new Preferences(Path.Combine(folder, "preferences.json")));
        platform.Log.Written += Note;
        BuiltIn.AddTo(platform);
        var opened = new FennowGame(platform);
        opened.Launch(Line.Root);
        return (platform, opened);
    }

    private void Note(LogEntry entry)
    {
        log.Add(entry);
        if (entry.Level >= LogLevel.Error && !ExpectsErrors)
        {
            failure ??= $"The game logged an error: {entry.Message}\n{entry.Error}";
        }
    }

    private void Frame(double seconds)
    {
        Assert.True(Platform.Answers.WaitForExpected(Patience), "An answer from outside the game does not come.");
        clock.Move(seconds);
        Platform.RunFrame();
        Assert.True(failure is null, failure);
    }

    private Control? Reachable(string name) => Platform.Scenes.FindAll<Control>().Find(control =>
        (control.Object.Name == name || control.Object.GetInChildren<Text>()?.Value == Platform.Texts[name])
        && (control is UButton button ? button.ValidateClickability() : control.IsInteractable())
        && Platform.Interface.Pointer.FindGraphic(control.Area.Bounds.Center)?.Object.GetInParents<Control>() == control);

    private IEnumerable<T> Drawn<T>() =>
        Platform.Interface.Drawing.Items.ToArray().Where(static item => item.Alpha > 0).Select(static item => item.Source).OfType<T>();

    private sealed class GameTime(RunningGame owner) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeMilliseconds(owner.clock.Epoch);
    }
}
