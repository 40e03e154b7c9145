using System.Collections;
using Fennow.Game.Core.Lifecycle;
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

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static bool IsPlayerBusy => Screens.IsTransitioning()
        || Screens.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true)
        || Screens.HasScreenOnLayer(EViewLayer.Modal, activeScreensOnly: true)
        || InfoPopup.PopupDisplayed
        || GameEngine.Module<IGuide>().IsTutorialInProgress();

    public IEnumerator Display(Func<bool> isWelcome)
    {
        if (Next() is null)
        {
            yield break;
        }

        // Two calm frames: between two chests of one purchase there is one without a prompt.
        for (var calmFrames = 0; calmFrames < 2; calmFrames = IsPlayerBusy || !isWelcome() ? 0 : calmFrames + 1)
        {
            yield return null;
        }

        if (Next() is { } offer)
        {
            shown.Add((offer.Bundle.id, offer.End));
            Screens.ShowView(EScreen.SpecialOfferPrompt, EViewLayer.Prompt, new SpecialOfferPromptControllerInfo(offer));
        }
    }

    private ShopOffer? Next() => shop.Offers.Where(static offer => offer is { IsViewed: false, Special.DisplayType: not OfferType.SHOP_BANNER })
        .Prepend(shop.WeekLongOffer)
        .FirstOrDefault(offer => offer is { IsRunning: true } && Price.Of(offer.Bundle).IsAffordable && !shown.Contains((offer.Bundle.id, offer.End)));
}
