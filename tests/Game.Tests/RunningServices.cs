using System.Text.Json.Nodes;
using Fennow.Engine;
using Fennow.Game.Tests.Rooms;
using Fennow.Server.Accounts;
using Fennow.Server.Hosting;

namespace Fennow.Game.Tests;

/// <summary>
/// The real services with a fresh database, and any number of whole games on them. All share one thread and one clock,
/// which moves only with the frames: whichever game is told to run, every game runs each frame.
/// <code>
/// using var services = new RunningServices();
/// var (ann, bob) = (services.AddPlayerInMenu(), services.AddPlayerInMenu());
/// ann.Click("Settings");
/// ann.RunUntil(() => ann.Shows("Language") &amp;&amp; !bob.Shows("Language"));
/// </code>
/// </summary>
public sealed class RunningServices : IDisposable
{
    /// <summary>How long a test waits in real time for what must come. Only a failure or a very busy machine uses it up.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly List<RunningGame> players = [];
    private readonly ServicesTime time;
    private string? failure;

    /// <param name="settings">What differs from the shipped settings: <c>{"newUser": {"gold": 9000}}</c>.</param>
    /// <param name="socialAccounts">Who vouches for the accounts of outside providers; nobody unless given.</param>
    /// <param name="roomsInMemory">The rooms' messages travel without a socket: for runs of many matches.</param>
    /// <param name="seed">Of all that the services leave to chance.</param>
    /// <param name="hasOffers">Whether the shop's offers run, and so pop up in the hub.</param>
    public RunningServices(string settings = "{}", ISocialAccounts? socialAccounts = null, bool roomsInMemory = false, int seed = 7, bool hasOffers = false)
    {
        File.WriteAllText(Path.Combine(Folder, "services.json"), ForTests(settings));
        var options = new ServicesOptions(Folder)
        {
            Port = 0,
            SkipsTutorial = true,
            Time = time = new ServicesTime(Clock),
            HasRoomTimer = false,
            HasOffers = hasOffers,
            Random = new Random(seed),
            SocialAccounts = socialAccounts ?? new NoSocialAccounts(),
            Log = message => (Failed ?? Fail)("The services failed: " + message),
        };
        Host = Task.Run(() => ServicesHost.StartAsync(options)).GetAwaiter().GetResult();
        Rooms = new RoomNetwork(Host, Clock, roomsInMemory);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("fennow-services-").FullName;

    public ServicesHost Host { get; }

    /// <summary>For tests of failures: hears of those in the services' log, which then no longer fail the test.</summary>
    public Action<string>? Failed { get; set; }

    public RoomNetwork Rooms { get; }

    internal ManualClock Clock { get; } = new();

    /// <summary>Sets the date of the services' machine, on which no time passes by it.</summary>
    internal void SetDate(TimeSpan change) => time.DateChange += change;

    /// <summary>A new player at the title screen. The game ends with the services, or earlier when it is disposed.</summary>
    /// <param name="seed">Of the game's <see cref="Platform.Random"/>.</param>
    public RunningGame AddPlayer(int seed = 0) => new(this, seed);

    /// <summary>A new player who has just arrived in the menu. The others have run meanwhile.</summary>
    /// <inheritdoc cref="AddPlayer" path="/param"/>
    public RunningGame AddPlayerInMenu(int seed = 0)
    {
        var player = AddPlayer(seed);
        player.Arrive();
        return player;
    }

    public void Dispose()
    {
        Array.ForEach([.. players], static player => player.Close());
        Rooms.Dispose();
        Task.Run(() => Host.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        Directory.Delete(Folder, recursive: true);
    }

    internal void Join(RunningGame player) => players.Add(player);

    /// <returns>Whether the player was still there.</returns>
    internal bool Leave(RunningGame player) => players.Remove(player);

    /// <summary>The test fails at the end of the frame, with the first reason given.</summary>
    internal void Fail(string reason) => failure ??= reason;

    /// <summary>Waits for all that is under way, moves the clock, and runs one frame of each game in the order of their joining.</summary>
    internal void RunFrame(double seconds)
    {
        foreach (var player in players)
        {
            Assert.True(player.Platform.Answers.WaitForExpected(Patience), "An answer from outside the game does not come.");
        }

        Clock.Move(seconds);
        Rooms.Exchange();
        foreach (var player in players)
        {
            player.RunOwnFrame();
        }

        Assert.True(failure is null, failure);
    }

    /// <summary>Tests do not play for long, unless they ask for that, and their games live faster than any others.</summary>
    private static string ForTests(string settings)
    {
        var all = JsonNode.Parse(settings)!.AsObject();
        foreach (var (group, name, value) in new[] { ("match", "shortestSec", 0), ("host", "workPerSecond", 100_000) })
        {
            all.TryAdd(group, new JsonObject());
            all[group]!.AsObject().TryAdd(name, value);
        }

        return all.ToJsonString();
    }

    private sealed class ServicesTime(IClock clock) : TimeProvider
    {
        public TimeSpan DateChange { get; set; }

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeMilliseconds(clock.Epoch) + DateChange;

        public override long GetTimestamp() => clock.Epoch;

        public override long TimestampFrequency => 1000;
    }
}
