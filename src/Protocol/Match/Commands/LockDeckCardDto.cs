using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Some cards of a deck cannot be played until a later turn.</summary>
[MessagePackObject]
public sealed class LockDeckCardDto : BaseCommandDto
{
    [Key(1)] public int lockCount;

    /// <summary>The first turn in which they can be played again.</summary>
    [Key(2)] public int unlockTurn;

    [Key(3)] public PlayerId deckOwner;
}
