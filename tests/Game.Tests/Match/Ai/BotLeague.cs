using System.Diagnostics;
using Fennow.Engine;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;
using Fennow.Server.Rooms.Plugins;

namespace Fennow.Game.Tests.Match.Ai;

/// <summary>
/// Seeded matches with the behaviours on both sides, one after the other in one whole game against the real rooms. A seed
/// gives the same match, whatever was played before it.
/// </summary>
public sealed class BotLeague : IDisposable
{
    public const int MostOwnTurns = 60;

    /// <summary>Longer than the longest action, the waits after it and a turn's last seconds together.</summary>
    private const double StandstillSeconds = 25;
    private const double LongestTransitionSeconds = 60;

    // Without trophies the player stays in the first tier, and the hub has nothing to announce.
    private readonly RunningServices services = new("""{"result": {"trophyWin": 0, "trophyLoss": 0}}""", roomsInMemory: true);
    private readonly MatchDriver player;
    private BotMatch? match;

    /// <summary>What the sides do in place of what their levels know.</summary>
    private (Func<EUnitType, AiEntity>? Left, Func<EUnitType, AiEntity>? Right) plans;
    private string? dropped;
    private long decisionBegan;
    private double lastProgress;

    public BotLeague()
    {
        player = new MatchDriver(services.AddPlayerInMenu());
        player.Game.ExpectsErrors = true;
        player.Game.Platform.Log.Written += OnLogged;
        services.Failed = Fail;
        services.Rooms.EventDropped += code => dropped ??= GameEventCode.Get(code).DebugName;
        Ai.Deciding += () => decisionBegan = Stopwatch.GetTimestamp();
        Ai.Decided += OnDecided;
        player.Module<IGameFlowModule>().GameSetupComplete += HandOver;
        GameOverEvent.Receive.AddListener(OnGameOver);

        // Nobody reads the pages before a training battle.
        GameEngine.Module<IUIModule>().OnViewOfTypeRevealed(EScreen.FTUETutorialPromptView).AddListener(static () => GameEngine.CoroutineRunner(Tutorial.StopTutorial()));

        var content = services.Host.Services.Rules.Catalogue.Content;
        (Heroes, Abilities) = ([.. content.heroes.Select(static hero => hero.id)], content.abilities);
        Maps = [.. content.tiers.Select(static tier => tier.map).Distinct()];
    }

    /// <summary>After each frame, with whether the turns are being played.</summary>
    public event Action<bool>? FrameRun;

    public double FrameSeconds { get; init; } = 0.1;

    public RunningGame Game => player.Game;

    public IReadOnlyList<int> Heroes { get; }

    public IReadOnlyList<CatalogueAbility> Abilities { get; }

    /// <summary>Those of ranked matches.</summary>
    public IReadOnlyList<string> Maps { get; }

    public IAiModule Ai => player.Module<IAiModule>();

    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    private double Now => services.Clock.RealTime;

    /// <summary>From then on it drops the reports that are still on their way. Over a slow line a hero falls here before the room says so.</summary>
    private bool IsOverInRoom => player.Game.Read(() => GamePlayEngine.IsDecided
        || GamePlayEngine.Module<IEntityModule>().GetEntities(static piece => piece.Type == EEntityType.Hero).Exists(hero => player.HealthOf(hero) <= 0));

    private BotMatch Match => match ?? throw new InvalidOperationException("No match has begun.");

    /// <summary>From the hub to the hub.</summary>
    public BotMatch Play(int seed) => Play(Pairing.Of(seed, Heroes, Maps), left: null, right: null);

    /// <summary>Either side may have a plan, which is what its hero and hirelings do, and what it takes along.</summary>
    public BotMatch PlayPlans(Pairing pairing, Planner left, Planner right)
    {
        plans = (left.Plan, right.Plan);
        try
        {
            return Play(pairing, left.Loadout, right.Loadout);
        }
        finally
        {
            plans = default;
        }
    }

    /// <summary>A stage of the campaign, with what the normal bot in the player's place takes along.</summary>
    public BotMatch PlayStage(CatalogueStage stage, int seed, Action<PlayerStaticInfo> loadout)
    {
        var contender = new Contender(stage.opponent.hero, Difficulty.NORMAL);
        plans.Right = unitType => Ai.Config.GetRandomAiEntity(unitType, stage.victoryScore);
        try
        {
            return Play(new Pairing(seed, contender, contender, stage.map, LeftBegins: true), ETutorialMainStep.TutorialCompleted, plan => plan with
            {
                Map = stage.map,
                BotHero = null,
                BotLevel = stage.level,
                BotCardLevel = stage.level,
                CampaignStage = stage,
                HumanLoadout = loadout,
                Seed = seed,
            });
        }
        finally
        {
            plans = default;
        }
    }

    /// <summary>A training battle as a new player meets it, with the easy bot in their place.</summary>
    public BotMatch PlayTraining(ETutorialMainStep battle, int seed)
    {
        var pupil = new Contender(Heroes[0], Difficulty.EASY);
        return Play(new Pairing(seed, pupil, pupil, Maps[0], LeftBegins: true), battle, plan => plan with { Seed = seed });
    }

    public void Dispose() => services.Dispose();

    private BotMatch Play(Pairing pairing, Action<PlayerStaticInfo>? left, Action<PlayerStaticInfo>? right) =>
        Play(pairing, ETutorialMainStep.TutorialCompleted, plan => plan with
        {
            Map = pairing.Map,
            HumanHero = pairing.Left.Hero,
            BotHero = pairing.Right.Hero,
            BotLevel = 1,
            BotCardLevel = 1,
            HumanBegins = pairing.LeftBegins,
            HumanLoadout = left,
            BotLoadout = right,
            Seed = pairing.Seed,
        });

    private BotMatch Play(Pairing pairing, ETutorialMainStep step, Func<MatchPlan, MatchPlan> arrange)
    {
        (match, dropped) = (new BotMatch(pairing), null);
        services.Host.Services.Realtime.Context.Arrange = arrange;
        GoToStep(step);
        var transitions = GameEngine.Module<IAppTransitionModule>();
        transitions.GoToGame();
        RunUntil(() => player.Turn >= 0, "The match does not begin.");
        RunTurns();
        player.Game.WaitUntil(() => Match.Failure is not null || player.Module<IGameResultModule>().EndGameResultReceived, $"the result of seed {Match.Pairing.Seed}");
        RunUntil(() => Match.Failure is not null || (GamePlayEngine.IsAtRest && (step == ETutorialMainStep.TutorialCompleted || player.ShowsResult)), "The last action does not end.");

        // The hub would begin a lesson after the training.
        GoToStep(ETutorialMainStep.TutorialCompleted);
        transitions.GoToMenu();
        RunUntil(() => player.IsInHub, "The hub does not come back.");
        return Match;
    }

    private void GoToStep(ETutorialMainStep step)
    {
        player.Game.Platform.MakeCurrent();
        if (Tutorial.CurrentMainStep != step)
        {
            player.Game.Await(Tutorial.SkipToStep(step));
        }
    }

    private void RunTurns()
    {
        var turnBegan = Now;
        while (Match is { Ending: null, Failure: null })
        {
            if (Match.Turns != player.Turn + 1)
            {
                if (Match.Turns > 0 && player.Module<IClockModule>().PlayerOfTurn(Match.Turns - 1) != player.Id)
                {
                    Match.TurnSeconds.Add(Now - turnBegan);
                }

                (Match.Turns, turnBegan, lastProgress) = (player.Turn + 1, Now, Now);
            }

            if (Match.OwnTurns > MostOwnTurns)
            {
                Fail($"It goes beyond {MostOwnTurns} own turns: {player.Units}");
            }
            else if (dropped is not null && !IsOverInRoom)
            {
                Fail($"The room has dropped {dropped} after {Match.Decisions.LastOrDefault().Action}.");
            }
            else if (Now - lastProgress > StandstillSeconds)
            {
                Fail($"Turn {player.Turn} stands still after {Match.Decisions.LastOrDefault().Action}.");
            }

            RunFrame(isPlaying: true);
        }
    }

    private void RunUntil(Func<bool> isReached, string failure)
    {
        for (var end = Now + LongestTransitionSeconds; !isReached(); RunFrame(isPlaying: false))
        {
            if (Now > end)
            {
                Fail(failure);
                return;
            }
        }
    }

    private void RunFrame(bool isPlaying)
    {
        services.RunFrame(FrameSeconds);
        FrameRun?.Invoke(isPlaying);
    }

    private void HandOver()
    {
        var (players, pairing) = (player.Module<IPlayerModule>(), Match.Pairing);
        player.Game.Platform.Random = new Random(~pairing.Seed);
        Ai.PlayFor(players.LocalPlayerId, plans.Left ?? (unitType => Ai.Config.GetAiEntity(unitType, pairing.Left.Level)));
        if (Tutorial.GetBattleType() != EBattleType.Training)
        {
            Ai.PlayFor(players.RemotePlayerId, plans.Right ?? (unitType => Ai.Config.GetAiEntity(unitType, pairing.Right.Level)));
        }
    }

    private void OnDecided(AiBehaviour? behaviour, AiBehaviorInfo action)
    {
        var time = Stopwatch.GetElapsedTime(decisionBegan);
        Match.Decisions.Add((behaviour?.GetType().Name, action.BehaviourType, $"{action.EntityId} {action}", time));
        lastProgress = Now;
    }

    private void OnGameOver(PlayerId winner, EEndGameCondition ending) => (Match.Ending, Match.LeftWins) = (ending, winner == player.Id);

    private void OnLogged(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Error)
        {
            Fail($"{entry.Message}\n{entry.Error}".Trim());
        }
    }

    private void Fail(string reason) => Match.Failure ??= reason;
}
