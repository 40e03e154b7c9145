using Fennow.Engine.Tasks;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>
/// The way of the match's events to the room and back. Both clients run every command, their own and the opponent's,
/// one at a time in the order of their arrival.
/// </summary>
public interface ICommandModule : IBaseGameplayModule
{
    /// <summary>The entry is still at the head of the queue. The listeners are forgotten at the end of each match.</summary>
    event Action<CommandQueueEntry>? CommandComplete;

    ICommandQueue Queue { get; }

    /// <summary>For the event definitions.</summary>
    IMessageFactory MessageFactory { get; }

    /// <summary>While it is set, nothing but pings reaches the room; a two-way command still runs here.</summary>
    bool BlockOutGoingCommand { get; set; }

    /// <summary>Whether a command runs or waits for its turn. Pings and emotes do not count.</summary>
    bool HasActiveCommand { get; }

    /// <summary>False also while the next one waits for what the last has set off.</summary>
    bool IsRunningCommand { get; }

    /// <summary>
    /// Whether this client reports what both work out: it is that of the player whose turn it has begun last, before
    /// the first turn that of the player with the smaller number, and against the bot always. The reports of the other
    /// client are dropped, so only who takes an entity's identifier for one has to ask.
    /// </summary>
    bool IsSpeaker { get; }

    /// <summary>Whether the room, too, is still in the turn for which this client speaks. Then nobody knows more of the board than this client.</summary>
    bool IsSpeakerOfRunningTurn { get; }

    /// <summary>The one object that sends and runs the events of a kind; there once this module is initialised, which is the first.</summary>
    T GetCommand<T>()
        where T : class, IBaseEventDefinition;

    /// <summary>For the event definitions.</summary>
    /// <returns><see cref="QueueId.Invalid"/> unless the command will run here.</returns>
    QueueId Send(BaseCommandDto dto, GameEventCode code, GameEventConfig options);

    /// <summary>Fails for an identifier that is not in the queue.</summary>
    FrameTask WaitForCommandComplete(QueueId id);

    /// <summary>Runs a command at once. An error in it is logged.</summary>
    /// <returns>Null when there is nothing to wait for.</returns>
    FrameTask? ProcessCommand(GameEventCode code, BaseCommandDto dto);
}
