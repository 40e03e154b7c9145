/*
 * Common ground for the steps of a tutorial lesson. PlayStep wraps a step's PlayStep_internal in a
 * task of its own, or an empty sequence if the step is disabled, so a disabled step finishes
 * without doing anything. A subclass that sets something up overrides DisposeStep to take it away
 * again. The serializer tells the steps apart by the names in the attributes below, so a new step
 * needs an entry there, and a changed name no longer matches lessons that use the old one.
 * UntilEvents lets a step wait for tutorial events and can hold back whoever raised the last of
 * them.
 */
using System.Collections;
using System.Text.Json.Serialization;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.Tutorial.Steps.Battle;
using Fennow.Game.Tutorial.Steps.Dialogs;
using Fennow.Game.Tutorial.Steps.Flow;
using Fennow.Game.Tutorial.Steps.Menus;
using Fennow.Game.Tutorial.Steps.Steering;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps;

/// <summary>One action of a lesson. A step is played by one lesson at a time, so it may keep what it needs meanwhile.</summary>
[JsonDerivedType(typeof(DisplayHintTutorialStep), "DisplayHint")]
[JsonDerivedType(typeof(DisplayHudInfoTutorialStep), "DisplayHudInfo")]
[JsonDerivedType(typeof(DisplayMainHubInfoTutorialStep), "DisplayMainHubInfo")]
[JsonDerivedType(typeof(DisplayRodezuzuInstructionTutorialStep), "DisplayRodezuzuInstruction")]
[JsonDerivedType(typeof(DisplayStoryDialogTutorialStep), "DisplayStoryDialog")]
[JsonDerivedType(typeof(DisplayOneButtonPromptTutorialStep), "DisplayOneButtonPrompt")]
[JsonDerivedType(typeof(InformationPopupTutorialStep), "InformationPopup")]
[JsonDerivedType(typeof(DisplayCutsceneTutorialStep), "DisplayCutscene")]
[JsonDerivedType(typeof(PressButtonTutorialStep), "PressButton")]
[JsonDerivedType(typeof(ForceTileClickTutorialStep), "ForceTileClick")]
[JsonDerivedType(typeof(ForceEntityClickTutorialStep), "ForceEntityClick")]
[JsonDerivedType(typeof(ForceFirstSpellCardTutorialStep), "ForceFirstSpellCard")]
[JsonDerivedType(typeof(DeselectAllSpellCardsTutorialStep), "DeselectAllSpellCards")]
[JsonDerivedType(typeof(SwitchInputModeTutorialStep), "SwitchInputMode")]
[JsonDerivedType(typeof(ToggleHudInputTutorialStep), "ToggleHudInput")]
[JsonDerivedType(typeof(DisplayHudElementTutorialStep), "DisplayHudElement")]
[JsonDerivedType(typeof(HideHudElementsTutorialStep), "HideHudElements")]
[JsonDerivedType(typeof(ToggleUiAnchorTutorialStep), "ToggleUiAnchor")]
[JsonDerivedType(typeof(ToggleBlockerTutorialStep), "ToggleBlocker")]
[JsonDerivedType(typeof(ToggleBlackScreenTutorialStep), "ToggleBlackScreen")]
[JsonDerivedType(typeof(CloseViewTutorialStep), "CloseView")]
[JsonDerivedType(typeof(RemoveTutorialUiTutorialStep), "RemoveTutorialUi")]
[JsonDerivedType(typeof(LoadLevelTutorialStep), "LoadLevel")]
[JsonDerivedType(typeof(SetupFirstBattleInfoTutorialStep), "SetupFirstBattleInfo")]
[JsonDerivedType(typeof(SpawnEntityOnBoardTutorialStep), "SpawnEntityOnBoard")]
[JsonDerivedType(typeof(CreateEntityTutorialStep), "CreateEntity")]
[JsonDerivedType(typeof(BlockMyPortalTutorialStep), "BlockMyPortal")]
[JsonDerivedType(typeof(HideHeroesTutorialStep), "HideHeroes")]
[JsonDerivedType(typeof(PlayAnimatedSequenceTutorialStep), "PlayAnimatedSequence")]
[JsonDerivedType(typeof(MoveCameraTutorialStep), "MoveCamera")]
[JsonDerivedType(typeof(FrameBoardTutorialStep), "FrameBoard")]
[JsonDerivedType(typeof(FinalizeTutorialGameStartTutorialStep), "FinalizeTutorialGameStart")]
[JsonDerivedType(typeof(EndTutorialBattleTutorialStep), "EndTutorialBattle")]
[JsonDerivedType(typeof(CleanUpTutorialStep), "CleanUp")]
[JsonDerivedType(typeof(WaitForEventTutorialStep), "WaitForEvent")]
[JsonDerivedType(typeof(ReleaseEventWaiterTutorialStep), "ReleaseEventWaiter")]
[JsonDerivedType(typeof(WaitForViewTutorialStep), "WaitForView")]
[JsonDerivedType(typeof(WaiterTutorialStep), "Waiter")]
[JsonDerivedType(typeof(SetNextStepTutorialStep), "SetNextStep")]
[JsonDerivedType(typeof(SetContextualTutorialStep), "SetContextual")]
[JsonDerivedType(typeof(ProposeSkipTutorialStep), "ProposeSkip")]
[JsonDerivedType(typeof(SendAnalyticTutorialStep), "SendAnalytic")]
[JsonDerivedType(typeof(DebugTutorialStep), "Debug")]
[JsonDerivedType(typeof(NavigateToMenuTutorialStep), "NavigateToMenu")]
[JsonDerivedType(typeof(SwitchMainHubTabTutorialStep), "SwitchMainHubTab")]
[JsonDerivedType(typeof(ChoseUsernameTutorialStep), "ChoseUsername")]
[JsonDerivedType(typeof(UpdateAccountTutorialStep), "UpdateAccount")]
[JsonDerivedType(typeof(UpdateInventoryTutorialStep), "UpdateInventory")]
[JsonDerivedType(typeof(DisplayWelcomePromptTutorialStep), "DisplayWelcomePrompt")]
[JsonDerivedType(typeof(RankUpTutorialStep), "RankUp")]
[JsonDerivedType(typeof(FocusOnChestTimerTutorialStep), "FocusOnChestTimer")]
public abstract class BaseTutorialStep
{
    /// <summary>Takes the step out of its lesson without deleting it.</summary>
    public bool Disable { get; init; }

    // Looked up at each use, like the other modules here, so a step holds on to no module between
    // lessons.
    protected static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    /// <summary>It also answers in the menus.</summary>
    protected static IInputModule InputModule => GamePlayEngine.Module<IInputModule>();

    protected static Log Log => GameEngine.Platform.Log;

    /// <summary>Whether the match would take an action of the player now.</summary>
    protected static bool IsPlayerAsked => GamePlayEngine.Module<IPlayerModule>().LocalController.IsWaitingForAction;

    /// <summary>As a task of its own: a step that fails is logged, and its lesson goes on.</summary>
    public FrameTask PlayStep() => GameEngine.CoroutineRunner(Disable ? Array.Empty<object>().GetEnumerator() : PlayStep_internal());

    /// <summary>Takes away what the step has set up, when it is stopped half way.</summary>
    public virtual void DisposeStep()
    {
    }

    // The body of the step, run frame by frame inside the task that PlayStep starts. The lesson's
    // wait lasts as long as this enumerator does, so whatever the lesson must wait for has to be
    // yielded. A step that is done at once still ends in a yield break, which makes the method an
    // iterator.
    protected abstract IEnumerator PlayStep_internal();

    protected static void Track(ETutorialStepAnalytic step) => GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticTutorialEvent(step));

    /// <param name="holdsRaiser">Whether who raised the last one waits for as long as <see cref="CompositeTutorialStep.WaitAfterEvent"/> is set.</param>
    protected static IEnumerator UntilEvents(IEnumerable<ETutorialEvent> eventTypes, bool holdsRaiser)
    {
        // A copy, because the list is used up as events arrive while the lesson's own data must
        // stay whole. Duplicates count: with A, A, B the wait ends only after two A and one B, in
        // whatever order they come.
        List<ETutorialEvent> eventWaiting = [.. eventTypes];
        // Counted before this wait subscribes, hence the one added in the log line. With no
        // listeners the list is null, which gives 0 others and logs 1.
        var others = ((TutorialModule)Tutorial).GetInvocationList()?.Length ?? 0;
        Log.Info($"WaitForEventTutorialStep: {string.Join(", ", eventWaiting)}, listeners {others + 1}");
        // This method has no yield of its own, so the subscription happens as soon as it is
        // called, not when the returned wait is first advanced. A step can therefore call it
        // first, then do what raises the event, and miss nothing.
        Tutorial.OnTutorialEventReceived += ReceiveEvent;
        return Until(() => eventWaiting.Count == 0);

        // Runs as a coroutine of whoever raises the event: as long as it yields, a raiser that
        // waits for its listeners is held up. It shares the list with the wait above, which ends
        // once the list is empty.
        IEnumerator ReceiveEvent(ETutorialEvent type)
        {
            // Remove takes out one entry at most and returns false if there is none. An event that
            // is not awaited, or has already been ticked off, so lets its raiser go on at once.
            if (!eventWaiting.Remove(type))
            {
                yield break;
            }

            // Only the last awaited event may hold its raiser. With A and B awaited, A leaves one
            // entry and returns here, and B empties the list and goes on below.
            if (eventWaiting.Count > 0)
            {
                Log.Info($"WaitForEventTutorialStep.ReceiveEvent {type}, still waiting for {eventWaiting.Count}: {string.Join(", ", eventWaiting)}");
                yield break;
            }

            // Unsubscribes before the hold below, so that a wait already fulfilled is not called
            // or counted again while it still keeps its raiser.
            Tutorial.OnTutorialEventReceived -= ReceiveEvent;
            // The list is already empty here, so the lesson moves on while the raiser is still
            // held, and a later step can clear the flag. The flag is read again each frame; if it
            // is not set to begin with, nothing is held.
            while (holdsRaiser && CompositeTutorialStep.WaitAfterEvent)
            {
                yield return null;
            }
        }
    }
}
