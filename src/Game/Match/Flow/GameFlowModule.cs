using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Match.Flow.SetUp;
using Fennow.Game.Match.Flow.Turns;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Flow;

/// <inheritdoc cref="IGameFlowModule"/>
public sealed class GameFlowModule(ICommandModule commandModule, IGameplayProtocolModule protocolModule) : BaseGameplayModule, IGameFlowModule
{
    private const float SecondsToUncover = 0.5f;

    private static readonly SceneId containerScene = new("container");
    private static readonly SceneId mainMenuScene = new("mainmenu");

    private readonly ISceneModule sceneModule = GameEngine.Module<ISceneModule>();
    private readonly IBattleGuide guide = GameEngine.Module<IBattleGuide>();
    private readonly GameStateTracker gameStateTraker = new();
    private GameFlow? activeGameFlow;
    private FrameTask? activeGameFlowRoutine;
    private int? waitOpponentPopupId;
    private bool startTutorialGame;

    /// <summary>The last turn that the room has started; this client may not have begun it yet.</summary>
    private int activeTurnNumber = -1;

    /// <summary>The last turn that has ended.</summary>
    private int lastTurnNumber = -1;

    public event Action? NewGameWillBegin;

    public new event Action? GameSetupComplete;

    public event Action? TurnEnd;

    public override string Id => nameof(IGameFlowModule);

    public bool InBetweenTurns { get; private set; }

    public EPreGameFlowResult PreGameFlowResult { get; private set; }

    public bool PreGameFlowComplete { get; private set; }

    public IGameStateTracker GameStateTracker => gameStateTraker;

    private bool IsEnding => gameStateTraker.GameState.HasFlag(EGameState.GameOver);

    public FrameTask BeginPreGameFlow() => StartCoroutine(RunPreGameFlow());

    public void StartGameFlow()
    {
        GamePlayEngine.IsInGame = true;
        NewGameWillBegin.RaiseSafely();
        startTutorialGame = false;
        activeGameFlowRoutine = StartCoroutine(StartFlow(GamePlayEngine.Battle.Type));
    }

    public void FinalizeTutorialGameStarting() => startTutorialGame = true;

    public bool IsGamePlaying() => activeGameFlow is not null;

    public bool IsMyTurn() => ClockModule.PlayerOfTurn(ClockModule.CurrentTurn) == PlayerModule.LocalPlayerId;

    public void BeginTurn(int turnNumber) => BeginTurn(turnNumber, isLate: false);

    public void EndTurn(int turnNumber)
    {
        if (activeGameFlow is null || turnNumber <= lastTurnNumber || turnNumber > ClockModule.CurrentTurn)
        {
            return;
        }

        lastTurnNumber = turnNumber;
        activeGameFlow.EndTurn();
        TurnEnd.RaiseSafely();
    }

    public override void OnDisable()
    {
        GameOverEvent.Receive.RemoveListener(GameOver);
        RemoveWaitingForOpponentPopup();
        (activeGameFlow, activeGameFlowRoutine, InBetweenTurns, activeTurnNumber, lastTurnNumber) = (null, null, false, -1, -1);
        gameStateTraker.Reset();
        if (sceneModule.IsLoaded(mainMenuScene))
        {
            sceneModule.SetActive(mainMenuScene);
        }

        if (sceneModule.IsLoaded(containerScene) || sceneModule.IsSceneLoading(containerScene))
        {
            sceneModule.Unload(containerScene);
        }

        GameEngine.Platform.Scenes.FindAll<MapController>().FirstOrDefault()?.ToggleScene(false);
        base.OnDisable();
    }

    protected override IEnumerator OnEnable()
    {
        (PreGameFlowResult, PreGameFlowComplete) = (EPreGameFlowResult.None, false);
        yield return sceneModule.LoadAndWaitForScene(containerScene);
        sceneModule.SetActive(containerScene);
        GameOverEvent.Receive.AddListener(GameOver);
    }

    protected override IEnumerator OnResync()
    {
        if (activeGameFlow is null || InBetweenTurns)
        {
            yield break;
        }

        if (ClockModule.CurrentTurn > activeTurnNumber)
        {
            BeginTurn(ClockModule.CurrentTurn, isLate: true);
        }
        else
        {
            StartCoroutine(MakeUpForWhatWasNotSent(activeGameFlow));
        }
    }

    private IEnumerator RunPreGameFlow()
    {
        var preGameFlow = new PreGameFlow();
        yield return preGameFlow.Execute();
        (PreGameFlowResult, PreGameFlowComplete) = (preGameFlow.Result, true);
    }

    private IEnumerator StartFlow(EBattleType battleType)
    {
        yield return battleType == EBattleType.Tutorial ? ShowTutorialStart() : ShowGameIntro();
        if (battleType == EBattleType.Training)
        {
            guide.PlayTrainingIntroTutorial();
        }

        if (battleType is EBattleType.Tutorial or EBattleType.Training)
        {
            while (guide.IsTutorialInProgress() && !startTutorialGame)
            {
                yield return null;
            }

            if (!MayGoOnAfterLessons(battleType))
            {
                yield break;
            }
        }

        GameSetupComplete.RaiseSafely();
        activeGameFlow = new GameFlow(gameStateTraker);
        foreach (var controller in PlayerModule.AllControllers)
        {
            controller.GameSetupComplete();
        }

        if (battleType != EBattleType.Tutorial)
        {
            MatchAnalytics.TrackStart();
        }

        if (!PlayerModule.IsRemotePlayerReady())
        {
            // The two introductions seldom end in the same moment, and a message that only flashes up cannot be read.
            yield return new WaitForSeconds(1);
            if (!PlayerModule.IsRemotePlayerReady())
            {
                waitOpponentPopupId = InfoPopup.ShowWaitingForOpponent();
            }
        }
    }

    private static IEnumerator ShowGameIntro() => GamePlayEngine.Module<IScriptedSequenceModule>().Execute<IntroductionSequence>();

    private IEnumerator ShowTutorialStart()
    {
        var camera = GamePlayEngine.Module<ICameraModule>();
        camera.ResetZoom();
        camera.ScrollTo(GamePlayEngine.Module<IMapModule>().MapLayout.Center, instant: true);
        var ui = GameEngine.Module<IUIModule>();
        yield return ui.UntilAtRest();
        if (guide.IsTutorialInProgress())
        {
            yield return ui.ShowViewAsync(EScreen.TutorialBlockerPrompt, EViewLayer.Prompt);
        }

        // Covered, until lessons that hold the event have hidden what they bring one after the other.
        yield return ui.ShowViewAsync(EScreen.HudScreen, EViewLayer.Main, viewInfo: new CoveredHudViewInfo());

        // Before the lessons are told, which make the HUD deaf.
        IHud.Current?.ToggleHudVisual(true);
        yield return guide.NotifyTutorialEvent(ETutorialEvent.GameLoaded);
        IHud.Current?.FadeTransition(fadeIn: false, SecondsToUncover);
    }

    /// <summary>Lessons take as long as the player likes; the room may be gone by their end.</summary>
    private bool MayGoOnAfterLessons(EBattleType battleType)
    {
        var hasConnection = AppState.HasFlag(GamePlayEngine.AppState.HasConnection);
        if (battleType == EBattleType.Training && !hasConnection)
        {
            GameEngine.CoroutineRunner(guide.StopTutorial());
            GameOverEvent.Announce(PlayerModule.RemotePlayerId, EEndGameCondition.MatchCanceled);
            return false;
        }

        if (battleType == EBattleType.Tutorial && (!hasConnection || GamePlayEngine.GameIsOver))
        {
            GamePlayEngine.IsInGame = false;
            GameEngine.CoroutineRunner(guide.OnTutorialInterrupted());
            return false;
        }

        return true;
    }

    private void BeginTurn(int turnNumber, bool isLate)
    {
        // The room writes its timer before it raises the event.
        if (activeGameFlow is null || turnNumber <= activeTurnNumber || turnNumber > ClockModule.CurrentTurn)
        {
            return;
        }

        EndTurn(turnNumber - 1);
        activeTurnNumber = turnNumber;
        if (!InBetweenTurns)
        {
            InBetweenTurns = true;
            StartCoroutine(CatchUpAndBeginTurn(activeGameFlow, isLate));
        }
    }

    private IEnumerator CatchUpAndBeginTurn(GameFlow gameFlow, bool isLate)
    {
        // For a turn that was found in the room: as an event it would have waited for that in the queue.
        while (GamePlayEngine.IsPlayingOut)
        {
            yield return null;
        }

        // Who watches the new turn has spoken for the one before, and knows no less than the room. But the room may know more
        // already: what the turn's beginning has set off in the other game, and will set off here.
        if (ClockModule.PlayerOfTurn(activeTurnNumber) == PlayerModule.LocalPlayerId)
        {
            yield return GamePlayEngine.Resync(isAutoResync: true, isNewTurn: true);
        }

        // A lost connection has cut that short, and begins another when it is back.
        while (GamePlayEngine.IsResynching || !AppState.HasFlag(GamePlayEngine.AppState.HasConnection))
        {
            yield return null;
        }

        InBetweenTurns = false;
        RemoveWaitingForOpponentPopup();
        if (IsEnding)
        {
            yield break;
        }

        gameFlow.BeginTurn(activeTurnNumber);
        if (lastTurnNumber >= activeTurnNumber)
        {
            gameFlow.EndTurn();
        }

        // A dropped event may have been the end of the match, or the start of yet another turn. And what the beginning of a
        // missed turn sets off here, such as a burn or a dusk, was in the room's state already.
        if (protocolModule.HasDroppedEvent || (isLate && !commandModule.IsSpeaker))
        {
            GamePlayEngine.Resync(isAutoResync: true, isNewTurn: false);
        }
    }

    /// <summary>That a player is ready, is done or gives up may have been said while the connection was down.</summary>
    private IEnumerator MakeUpForWhatWasNotSent(GameFlow gameFlow)
    {
        while (GamePlayEngine.IsResynching)
        {
            yield return null;
        }

        if (IsEnding || InBetweenTurns || ClockModule.CurrentTurn > activeTurnNumber)
        {
            yield break;
        }

        if (activeTurnNumber < 0)
        {
            commandModule.GetCommand<PlayerReadyEvent>().SendEvent(PlayerModule.LocalPlayerId);
        }
        else if (!gameFlow.IsTurnRunning && (IsMyTurn() || PlayerModule.IsAiGame()))
        {
            lastTurnNumber = activeTurnNumber - 1;
            gameFlow.ResumeTurn();
        }
    }

    private void GameOver(PlayerId winner, EEndGameCondition winCondition)
    {
        if (IsEnding)
        {
            return;
        }

        gameStateTraker.Set(EGameState.GameOver, true);
        activeGameFlow?.EndTurn();
        StartCoroutine(End(new GameOverSequence(winner, winCondition), winCondition));
    }

    private IEnumerator End(GameOverSequence sequence, EEndGameCondition winCondition)
    {
        if (winCondition == EEndGameCondition.MatchCanceled && activeGameFlowRoutine is not null)
        {
            // Not at once: it may be the start flow itself that has given up.
            yield return null;
            StopCoroutine(activeGameFlowRoutine);
        }

        GamePlayEngine.IsInGame = false;
        yield return activeGameFlowRoutine;
        RemoveWaitingForOpponentPopup();
        yield return sequence.Play(hasGameFlow: IsGamePlaying());
    }

    private void RemoveWaitingForOpponentPopup()
    {
        if (waitOpponentPopupId is { } popup)
        {
            InfoPopup.HidePopup(popup);
            waitOpponentPopupId = null;
        }
    }
}
