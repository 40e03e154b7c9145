using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>Puts the offers that the player has not seen before their eyes, one after another.</summary>
internal sealed class OfferPopups(IShopModule shop)
{
    /// <summary>Since the program's start: the services keep no track of it.</summary>
    private bool isWeekLongViewed;

    public IEnumerator Display()
    {
        var screens = GameEngine.Module<IUIModule>();
        List<ShopOffer> unseen = [.. shop.Offers.Where(static offer => offer is { IsViewed: false, Special.DisplayType: not OfferType.SHOP_BANNER })];
        if (!isWeekLongViewed && shop.WeekLongOffer is { } weekLong)
        {
            isWeekLongViewed = true;
            if (weekLong.IsRunning)
            {
                unseen.Insert(0, weekLong);
            }
        }

        foreach (var offer in unseen)
        {
            screens.ShowView(EScreen.SpecialOfferPrompt, EViewLayer.Prompt, new SpecialOfferPromptControllerInfo(offer));
            while (screens.IsTransitioning(EScreen.SpecialOfferPrompt) || screens.IsViewLoaded(EScreen.SpecialOfferPrompt))
            {
                yield return null;
            }

            // What was bought is being opened in its place. The others come when it is back.
            if (!screens.IsViewRevealed(EScreen.MainHubScreen))
            {
                yield break;
            }
        }
    }
}
