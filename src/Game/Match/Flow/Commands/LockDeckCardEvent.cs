using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Asks the room to lock some cards of a player's hand.</summary>
public sealed class LockDeckCardEvent() : BaseEventDefinition<LockDeckCardDto>(GameEventConfig.Report)
{
    /// <param name="unlockTurn">The first turn in which they can be played again.</param>
    public QueueId SendEvent(PlayerId owner, int lockCount, int unlockTurn, PlayerId deckOwner) =>
        Send(owner, new() { lockCount = lockCount, unlockTurn = unlockTurn, deckOwner = deckOwner });
}
