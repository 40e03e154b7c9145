/*
 * Sends the match's events and runs the queued ones one at a time. Send passes a command to the
 * protocol module and, if it is two-way, also queues it here. The UpdateQueue coroutine, started
 * on enabling, runs the head, waits for its task, raises CommandComplete and only then removes the
 * entry, so a running command still counts as queued. The definitions must be registered by
 * Initialize_Internal before GetCommand or ProcessCommand can find them.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <inheritdoc cref="ICommandModule"/>
public sealed class CommandModule : BaseGameplayModule, ICommandModule
{
    private readonly CommandQueue commandQueue = new();
    /// <summary>
    /// Finds the definition that runs an entry; the dictionary by type serves callers who want to
    /// send.
    /// </summary>
    private readonly Dictionary<GameEventCode, IBaseEventDefinition> definitionByCode = [];
    private readonly Dictionary<Type, IBaseEventDefinition> definitionByType = [];

    public event Action<CommandQueueEntry>? CommandComplete;

    public override string Id => nameof(ICommandModule);

    public ICommandQueue Queue => commandQueue;

    public IMessageFactory MessageFactory { get; } = new MessageFactory();

    public bool BlockOutGoingCommand { get; set; }

    public bool HasActiveCommand => commandQueue.HasCommand;

    public bool IsRunningCommand { get; private set; }

    /// <summary>
    /// Goes by the turn this client has begun, not the room's: with BegunTurn 3, an odd turn, the
    /// opponent of the first player speaks, even if the room is already in turn 4.
    /// </summary>
    public bool IsSpeaker => PlayerModule.IsAiGame()
        || PlayerModule.LocalPlayerId == (ClockModule.BegunTurn < 0 ? PlayerModule.MasterPlayerId : ClockModule.PlayerOfTurn(ClockModule.BegunTurn));

    /// <summary>
    /// Both turn numbers are -1 before the first turn, so their being equal is not enough.
    /// </summary>
    public bool IsSpeakerOfRunningTurn => ClockModule.BegunTurn >= 0 && ClockModule.BegunTurn == ClockModule.CurrentTurn && IsSpeaker;

    public T GetCommand<T>()
        where T : class, IBaseEventDefinition => (T)definitionByType[typeof(T)];

    public QueueId Send(BaseCommandDto dto, GameEventCode code, GameEventConfig options)
    {
        // Dropped before the queue as well, so a refused report does not run here either.
        if (options.IsReport && !IsSpeaker)
        {
            return QueueId.Invalid;
        }

        if (BlockOutGoingCommand && code.Type != typeof(PingCommandDto))
        {
            GameEngine.Platform.Log.Info($"Sendind command but BLOCKED by resynch: {code.Type.Name}");
        }
        else
        {
            GamePlayEngine.Module<IGameplayProtocolModule>().Send(dto, code, options);
        }

        // Reached even when sending was blocked. A one-way event is not queued and so gives no
        // identifier to wait for.
        return options.Direction == EEventDirection.Bidirectionel ? commandQueue.Push(code, dto) : QueueId.Invalid;
    }

    /// <summary>
    /// A command that has already finished fails too, since the queue knows only its latest
    /// identifiers: with 10 given and 3 entries left, those are 7, 8 and 9.
    /// </summary>
    public FrameTask WaitForCommandComplete(QueueId id) => commandQueue.Contains(id)
        ? StartCoroutine(UntilComplete(id))
        : throw new InvalidOperationException("Cannot wait for a non existing command to complete");

    public FrameTask? ProcessCommand(GameEventCode code, BaseCommandDto dto)
    {
        // Covers an unknown code and whatever is thrown before the task is returned. The null
        // result lets UpdateQueue drop the failed entry and go on with the next.
        try
        {
            return definitionByCode.TryGetValue(code, out var definition)
                ? definition.HandleReceivedDto(dto)
                : throw new NotSupportedException($"GameEventCode '{code.Code}-{code.DebugName}' is not implemented");
        }
        catch (Exception error)
        {
            GameEngine.Platform.Log.Exception(error);
            return null;
        }
    }

    public override void OnDisable()
    {
        // The numbering goes on after a clear, so an identifier kept from before cannot match a
        // later entry.
        commandQueue.Clear();
        CommandComplete = null;
        (BlockOutGoingCommand, IsRunningCommand) = (false, false);
        base.OnDisable();
    }

    protected override IEnumerator Initialize_Internal()
    {
        // Each definition looks up the command module while it is constructed, so they are created
        // here and not in a field initialiser. An event missing from this list can be neither
        // fetched nor run.
        IBaseEventDefinition[] definitions =
        [
            new PingEvent(), new EmoteEvent(), new MoveEvent(), new CastSpellEvent(), new EndTurnEvent(),
            new CreateEntityEvent(), new DestroyEntityEvent(), new StartTurnEvent(), new PlayerReadyEvent(),
            new GameOverEvent(), new StaticInfoEvent(), new SetupRoomEvent(), new MoveAndCastEvent(),
            new UpdateEntityPositionEvent(), new UpdateEntityHealthEvent(), new UpdateEntityStatusEvent(),
            new UpdateEntityActionEvent(), new ChangeTimeEvent(), new UpdateManaEvent(), new PickCollectableEvent(),
            new ForfeitGameEvent(), new MatchmakingEvent(), new LockDeckCardEvent(),
        ];
        foreach (var definition in definitions)
        {
            // Add throws on a duplicate, so no two definitions may share a code.
            definitionByCode.Add(definition.Code, definition);
            definitionByType.Add(definition.GetType(), definition);
        }

        yield break;
    }

    protected override IEnumerator OnEnable()
    {
        commandQueue.Clear();
        StartCoroutine(UpdateQueue());
        yield break;
    }

    private IEnumerator UpdateQueue()
    {
        while (true)
        {
            if (commandQueue.Count == 0 || MustWait(commandQueue.Head))
            {
                // Must be false during this wait, because the clock holds its request to move the
                // day until no command is running.
                IsRunningCommand = false;
                yield return null;
                continue;
            }

            IsRunningCommand = true;
            var entry = commandQueue.Head;
            var task = ProcessCommand(entry.Code, entry.Dto);

            // A ping costs no frame: one is enough for this client to resynchronise after the other has begun its turn.
            if (task is not null || entry.Code.Queue)
            {
                // A null task still costs one frame here.
                yield return task;
            }

            CommandComplete.RaiseSafely(entry);
            // Only now do UntilComplete and the clock's steps due after this entry see it as gone.
            commandQueue.PopHead();
        }
    }

    /// <summary>
    /// An action was chosen on a board at rest, and so the turn began. A client that lags, if only by a close-up which the
    /// other has skipped, gets to it while hirelings still fall or a night still comes, and lets that play out first.
    /// </summary>
    private static bool MustWait(CommandQueueEntry entry) =>
        entry.Dto is MoveCommandDto or CastSpellCommandDto or MoveAndCastCommandDto or StartTurnCommandDto && GamePlayEngine.IsPlayingOut;

    private IEnumerator UntilComplete(QueueId id)
    {
        // Clearing the queue ends the wait as well.
        while (commandQueue.Contains(id))
        {
            yield return null;
        }
    }
}
