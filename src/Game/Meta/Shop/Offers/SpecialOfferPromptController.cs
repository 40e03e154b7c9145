/*
 * Shows the banner of the offer from its info inside the frame and has OfferPayment ask for the
 * money when that banner is clicked. A received purchase, the close button and back all end in
 * CloseSelf.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>Sells one offer over the hub, and tells the services that the player has seen it.</summary>
public sealed class SpecialOfferPromptController : ScreenController<SpecialOfferPromptView>
{
    private readonly IShopModule shopModule = GameEngine.Module<IShopModule>();

    public override void OnReveal() => GreyOutTopBar(EPlayerInfoDisplay.AllButShardsBar);

    protected override IEnumerator Initialize_Internal()
    {
        var offer = Info<SpecialOfferPromptControllerInfo>().Offer;
        if (!offer.IsViewed)
        {
            // Not waited for, unlike in ShopScreenController, so the banner is built in the same
            // step.
            shopModule.ViewOffer(offer);
        }

        var banner = Screen.AddContent(offer.Content);
        banner.Show(offer);
        banner.Clicked += () => OfferPayment.Ask(offer.Bundle, received: CloseSelf);
        Screen.CloseButtonClicked += CloseSelf;
        yield break;
    }

    protected override void OnBack() => CloseSelf();
}
