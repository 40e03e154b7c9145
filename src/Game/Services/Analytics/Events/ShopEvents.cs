using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Services.Analytics.Events;

/// <summary>The shop was entered, by its own button or from a currency.</summary>
public sealed class AnalyticShopAccessEvent(AnalyticShopAccessEvent.EShopAccessType type) : AnalyticEvent("Shop_Access", ("type", type))
{
    public enum EShopAccessType
    {
        ShopButton,
        Currency,
    }
}

/// <summary>A daily deal was bought or claimed.</summary>
public sealed class AnalyticPurchaseCardEvent(SpellGroupId spellGroupId, bool isFree)
    : AnalyticEvent(isFree ? "Shop_FreeCard_Claimed" : "Shop_Card_Bought", Describe(GameEngine.Module<ICardModule>()[spellGroupId]))
{
    private static (string, object)[] Describe(CardDefinition card) => [("Card_Name", card.CardName), ("Card_Rarity", card.Rarity)];
}

/// <summary>One of the shop's three chests was bought.</summary>
public sealed class AnalyticPurchaseChestEvent(ChestSubtype rarity) : AnalyticEvent(NameOf(rarity), Tier, UserLevel)
{
    private static string? NameOf(ChestSubtype rarity) => rarity switch
    {
        ChestSubtype.COMMON => "Shop_Common_Chest_Bought",
        ChestSubtype.RARE => "Shop_Rare_Chest_Bought",
        ChestSubtype.DUZEVA => "Shop_Duzeva_Chest_Bought",
        _ => null,
    };
}

/// <summary>A skin was bought.</summary>
public sealed class AnalyticPurchaseSkinEvent() : AnalyticEvent("Shop_Skin_Bought", Tier, UserLevel);

/// <summary>Gold was bought. Each size of pack has a name of its own.</summary>
public sealed class AnalyticConvertCurrencyEvent(int quantity) : AnalyticEvent($"Shop_Converted_{quantity}", Tier, UserLevel);

/// <summary>The bundle of a special offer was bought.</summary>
public sealed class AnalyticSpecialOfferPurchaseEvent(long bundleId) : AnalyticEvent("Special_Offer_Purchase", ("bundle", bundleId));
