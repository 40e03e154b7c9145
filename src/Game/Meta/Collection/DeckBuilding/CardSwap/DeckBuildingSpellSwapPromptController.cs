/*
 * Swaps a spell into the current deck by card id, through the deck module, and then has the preset
 * module update its deck.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardSwap;

/// <summary>Brings a spell into the deck.</summary>
public sealed class DeckBuildingSpellSwapPromptController : CardSwapPromptController
{
    protected override CardDefinition NewCard => Info<DeckBuildingSpellSwapPromptControllerInfo>().SwapSpell;

    /// <summary>
    /// The deck holds only ids, so each is looked up in the card module, keeping the deck's order.
    /// </summary>
    protected override IEnumerable<CardDefinition> EquippedCards => Presets.CurrentDeck.CardIds.Select(static id => GameEngine.Module<ICardModule>()[id]);

    protected override void Replace(CardDefinition oldCard)
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticDeckEventEvent(AnalyticDeckEventEvent.EDeckEvent.SpellEquip, NewCard.CardName));
        GameEngine.Module<IDeckModule>().UpdateCardInDeck(NewCard.CardId, oldCard.CardId);
        // Follows the exchange, so that the preset module is called with the deck already changed.
        Presets.UpdateDeck();
    }
}
