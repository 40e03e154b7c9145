using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>A player's cards in the match, in the order in which they come up.</summary>
[MessagePackObject]
public sealed class Deck
{
    [Key(0)] public List<DeckCard>? cards;

    [IgnoreMember]
    public List<SpellId> ids => cards?.ConvertAll(card => card.spellId) ?? [];

    /// <summary>Takes out the first card with this spell, if there is one.</summary>
    public void Remove(SpellId id)
    {
        var index = cards?.FindIndex(card => card.spellId == id) ?? -1;
        if (index >= 0)
        {
            cards!.RemoveAt(index);
        }
    }
}
