using System.Collections;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Flow.Actions;

/// <summary>One choice of a player. The turn yields it, and so waits until the player's controller has filled it in.</summary>
public sealed class PlayerAction : IEnumerator
{
    private Func<QueueId>? command;

    /// <summary>Invalid for the end of the turn and for giving up.</summary>
    public EntityId EntityId { get; private set; }

    public EPlayerActionType ActionType { get; private set; }

    public bool IsComplete => command is not null;

    object? IEnumerator.Current => null;

    /// <param name="command">Sends the command; not called for the end of the turn and for giving up.</param>
    public void SetCommand(EntityId entity, EPlayerActionType actionType, Func<QueueId> command) =>
        (EntityId, ActionType, this.command) = (entity, actionType, command);

    public QueueId Execute() => (command ?? throw new InvalidOperationException("No action has been chosen yet."))();

    bool IEnumerator.MoveNext() => !IsComplete;

    void IEnumerator.Reset()
    {
    }
}
