/*
 * Decides which part of the tutorial plays, and when. ResumeTutorial loads the main step from the
 * services, corrects it and starts the runner, which plays batch after batch while the steps
 * themselves move CurrentMainStep on. Contextual tutorials use the same runner, so they start only
 * while it is idle, and their played bits are kept in a local save file. Events from screens and
 * matches pass through TutorialEvents to the listening steps. After a broken connection,
 * BeginStepAnew stops everything, reloads and resumes behind a black screen.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.Tutorial.Steps;
using Fennow.Game.Tutorial.Steps.Steering;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Core.Lifecycle.ETutorialMainStep;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial;

/// <inheritdoc cref="ITutorialModule"/>
public sealed class TutorialModule : BackendModule, ITutorialModule, IAccountRelativeModule
{
    public const string TutorialSaveKey = "TutorialProgress.data";

    private readonly TutorialProgress progress = new();
    private readonly TutorialEvents events = new();
    private readonly TutorialRunner runner;
    private TutorialModuleConfig moduleConfig = new();
    private TutorialSaveData saveData = new();
    /// <summary>
    /// Set by a skip while a batch plays and read when that batch ends, so that the next one is
    /// played as a resumption.
    /// </summary>
    private bool skipTutorial;
    /// <summary>
    /// True while BeginStepAnew is at work; further calls return at once.
    /// </summary>
    private bool isInterrupted;

    public TutorialModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath)
    {
        // A function rather than a path, because Initialize_Internal replaces moduleConfig after
        // this constructor has run.
        runner = new TutorialRunner(() => moduleConfig.StepsInUse);
        AddDepedency<ISaveModule>();
    }

    public event OnTutorialEvent? OnTutorialEventReceived
    {
        add => events.Add(value);
        remove => events.Remove(value);
    }

    public event Action? OnTutorialStopped;

    public override string Id => nameof(ITutorialModule);

    public override long InitTimeout => -1;

    public ETutorialMainStep CurrentMainStep => progress.Step;

    /// <summary>
    /// Counts from Training_Battle_1: 0 there and on all earlier steps, while later steps are held
    /// at the value of Training_Battle_3.
    /// </summary>
    public int TrainingStep => Math.Clamp(CurrentMainStep - Training_Battle_1, 0, Training_Battle_3 - Training_Battle_1);

    /// <summary>
    /// The stored flag is enough; without it, a name that differs from the one derived from the
    /// user id counts as chosen.
    /// </summary>
    public bool HasChosenName => progress.HasRenamed || Account.UserName != GivenName.Of(Account.UserId);

    public bool SkipTraining => moduleConfig.SkipTraining;

    public string PlayerName =>
        HasChosenName || CurrentMainStep == TutorialCompleted ? Account.UserName : GameEngine.Platform.Texts[moduleConfig.TrainingPlayerName];

    public EBattleType StageMode { get; set; }

    public MapData? MapData { get; private set; }

    public bool AreHintsEnabled => GamePlayEngine.Module<ITutorialHintModule>().AreHintsEnabled;

    private static IAccountModule Account => GameEngine.Module<IAccountModule>();

    private static IChestModule Chests => GameEngine.Module<IChestModule>();

    private static IPlayerInfoDisplayModule TopBar => GameEngine.Module<IPlayerInfoDisplayModule>();

    private static ISaveHandle Saves => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    /// <summary>
    /// The order of the tests matters: steps before the first training battle are scripted battles,
    /// the three after it are training, and only past those does StageMode count.
    /// </summary>
    public EBattleType GetBattleType() =>
        CurrentMainStep < Training_Battle_1 ? EBattleType.Tutorial
        : progress.IsInTraining ? EBattleType.Training
        : StageMode;

    public bool IsTutorialInProgress() => runner.IsWorking;

    public void SetTutorialMap(MapId mapId) => MapData = GameEngine.Module<IDatabasesModule>().Maps[mapId];

    public InformationPopupData GetInformationPopupDataForType(InformationPopupData.InformationType type) => moduleConfig.GetInformationPopupDataForType(type);

    public IEnumerator NotifyTutorialEvent(ETutorialEvent type)
    {
        // The result comes after the last words, however long the player leaves a text open before them.
        while (type == ETutorialEvent.BattleWon && runner.IsWorking && events.Listeners is null)
        {
            yield return null;
        }

        // Without a runner no step can come late for it.
        if (runner.IsWorking || events.Listeners is not null)
        {
            yield return events.Notify(type);
        }
    }

    /// <summary>
    /// The callback is invoked only with true, and only when no scripted lesson is left to play.
    /// Otherwise this procedure ends as soon as the runner has started, not when the lessons are
    /// over.
    /// </summary>
    public IEnumerator ResumeTutorial(Action<bool> tutorialDone)
    {
        yield return progress.Load();
        yield return CheckResumeStep();
        GameEngine.Platform.Log.Info($"ResumeTutorial() {CurrentMainStep}");
        if (progress.IsInTraining || CurrentMainStep is Training_End or TutorialCompleted)
        {
            // Who learned to play on another machine needs no first words on this one.
            if (CurrentMainStep == TutorialCompleted && !Saves.FileExists(TutorialSaveKey))
            {
                // This also creates the save file, so the branch is not taken again and cannot
                // overwrite what is played later.
                SetContextualStep(EContextualTutorial.Shards | EContextualTutorial.Tier);
            }

            tutorialDone(true);
            GameEngine.Platform.Log.Info("Set tutorial to DONE!");
            yield break;
        }

        if (CurrentMainStep == FirstTime)
        {
            Analytics.TrackEvent(new AnalyticTutorialEvent(ETutorialStepAnalytic.BeginTutorial));
            // Wipes bits this machine may still hold, so that a beginner gets the contextual
            // tutorials too.
            SetContextualStep(EContextualTutorial.None);
            // Has to precede the runner, which looks up its first batch by CurrentMainStep.
            yield return SkipToStep(Introduction);
        }

        var screens = GameEngine.Module<IUIModule>();
        screens.CloseAllViewsFromLayer(EViewLayer.Main, new CloseViewParameters(ForceTransition: true, SkipOutro: true));
        screens.CloseAllViewsFromLayer(EViewLayer.Prompt);
        StartRunner(PlayTutorial_internal);
    }

    /// <summary>
    /// The step changes during the call itself; the returned task ends only when the services have
    /// answered. Callers that do not wait can therefore read the new CurrentMainStep at once.
    /// </summary>
    public FrameTask SkipToStep(ETutorialMainStep step) => StartCoroutine(progress.GoTo(step));

    /// <summary>
    /// Does not stop the steps that are playing. It moves the main step and raises the flag, and
    /// PlayTutorial_internal picks up both when the current batch ends.
    /// </summary>
    public void SkipScriptedTutorial(ETutorialMainStep step)
    {
        Analytics.TrackEvent(new AnalyticTutorialEvent(ETutorialStepAnalytic.SkipTutorial));
        skipTutorial = true;
        if (saveData.contextualDisplayed != (int)EContextualTutorial.AllDone)
        {
            GameEngine.Platform.Log.Info("TutorialModule.CompleteAllContextuals it saving AllDone state!");
            SaveContextualSteps(EContextualTutorial.AllDone);
        }

        SkipToStep(step);
    }

    public void StartContextualTutorial(EContextualTutorial context)
    {
        if (runner.IsWorking)
        {
            return;
        }

        // Played tutorials are refused here, so a caller may ask each time the situation arises.
        if (HasPlayed(context))
        {
            GameEngine.Platform.Log.Info($"ContextualTutorial already has flag {context}, not running");
            return;
        }

        // The others count only once they have been played to their end, and say so themselves.
        if (context == EContextualTutorial.Quest)
        {
            CompleteContextualStep(context);
        }

        GameEngine.Platform.Log.Info($"StartContextualTutorial_internal() {context}");
        // A context without an entry plays an empty list, and the runner ends without showing
        // anything.
        StartRunner(config => runner.PlaySteps(config.ContextualSteps.Find(entry => entry.Context == context)?.Steps ?? [], isResumingTutorial: false));
    }

    public void CompleteContextualStep(EContextualTutorial step)
    {
        if (step > EContextualTutorial.None && !HasPlayed(step))
        {
            GameEngine.Platform.Log.Info($"Merge contextual steps with: {step}");
            // Adds the bit and keeps the others: a stored 5 with step 2 gives 5 | 2 = 7.
            SaveContextualSteps((EContextualTutorial)(saveData.contextualDisplayed | (int)step));
        }
    }

    /// <summary>Replaces the whole set of those that have been played.</summary>
    public void SetContextualStep(EContextualTutorial step)
    {
        GameEngine.Platform.Log.Info($"Clear contextual steps to: {step}");
        SaveContextualSteps(step);
    }

    /// <summary>Who waits for an event just now; for the developer's tools.</summary>
    public Delegate[]? GetInvocationList() => events.Listeners?.GetInvocationList();

    /// <summary>
    /// The switch is evaluated before StartContextualTutorial makes its own checks, so a call
    /// outside the three training battles throws even when nothing would have been played.
    /// </summary>
    public void PlayTrainingIntroTutorial() => StartContextualTutorial(CurrentMainStep switch
    {
        Training_Battle_1 => EContextualTutorial.TrainingIntro_01,
        Training_Battle_2 => EContextualTutorial.TrainingIntro_02,
        Training_Battle_3 => EContextualTutorial.TrainingIntro_03,
        var step => throw new ArgumentOutOfRangeException(nameof(CurrentMainStep), step, "Only a training battle has an introduction."),
    });

    /// <summary>
    /// The order counts: the steps stop first, then their listeners go, then subscribers hear of
    /// it, and only then does the cleanup step play. Listeners that the cleanup step adds are thus
    /// not swept away.
    /// </summary>
    public IEnumerator StopTutorial()
    {
        if (!runner.IsWorking)
        {
            yield break;
        }

        GameEngine.Platform.Log.Info("TutorialModule.StopTutorial()");
        runner.Stop();
        events.RemoveAll();
        // Belongs to the type and not to one step, so a value left by the stopped step would reach
        // the next.
        CompositeTutorialStep.WaitAfterEvent = false;
        OnTutorialStopped?.Invoke();
        yield return runner.CleanUp();
        // A stopped PlayTutorial_internal does not get to its own clearing of the map.
        MapData = null;
    }

    public void SetTrainingMatchPlayerNames()
    {
        var players = GamePlayEngine.Module<IPlayerModule>();
        players.GetLocalPlayerInfo().UpdateUsername(PlayerName);
        var opponent = players.GetRemotePlayerInfo();
        // Outside training the campaign stage's enemy comes first, then the name of the opponent's
        // hero, and the configured training name only if both are missing. Each is a key that is
        // looked up in Texts below.
        var name = progress.IsInTraining ? moduleConfig.TrainingOpponentName
            : GameEngine.Module<ICampaignModule>().CurrentCampaignStage?.EnemyName()
            ?? GameEngine.Module<IHeroModule>().Config.GetHeroDefinitionForEntityDefitionId(opponent.HeroDefinitionId)?.HeroName
            ?? moduleConfig.TrainingOpponentName;
        opponent.UpdateUsername(GameEngine.Platform.Texts[name]);
    }

    /// <summary>
    /// The body of LeaveBrokenMatch runs only when BeginStepAnew yields it, so a second
    /// interruption does not leave the match twice.
    /// </summary>
    public IEnumerator OnTutorialInterrupted() => BeginStepAnew(LeaveBrokenMatch());

    public void DisposeHint() => GamePlayEngine.FindModule<ITutorialHintModule>()?.DisposeHint();

    public void RepeatLesson()
    {
        if (runner.IsWorking)
        {
            GameEngine.CoroutineRunner(BeginStepAnew(ReloadAccount()));
        }
    }

    public IEnumerator OnMatchCompleted(bool isWin)
    {
        if (isWin && progress.IsInTraining)
        {
            // Relies on the order of the enum: the value after a training battle must be the step
            // that follows it. A lost battle leaves the step alone, so the same battle is due
            // again.
            yield return SkipToStep(CurrentMainStep + 1);
        }
    }

    /// <summary>
    /// Only takes over the stored values; unlike progress.Load it does not report a completed
    /// tutorial.
    /// </summary>
    public FrameTask ReloadAccountData() => StartCoroutine(Load(WebServiceURL.GetTutorialStep, progress.Take));

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<TutorialModuleConfig>(loaded => moduleConfig = loaded);
        if (Saves.FileExists(TutorialSaveKey))
        {
            saveData = Saves.LoadTextFile<TutorialSaveData>(TutorialSaveKey);
        }
    }

    /// <summary>
    /// One shared bit is enough: with 2 stored, a context of 6 counts as played, as 2 &amp; 6 is 2.
    /// None never does.
    /// </summary>
    private bool HasPlayed(EContextualTutorial context) => context > EContextualTutorial.None && (saveData.contextualDisplayed & (int)context) != 0;

    private void SaveContextualSteps(EContextualTutorial steps)
    {
        saveData.contextualDisplayed = (int)steps;
        Saves.SaveTextFile(TutorialSaveKey, saveData);
    }

    private void StartRunner(Func<TutorialStepsConfig, IEnumerator> play)
    {
        // Must come before the start, since a step that begins to listen would otherwise be handed
        // events from before.
        events.ClearQueue();
        runner.Start(play);
    }

    private IEnumerator PlayTutorial_internal(TutorialStepsConfig config)
    {
        var isResuming = true;
        // Looked up afresh in each round, because the steps of the batch change CurrentMainStep. A
        // missing batch or the ending step ends the loop.
        while (config.BatchOf(CurrentMainStep) is { } batch)
        {
            skipTutorial = false;
            GameEngine.Platform.Log.Info($"PlayTutorial_internal() {string.Join(", ", batch.Steps)}");
            yield return runner.PlaySteps(batch.Steps, isResuming);
            // The first batch is a resumption; later ones are only after a skip.
            isResuming = skipTutorial;
        }

        MapData = null;
    }

    /// <param name="meanwhile">Runs behind the black screen, when the steps have stopped.</param>
    private IEnumerator BeginStepAnew(IEnumerator meanwhile)
    {
        // A lost connection is noticed in several places.
        if (isInterrupted)
        {
            yield break;
        }

        // Set before the first yield, so a second report in the same frame is already turned away.
        isInterrupted = true;
        yield return TutorialScreens.Toggle(EScreen.TutorialHiderPrompt, isShown: true);
        yield return StopTutorial();
        yield return meanwhile;
        yield return ResumeTutorial(static _ => { });

        // ResumeTutorial has only started the runner by now, so a new interruption during the
        // lesson is accepted again.
        isInterrupted = false;
        // Undoes the Hide that the procedure in between made under the same name.
        TopBar.Reveal(EPlayerInfoDisplay.All, nameof(TutorialModule));
        yield return TutorialScreens.Toggle(EScreen.TutorialHiderPrompt, isShown: false);
    }

    private IEnumerator LeaveBrokenMatch()
    {
        // Texts and hint are cleared while the match's modules are still there, before the way to
        // the menu.
        GamePlayEngine.Module<IFloatingTextModule>().Clear();
        DisposeHint();
        yield return GameEngine.Module<IAppTransitionModule>().GoToMenu();

        TopBar.Hide(EPlayerInfoDisplay.All, nameof(TutorialModule));
        yield return InfoPopup.UntilConfirmed(InfoPopup.ShowTutorialInterrupted);
    }

    /// <summary>The services may have done what was asked, and only their answer was lost.</summary>
    private static IEnumerator ReloadAccount()
    {
        TopBar.Hide(EPlayerInfoDisplay.All, nameof(TutorialModule));
        yield return Account.ReinitAllAccountRelativeModules();
    }

    /// <summary>Passes over what the player did just before the game was closed, or can no longer do.</summary>
    private IEnumerator CheckResumeStep()
    {
        // Read once for both chest checks, which build on each other: a chest neither Locked nor
        // Unlocked takes UnlockChest to OpenChest and straight on to UpgradeCard, where the last
        // check may pass over that too.
        var firstChest = Chests.GetChestState(0);
        if (CurrentMainStep == UnlockChest && firstChest != EChestState.Locked)
        {
            yield return SkipToStep(OpenChest);
        }

        if (CurrentMainStep == OpenChest && firstChest != EChestState.Unlocked)
        {
            yield return SkipToStep(UpgradeCard);
        }

        // A negative index means that no card can be upgraded, so the lesson could not be
        // finished. The second case is a stored training step while the configuration leaves
        // training out.
        if ((CurrentMainStep == UpgradeCard && PressButtonTutorialStep.IndexOfUpgradableCard() < 0) || (SkipTraining && progress.IsInTraining))
        {
            yield return SkipToStep(Conclusion_ScriptedTutorial);
        }
    }
}
