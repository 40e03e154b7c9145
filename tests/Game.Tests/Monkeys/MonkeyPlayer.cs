using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.Meta;
using Fennow.Game.Tutorial;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Tests.Monkeys;

/// <summary>A game with a monkey before it, whose line is cut and whose program is closed now and then.</summary>
/// <param name="look">At all players, while this one is led somewhere.</param>
internal sealed class MonkeyPlayer(string name, RunningGame game, Random random, Action look)
{
    private const double LongestCutSeconds = 15;
    private const double LongestPeaceSeconds = 180;
    private const double LongestRunSeconds = 600;
    private const double LongestLockSeconds = 120;
    private const double LongestAbsenceSeconds = 480;

    private readonly Monkey monkey = new(game, new Random(random.Next()));
    private readonly MatchDriver match = new(game);
    private readonly Random wayRandom = new(random.Next());
    private double nextChange = game.Services.Clock.RealTime + (LongestPeaceSeconds * random.NextDouble());
    private double nextRestart = game.Services.Clock.RealTime + (LongestRunSeconds * random.NextDouble());
    private double nextWay = game.Services.Clock.RealTime + (LongestAbsenceSeconds * random.NextDouble());
    private bool isCut;

    public string Name => name;

    public RunningGame Game => game;

    public Watch Watch { get; } = new(game);

    private WayHome Way => field ??= new WayHome(game, wayRandom, look);

    /// <summary>With the game's last warnings and requests below them.</summary>
    public IEnumerable<string> LastInputs =>
    [
        .. monkey.LastInputs,
        .. game.Log.Where(static entry => entry.Level > LogLevel.Log).TakeLast(6).Select(static entry => $"  {entry.Level}: {entry.Message.Split('\n')[0]}"),
        .. game.Proxy.Requests.Where(static request => !request.Contains(RootPath.Connectivity)).TakeLast(12).Select(static request => $"  {request}"),
    ];

    /// <summary>Whether hours may pass without changing a match or a lesson.</summary>
    public bool IsIdle => !isCut && !IsLed && match.IsInHub;

    /// <summary>Whether they want to see the hub again. A lesson keeps them: they would learn it to its end.</summary>
    public bool IsHomesick => Now >= nextWay && !IsLed;

    private bool IsLed => game.Read(static () => !GameEngine.IsInitialized || GameEngine.Module<ITutorialModule>().IsTutorialInProgress());

    private double Now => game.Services.Clock.RealTime;

    public void Act()
    {
        if (Now >= nextChange)
        {
            Change();
        }

        if (Now >= nextRestart || game.Platform.Application.IsQuitting)
        {
            nextRestart = Now + (LongestRunSeconds * random.NextDouble());
            Restart();
        }

        if (isCut)
        {
            Watch.ExpectCut();
        }

        monkey.Act();
    }

    /// <summary>Fails when anything is wrong at this moment.</summary>
    public void Check()
    {
        var failure = Watch.Look() ?? (monkey.LockedSeconds > LongestLockSeconds ? $"There has been nothing to press for {LongestLockSeconds} s." : null);
        Assert.True(failure is null, $"{name}: {failure}");
    }

    /// <summary>Something that lets time leap, or stops the monkey.</summary>
    public void Note(string news)
    {
        monkey.Forget();
        monkey.Note(news);
        Watch.Forget();
    }

    /// <summary>Keeps still, with a line that holds.</summary>
    public void Pause(string reason)
    {
        if (isCut)
        {
            Change();
        }

        Note(reason);
    }

    public void ComeHome()
    {
        Way.Go();
        nextWay = Now + (LongestAbsenceSeconds * random.NextDouble());
    }

    /// <summary>All that the game holds is what it holds after a new start.</summary>
    public void Compare()
    {
        Way.LookAround();
        game.Platform.MakeCurrent();
        game.AssertInStep();

        // None before the map has been opened.
        if (GameEngine.Module<ICampaignModule>().PlayerCampaignStage is { } stage)
        {
            Assert.Equal(game.Stored.Matches.CampaignStage, stage.stageId);
        }

        var before = Holdings.Of(game);
        Restart();
        Way.LookAround();
        var differences = before.Differences(Holdings.Of(game));
        Assert.True(differences.Count == 0, $"The game held something else than the services.\n{string.Join('\n', differences)}");
    }

    private void Change()
    {
        isCut = !isCut;
        monkey.Note(isCut ? "the connection is cut" : "the connection is back");
        if (isCut)
        {
            game.Proxy.Cut();
        }
        else
        {
            game.Proxy.Mend();
        }

        nextChange = Now + ((isCut ? LongestCutSeconds : LongestPeaceSeconds) * random.NextDouble());
    }

    private void Restart()
    {
        Note("the program is started again");
        game.Restart(toMenu: false);
    }
}
