using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>The cards that a side can play, and the pile of the others, which no client sees.</summary>
internal sealed class Hand(SpellId[] deck, int size)
{
    private readonly List<DeckCard> cards = [.. deck.Take(size).Select(card => new DeckCard(card))];
    private readonly List<SpellId> pile = [.. deck.Skip(size)];
    private int lastPlace;

    public Deck Record => new() { cards = cards };

    /// <summary>The card goes under the pile, whose top takes its place.</summary>
    /// <returns>False when the card is not in the hand, or locked.</returns>
    public bool TryPlay(SpellId spell, int turn)
    {
        var place = cards.FindIndex(card => card.spellId == spell && card.unlockTurn <= turn);
        if (place < 0)
        {
            return false;
        }

        pile.Add(cards[place].spellId);
        cards[place] = new DeckCard(pile[0]);
        pile.RemoveAt(0);
        lastPlace = place;
        return true;
    }

    /// <summary>The card played last comes back, and what has taken its place lies on top of the pile again.</summary>
    public void TakeBack()
    {
        pile.Insert(0, cards[lastPlace].spellId);
        cards[lastPlace].spellId = pile[^1];
        pile.RemoveAt(pile.Count - 1);
    }

    /// <summary>Locks so many of the cards that can be played, drawn by chance.</summary>
    public void Lock(int count, int unlockTurn, int turn, Random random)
    {
        DeckCard[] open = [.. cards.Where(card => card.unlockTurn <= turn)];
        random.Shuffle(open);
        foreach (var card in open.Take(count))
        {
            card.unlockTurn = unlockTurn;
        }
    }
}
