using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A daily deal, and its card as the player has it.</summary>
public sealed record ShopScreenCardSlotVisualData(DailyDealDto Deal, CardDefinition Definition)
{
    public CardVisualData Card { get; } = CardVisualData.Of(Definition) with { IsStack = Deal.remainingQuantity > 1 };

    public bool IsAlreadyPurchased => Deal.remainingQuantity < 1;

    public string PurchasedTerm => UnitPrice.IsFree ? "Screens/ShopScreen/txtClaimed" : "Screens/ShopScreen/txtSoldOut";

    public Price UnitPrice => Price.Gold(Deal.singleCardPrice);

    /// <summary>For all remaining copies together.</summary>
    public Price BundlePrice => Price.Gold(Deal.maxCardPrice);

    /// <summary>Nothing for a card that this content does not know.</summary>
    public static ShopScreenCardSlotVisualData? Of(DailyDealDto deal) =>
        GameEngine.Module<ICardModule>().Cards.GetValueOrDefault(BackendNumbers.Card(deal.cardId)) is { } card ? new(deal, card) : null;
}
