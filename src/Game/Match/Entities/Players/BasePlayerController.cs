using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>What all controllers do: keep the action that the turn flow waits for, and answer it.</summary>
public abstract class BasePlayerController(PlayerId playerId) : IPlayerController
{
    private PlayerAction? playerAction;
    private bool isPlayedByBot;

    public UEventHandler WaitingForAction { get; } = new();

    public UEventHandler ActionSelected { get; } = new();

    public PlayerId PlayerId => playerId;

    public abstract EPlayerControllerType ControllerType { get; }

    /// <summary>From <see cref="WaitForAction"/> until an action is registered or the turn ends.</summary>
    public bool IsWaitingForAction => playerAction is not null;

    protected IEntityModule EntityModule { get; } = GamePlayEngine.Module<IEntityModule>();

    protected ICommandModule CommandModule { get; } = GamePlayEngine.Module<ICommandModule>();

    /// <summary>Chooses the awaited action, where no person does. It is stopped when the wait ends otherwise.</summary>
    protected FrameTask? Decision { get; set; }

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
        if (playerAction is { } awaited && Decision is null)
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

    public virtual void Dispose() => CompleteProcessTurn();

    internal void RegisterMove(EntityId mover, TilePath path) =>
        RegisterAction(mover, EPlayerActionType.Move, () => CommandModule.GetCommand<MoveEvent>().SendEvent(PlayerId, mover, path));

    internal void RegisterMoveAndCast(EntityId mover, TilePath path, int[] tiles, SpellId spell)
    {
        var command = CommandModule.GetCommand<MoveAndCastEvent>();
        RegisterAction(mover, EPlayerActionType.MoveAndCombat, () => command.SendEvent(PlayerId, TypeOf(spell), mover, path, tiles, spell));
    }

    internal void RegisterCast(EntityId caster, int[] tiles, SpellId spell, EPlayerActionType actionType) =>
        RegisterAction(caster, actionType, () => CommandModule.GetCommand<CastSpellEvent>().SendEvent(PlayerId, TypeOf(spell), caster, tiles, spell));

    protected virtual void WaitForAction_Internal()
    {
    }

    /// <summary>Stops listening until the turn flow asks again.</summary>
    protected virtual void CompleteProcessTurn()
    {
        playerAction = null;
        if (Decision is not null)
        {
            GamePlayEngine.CoroutineStopper(Decision);
            Decision = null;
        }
    }

    protected void AskBot() => Decision = GamePlayEngine.Module<IAiModule>().ExecuteBestBehavior(PlayerId, (entityId, actionType, command) =>
    {
        Decision = null;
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

    protected void ReportReady() => CommandModule.GetCommand<PlayerReadyEvent>().SendEvent(PlayerId);

    private static ESpellType TypeOf(SpellId spell) => GameEngine.Module<IDatabasesModule>().Spells[spell].SpellType;
}
