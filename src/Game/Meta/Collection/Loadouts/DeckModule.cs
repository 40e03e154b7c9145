/*
 * Keeps one deck of card ids for each preset in memory and swaps cards in the one in use.
 * PresetModule calls SetTotalDecks, then FillCardsInDeck for each index, then UseDeck; until there
 * are decks, CurrentUsingDeck throws.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <inheritdoc cref="IDeckModule"/>
public sealed class DeckModule : BaseModule, IDeckModule
{
    /// <summary>A card of the deck in use may have been swapped.</summary>
    public static readonly PerGameEvent<Action> updateDeck = new();

    private DeckData[] decks = [];
    private int currentUsingDeck;

    public override string Id => nameof(IDeckModule);

    public override long InitTimeout => -1;

    public DeckData CurrentUsingDeck => decks[currentUsingDeck];

    /// <summary>
    /// The index in use stays as it was, so UseDeck has to follow when the number of decks shrinks.
    /// </summary>
    public void SetTotalDecks(int totalDeck) => decks = [.. Enumerable.Range(0, totalDeck).Select(_ => new DeckData())];

    public void UpdateCardInDeck(SpellGroupId newCard, SpellGroupId cardToReplace)
    {
        // Gives -1 for a card that is not in the deck, which then stays unchanged, though the
        // listeners are told all the same.
        var place = Array.IndexOf(CurrentUsingDeck.CardIds, cardToReplace);
        if (place >= 0)
        {
            CurrentUsingDeck.CardIds[place] = newCard;
        }

        updateDeck.Listeners?.Invoke();
    }

    public void FillCardsInDeck(int deckIndex, UserCardDto[] cards) =>
        decks[deckIndex].CardIds = [.. cards.Select(card => BackendNumbers.Card(card.cardId))];

    public void UseDeck(int chosenDeck) => currentUsingDeck = chosenDeck;

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
