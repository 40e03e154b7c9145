/*
 * Runs one game in real time and talks to ApartMatch through the standard input and output of its
 * process. Play brings the game to its hub, tells the user id, waits for a line of input, reloads
 * the account and enters a battle. From then on each round runs a frame, looks for a rest to tell
 * and lets the scripted player act if it may. An output line is a word, a separator and the news,
 * where the word is user, error, rest or over.
 */
using System.Globalization;
using Fennow.Engine;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.StartUp;
using Fennow.Game.Tests.Match.Flow;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>
/// One of the two games of an <see cref="ApartMatch"/>, with a scripted player, in a process and a time of its own. It tells on
/// its output what its player can read while it rests.
/// </summary>
internal sealed class LonePlayer : PlayedGame, IDisposable
{
    /// <summary>
    /// ApartMatch splits with a limit, so only the last field of a line may contain it.
    /// </summary>
    public const char Separator = ' ';

    private const int FrameMs = 15;

    /// <summary>After a longer frame a game may have missed something.</summary>
    private const int LongestFrameMs = 200;
    /// <summary>
    /// How long a rest has to last before it is told, and the least time between two tellings. A
    /// pause of the player takes four times as long, 1200 ms.
    /// </summary>
    private const int NewsMs = 300;

    private readonly string folder = Directory.CreateTempSubdirectory("fennow-game-").FullName;
    private readonly FennowGame game;
    private readonly MatchDriver driver;
    private readonly Random random;
    private string lastBoard = "";
    /// <summary>
    /// In milliseconds of Environment.TickCount64, like the two fields below. Processes on one
    /// machine share that clock, so ApartMatch can compare the rests of both games.
    /// </summary>
    private long restsSince;
    private long lastFrame;
    private long lastNews;

    private LonePlayer(string root, long start, int seed)
    {
        random = new Random(seed);
        Platform = new Platform(
            new FastTime.Clock(new FastTime(start)),
            Installation.Device with { PersistentFolder = Path.Combine(folder, "player") },
            new Preferences(Path.Combine(folder, "preferences.json")),
            seed);
        // Listens before the game is created, so that errors during its start are told too.
        Platform.Log.Written += static entry =>
        {
            if (entry.Level >= LogLevel.Error)
            {
                Tell("error", $"{entry.Message} {entry.Error}");
            }
        };
        BuiltIn.AddTo(Platform);
        game = new FennowGame(Platform);
        LegalValidation.Accept(Platform.Preferences);
        game.Launch(root);
        driver = new MatchDriver(this);
    }

    public override Platform Platform { get; }

    /// <param name="arguments">The address of the services, the start of the <see cref="FastTime"/> and a seed.</param>
    public static void Run(string[] arguments)
    {
        using var player = new LonePlayer(arguments[0], long.Parse(arguments[1], CultureInfo.InvariantCulture), int.Parse(arguments[2], CultureInfo.InvariantCulture));
        player.Play();
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The length asked for is ignored, since the clock of this game runs by itself.
    /// </summary>
    protected override void RunFrame(double seconds)
    {
        Platform.MakeCurrent();
        Platform.RunFrame();
        Thread.Sleep(FrameMs);
    }

    /// <summary>
    /// The reader takes each line as one message, so line breaks within the news become spaces.
    /// </summary>
    private static void Tell(string what, string news) => Console.WriteLine($"{what}{Separator}{news.ReplaceLineEndings(" ")}");

    private void Play()
    {
        RunUntil(() => game.IsLaunched && game.HasSettled);
        Tell("user", $"{GameEngine.Module<IAccountModule>().UserId}");

        // Meanwhile the player is given a loadout.
        Console.ReadLine();
        // Fetches the loadout that the services have stored while this process waited for its
        // input.
        Await(GameEngine.Module<IAccountModule>().ReinitAllAccountRelativeModules());
        var isOver = false;
        GameOverEvent.Receive.AddListener((_, _) => isOver = true);
        WatchForCorrections();
        driver.ClickBattle();
        RunUntil(() => driver.Turn >= 0);

        var player = new ScriptedPlayer(driver, random);
        var pauseEnds = 0L;
        while (!isOver)
        {
            Run();
            LookForRest();
            if (driver.MayAct && Environment.TickCount64 >= pauseEnds)
            {
                player.Act();

                // So that both games rest now and then, for long enough that neither can have news for the other.
                pauseEnds = Environment.TickCount64 + (random.Next(3) == 0 ? 4 * NewsMs : 0);
            }
        }

        Tell("over", $"{driver.Turn}");
    }

    private void WatchForCorrections()
    {
        // Stays null while no turn has begun, so that a resynchronisation at the start of a match,
        // with no board to correct yet, is not reported.
        Snapshot? before = null;
        GamePlayEngine.Resyncing.AddListener(() => before = driver.Turn >= 0 ? Snapshot.OfGame() : null);
        GamePlayEngine.Resynced.AddListener(() =>
        {
            if (before?.Differences(Snapshot.OfGame()) is { Count: > 0 } changes)
            {
                Tell("error", $"a resynchronisation corrects {string.Join("; ", changes)}");
            }
        });
    }

    private void LookForRest()
    {
        var now = Environment.TickCount64;
        // A long frame starts the rest anew even if the game looks quiet, because news may have
        // waited unseen. The first look does so too, as lastFrame is still zero.
        if (now - lastFrame > LongestFrameMs || !ScriptedMatch.IsQuiet(driver))
        {
            restsSince = now;
        }

        lastFrame = now;
        if (now - restsSince >= NewsMs && now - lastNews >= NewsMs)
        {
            lastNews = now;
            var board = Snapshot.OfGame().ToString();
            // A new board is vouched for only from now on, even if the game was quiet before. Told
            // first at 5000, it comes as 5000 to 5000, then as 5000 to 5300, and at 5600 it spans
            // the 600 ms that ApartMatch asks for.
            restsSince = board == lastBoard ? restsSince : now;
            lastBoard = board;
            Tell("rest", $"{restsSince}{Separator}{now}{Separator}{board}");
        }
    }
}
