using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <summary>A deck for each preset, and which of them is in use. The presets fill it.</summary>
public interface IDeckModule : IBaseModule
{
    DeckData CurrentUsingDeck { get; }

    /// <summary>Replaces the decks by so many empty ones.</summary>
    void SetTotalDecks(int totalDeck);

    /// <summary>Swaps a card of the deck in use. <see cref="IPresetModule.UpdateDeck"/> makes it last.</summary>
    void UpdateCardInDeck(SpellGroupId newCard, SpellGroupId cardToReplace);

    void FillCardsInDeck(int deckIndex, UserCardDto[] cards);

    void UseDeck(int chosenDeck);
}
