using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>Puts the offers that the player has not seen and can pay before their eyes, one at a time.</summary>
internal sealed class OfferPopups(IShopModule shop)
{
    /// <summary>Since the program's start: the services keep no track of the week-long offer, and may not have heard of another.</summary>
    private readonly HashSet<(long Bundle, long End)> shown = [];

    public void Display()
    {
        if (!InfoPopup.PopupDisplayed && Next() is { } offer)
        {
            shown.Add((offer.Bundle.id, offer.End));
            GameEngine.Module<IUIModule>().ShowView(EScreen.SpecialOfferPrompt, EViewLayer.Prompt, new SpecialOfferPromptControllerInfo(offer));
        }
    }

    private ShopOffer? Next() => shop.Offers.Where(static offer => offer is { IsViewed: false, Special.DisplayType: not OfferType.SHOP_BANNER })
        .Prepend(shop.WeekLongOffer)
        .FirstOrDefault(offer => offer is { IsRunning: true } && Price.Of(offer.Bundle).IsAffordable && !shown.Contains((offer.Bundle.id, offer.End)));
}
