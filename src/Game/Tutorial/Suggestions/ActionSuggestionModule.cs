/*
 * Shows a hesitating player in a training match what to do. Once the match is set up it listens to
 * the local controller; a wait for an action starts a coroutine that sits out the delay, asks the
 * AI for its best behaviour and displays the configured suggestion for it. A chosen action, the
 * turn's end or switching off removes the suggestion, while one that is finished or abandoned
 * starts the delay anew.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tutorial.Suggestions;

/// <inheritdoc cref="IActionSuggestionModule"/>
public sealed class ActionSuggestionModule(AssetPath configPath, IGameFlowModule gameFlowModule, IAiModule aiModule)
    : BaseGameplayModule(configPath), IActionSuggestionModule
{
    /// <summary>The one that is listened to while the suggestions are switched on.</summary>
    private HumanController? controller;
    /// <summary>
    /// Stays set after the coroutine has run to its end, so a repeated WaitingForAction starts no
    /// second one until RemoveSuggestion clears it.
    /// </summary>
    private FrameTask? suggestionWaiter;
    private CompositeActionSuggestion? currentSuggestion;

    public override string Id => nameof(IActionSuggestionModule);

    private ActionSuggestionModuleConfig Config
    {
        get => field ?? throw new InvalidOperationException("The suggestions' module has not been initialised.");
        set;
    }

    /// <summary>
    /// Asking for the state it is already in does nothing: the null check on controller keeps
    /// listeners from being added twice.
    /// </summary>
    public void ToggleActionSuggestion(bool enabled)
    {
        if (enabled && controller is null)
        {
            // Kept in the field so that the listeners are later taken off the same object.
            controller = PlayerModule.LocalController;
            controller.WaitingForAction.AddListener(OnWaitForAction);
            controller.ActionSelected.AddListener(RemoveSuggestion);
            gameFlowModule.TurnEnd += RemoveSuggestion;
        }
        else if (!enabled && controller is not null)
        {
            controller.WaitingForAction.RemoveListener(OnWaitForAction);
            controller.ActionSelected.RemoveListener(RemoveSuggestion);
            gameFlowModule.TurnEnd -= RemoveSuggestion;
            controller = null;
            RemoveSuggestion();
        }
    }

    public override void OnDisable()
    {
        GameOverEvent.Receive.RemoveListener(OnGameOver);
        ToggleActionSuggestion(false);
        base.OnDisable();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<ActionSuggestionModuleConfig>(asset => Config = asset);
        gameFlowModule.GameSetupComplete += OnGameReady;
    }

    protected override IEnumerator OnEnable()
    {
        GameOverEvent.Receive.AddListener(OnGameOver);
        yield break;
    }

    /// <summary>The board may be another one now.</summary>
    protected override IEnumerator OnResync()
    {
        if (currentSuggestion is not null)
        {
            BeginAgain();
        }

        yield break;
    }

    /// <summary>The match may have ended during its introduction.</summary>
    private void OnGameReady() => ToggleActionSuggestion(GamePlayEngine.Battle.Type == EBattleType.Training && !GamePlayEngine.GameIsOver);

    private void OnGameOver(PlayerId winner, EEndGameCondition condition) => ToggleActionSuggestion(false);

    private void OnWaitForAction()
    {
        if (controller is { IsWaitingForAction: true })
        {
            suggestionWaiter ??= StartCoroutine(WaitAndSuggest(controller));
        }
    }

    private IEnumerator WaitAndSuggest(HumanController player)
    {
        yield return new WaitForSeconds(Config.SuggestionDelay);

        // A click where the hand points would cast what is being aimed.
        while (player.AimedSpell.IsValid || !GamePlayEngine.IsAtRest || GamePlayEngine.IsResynching)
        {
            yield return null;
        }

        // The player may have stopped being asked during the delay. Clearing the field lets the
        // next WaitingForAction start a new wait.
        if (!player.IsWaitingForAction)
        {
            suggestionWaiter = null;
            yield break;
        }

        var info = aiModule.GetBestBehaviorInfo(player.PlayerId);
        var isInTutorial = GameEngine.Module<ITutorialModule>().IsTutorialInProgress();
        // The first match in the configured order wins. The field is set before Display runs,
        // because Display calls BeginAgain at once when no step has anything to point at, and
        // RemoveSuggestion must then find the suggestion to dispose of it.
        currentSuggestion = Config.Suggestions.FirstOrDefault(each => each.Behavior == info.BehaviourType && !(isInTutorial && each.ShouldNotPlayInTutorial));
        currentSuggestion?.Display(info, player, onDone: BeginAgain);
    }

    /// <summary>Who leaves a suggestion and hesitates again gets another one.</summary>
    private void BeginAgain()
    {
        // Must come first: while suggestionWaiter is set, OnWaitForAction starts nothing.
        RemoveSuggestion();
        OnWaitForAction();
    }

    private void RemoveSuggestion()
    {
        if (suggestionWaiter is not null)
        {
            StopCoroutine(suggestionWaiter);
        }

        // Takes the suggestion's listeners off the controller and the board, and its pointer off
        // the screen.
        currentSuggestion?.Dispose();
        (suggestionWaiter, currentSuggestion) = (null, null);
    }
}
