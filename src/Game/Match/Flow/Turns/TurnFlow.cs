using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Turns;

/// <summary>
/// One turn: it asks its player's controller for one action after the other, has each run, and tells the room when the
/// player is done. The controller of an opponent at another client never answers, so that turn is ended from outside.
/// </summary>
internal sealed class TurnFlow(PlayerId playerId, int turnNumber, GameStateTracker stateTraker) : IDisposable
{
    private const float MomentSeconds = 0.25f;

    /// <summary>For so long the room may take to count what a card has cost, once it has heard of it.</summary>
    private const double LongestBillSeconds = 3;
    private const EGameState AnybodysTurn = EGameState.PlayerTurn | EGameState.OpponentTurn;

    private readonly IClockModule clockModule = GamePlayEngine.Module<IClockModule>();
    private readonly ICommandModule commandModule = GamePlayEngine.Module<ICommandModule>();
    private readonly IInGameDeckModule deckModule = GamePlayEngine.Module<IInGameDeckModule>();
    private readonly IGameActionModule gameActionModule = GamePlayEngine.Module<IGameActionModule>();
    private readonly IGameplayProtocolModule protocolModule = GamePlayEngine.Module<IGameplayProtocolModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly IPlayerController playerController = GamePlayEngine.Module<IPlayerModule>().GetController(playerId);
    private FrameTask? activeCoroutine;

    public bool IsRunning => activeCoroutine is { IsOver: false };

    private static double Now => GameEngine.Platform.Clock.GameTime;

    public void ExecuteTurn()
    {
        GamePlayEngine.Module<ITrapModule>().StartTurn();
        playerController.StartTurn();
        activeCoroutine = GamePlayEngine.CoroutineRunner(Play());
    }

    public void Dispose()
    {
        if (activeCoroutine is not null)
        {
            GamePlayEngine.CoroutineStopper(activeCoroutine);
        }

        playerController.EndTurn();
        stateTraker.Set(EGameState.ExecutingAction, false);
    }

    private static IEnumerator UntilAtRest()
    {
        while (!GamePlayEngine.IsAtRest || GamePlayEngine.IsResynching)
        {
            yield return null;
        }
    }

    private IEnumerator Play()
    {
        if (playerId == playerModule.LocalPlayerId && GameEngine.FindModule<IGuide>() is { } guide)
        {
            yield return guide.NotifyTutorialEvent(ETutorialEvent.PlayerBeginTurn);
        }

        // Nobody chooses on a board that the start of the turn is still changing.
        yield return UntilAtRest();
        while (!clockModule.TimerLock)
        {
            var action = new PlayerAction();
            playerController.WaitForAction(action);
            yield return action;
            if (action.ActionType == EPlayerActionType.EndTurn)
            {
                break;
            }

            if (action.ActionType == EPlayerActionType.Forfeit)
            {
                stateTraker.Set(AnybodysTurn, false);
                commandModule.GetCommand<ForfeitGameEvent>().SendEvent(playerId);
                yield break;
            }

            // A task of its own, so that the turn outlives an error in it.
            stateTraker.Set(EGameState.ExecutingAction, true);
            yield return GamePlayEngine.CoroutineRunner(Execute(action));
            stateTraker.Set(EGameState.ExecutingAction, false);
            yield return UntilAtRest();
        }

        stateTraker.Set(AnybodysTurn, false);
        if (clockModule.TimerLock)
        {
            // The other client shows the last action a moment later, and should be done with it when the turn changes.
            yield return Yielders.WaitForSeconds(MomentSeconds);
        }

        yield return UntilAtRest();
        commandModule.GetCommand<EndTurnEvent>().SendEvent(playerId, turnNumber);
    }

    private IEnumerator Execute(PlayerAction action)
    {
        // Over a slow line mana and card still seem to be there when a cast is over, and the room would drop a second one. It
        // tells both at once, and the hand changes for nothing else. Only the command says whether it was a card: the bot
        // registers another action for one than a person does.
        var (isCard, isPaid) = (false, false);
        void OnCommandComplete(CommandQueueEntry done) => isCard |= done.Dto is CastSpellCommandDto { type: ESpellType.Card };
        void OnHandChange() => isPaid = true;

        var hand = playerId == playerModule.LocalPlayerId ? deckModule.DeckChange : deckModule.AiDeckChange;
        hand.AddListener(OnHandChange);
        commandModule.CommandComplete += OnCommandComplete;
        try
        {
            gameActionModule.RegisterAction(action.EntityId, action.ActionType);
            yield return commandModule.WaitForCommandComplete(action.Execute());
            var latest = Now + LongestBillSeconds;
            while (isCard && !isPaid && (Now < latest || protocolModule.HasUnheardEvents))
            {
                yield return null;
            }
        }
        finally
        {
            hand.RemoveListener(OnHandChange);
            commandModule.CommandComplete -= OnCommandComplete;
        }
    }
}
