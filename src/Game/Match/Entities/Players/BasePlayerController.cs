using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>What all controllers do: keep the action that the turn flow waits for, and take the taps on units meanwhile.</summary>
public abstract class BasePlayerController : IPlayerController
{
    private readonly IInputModule inputModule = GamePlayEngine.Module<IInputModule>();
    private PlayerAction? playerAction;
    private FrameTask? botDecision;
    private bool isPlayedByBot;

    protected BasePlayerController(PlayerId playerId)
    {
        PlayerId = playerId;
        inputModule.UnitPointerClick.AddListener(OnUnitPointerClick);
    }

    public UEventHandler WaitingForAction { get; } = new();

    public UEventHandler ActionSelected { get; } = new();

    public PlayerId PlayerId { get; }

    public abstract EPlayerControllerType ControllerType { get; }

    /// <summary>From <see cref="WaitForAction"/> until an action is registered or the turn ends.</summary>
    public bool IsWaitingForAction => playerAction is not null;

    protected IEntityModule EntityModule { get; } = GamePlayEngine.Module<IEntityModule>();

    protected ICommandModule CommandModule { get; } = GamePlayEngine.Module<ICommandModule>();

    public virtual void GameSetupComplete()
    {
    }

    public virtual void StartTurn()
    {
    }

    public void WaitForAction(PlayerAction playerAction)
    {
        this.playerAction = playerAction;
        WaitingForAction.Invoke();
        if (isPlayedByBot)
        {
            AskBot();
        }
        else
        {
            WaitForAction_Internal();
        }
    }

    public void HandOverToBot()
    {
        isPlayedByBot = true;
        if (playerAction is { } awaited && botDecision is null)
        {
            CompleteProcessTurn();
            playerAction = awaited;
            AskBot();
        }
    }

    public virtual void EndTurn()
    {
        CompleteProcessTurn();
        EntityModule.UpdateSelectedEntity(EntityId.Invalid);
    }

    public virtual void Dispose()
    {
        CompleteProcessTurn();
        inputModule.UnitPointerClick.RemoveListener(OnUnitPointerClick);
    }

    protected virtual void WaitForAction_Internal()
    {
    }

    /// <summary>In the other side's turn a tap only picks a unit to look at, and a second one lets it go.</summary>
    protected virtual void OnUnitClicked(EntityId unit) => EntityModule.UpdateSelectedEntity(unit);

    /// <summary>A tap at a time when no action is awaited.</summary>
    protected virtual void OnUnitClickedEarly(EntityId unit)
    {
    }

    /// <summary>Stops listening until the turn flow asks again.</summary>
    protected virtual void CompleteProcessTurn()
    {
        playerAction = null;
        if (botDecision is not null)
        {
            GamePlayEngine.CoroutineStopper(botDecision);
            botDecision = null;
        }
    }

    protected void AskBot() => botDecision = GamePlayEngine.Module<IAiModule>().ExecuteBestBehavior(PlayerId, (entityId, actionType, command) =>
    {
        botDecision = null;
        RegisterAction(entityId, actionType, command);
    });

    /// <summary>Answers the turn flow. An answer that comes after the turn has ended is dropped.</summary>
    protected virtual void RegisterAction(EntityId entityId, EPlayerActionType actionType, Func<QueueId> command)
    {
        if (playerAction is not { } awaited)
        {
            return;
        }

        CompleteProcessTurn();
        awaited.SetCommand(entityId, actionType, command);
        ActionSelected.Invoke();
    }

    /// <summary>For the end of the turn and for a forfeit, which the turn flow sends itself.</summary>
    protected void RegisterAction(EPlayerActionType actionType) => RegisterAction(EntityId.Invalid, actionType, static () => QueueId.Invalid);

    protected void RegisterMove(EntityId mover, TilePath path) =>
        RegisterAction(mover, EPlayerActionType.Move, () => CommandModule.GetCommand<MoveEvent>().SendEvent(PlayerId, mover, path));

    protected void RegisterCast(EntityId caster, int[] tiles, SpellId spell, EPlayerActionType actionType) =>
        RegisterAction(caster, actionType, () => CommandModule.GetCommand<CastSpellEvent>().SendEvent(PlayerId, TypeOf(spell), caster, tiles, spell));

    protected void ReportReady() => CommandModule.GetCommand<PlayerReadyEvent>().SendEvent(PlayerId);

    protected static ESpellType TypeOf(SpellId spell) => GameEngine.Module<IDatabasesModule>().Spells[spell].SpellType;

    private void OnUnitPointerClick(PointerEvent pointer, EntityInstance unit)
    {
        if (IsWaitingForAction)
        {
            OnUnitClicked(unit.Id);
        }
        else
        {
            OnUnitClickedEarly(unit.Id);
        }
    }
}
