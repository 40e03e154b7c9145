using System.Collections;
using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <inheritdoc cref="IDeckModule"/>
public sealed class DeckModule : BaseModule, IDeckModule
{
    private static readonly PerGame<Action?> updateDeckHandlers = new(() => null);

    private DeckData[] decks = [];
    private int currentUsingDeck;

    /// <summary>A card of the deck in use may have been swapped.</summary>
    public static event Action? updateDeck
    {
        add => updateDeckHandlers.Value += value;
        remove => updateDeckHandlers.Value -= value;
    }

    public override string Id => nameof(IDeckModule);

    public override long InitTimeout => -1;

    public DeckData CurrentUsingDeck => decks[currentUsingDeck];

    public void SetTotalDecks(int totalDeck) => decks = [.. Enumerable.Range(0, totalDeck).Select(_ => new DeckData())];

    public void UpdateCardInDeck(SpellGroupId newCard, SpellGroupId cardToReplace)
    {
        var place = Array.IndexOf(CurrentUsingDeck.CardIds, cardToReplace);
        if (place >= 0)
        {
            CurrentUsingDeck.CardIds[place] = newCard;
        }

        updateDeckHandlers.Value?.Invoke();
    }

    public void FillCardsInDeck(int deckIndex, UserCardDto[] cards) =>
        decks[deckIndex].CardIds = [.. cards.Select(card => BackendNumbers.Card(card.cardId))];

    public void UseDeck(int chosenDeck) => currentUsingDeck = chosenDeck;

    public override void Dispose()
    {
        updateDeckHandlers.Value = null;
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
