using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>A card of a player's deck in the match.</summary>
[MessagePackObject]
public sealed class DeckCard(SpellId spellId, int unlockTurn)
{
    private const int UsableAtOnce = -1;

    [Key(0)] public SpellId spellId = spellId;

    /// <summary>The first turn in which the card may be played.</summary>
    [Key(1)] public int unlockTurn = unlockTurn;

    public DeckCard(SpellId spellId) : this(spellId, UsableAtOnce) { }
}
