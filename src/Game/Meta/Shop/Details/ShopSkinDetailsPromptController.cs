/*
 * Shows the skin handed over at opening and sells its bundle through a payment that names the skin
 * in its question. Opening is also reported to analytics as a page view. Unlike a chest, a skin
 * has no loot to open: the answer goes to SkinUnlock instead.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.DeckBuilding.Skins;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>Sells one skin.</summary>
public sealed class ShopSkinDetailsPromptController : ScreenController<ShopSkinDetailsPromptView>
{
    public override void OnReveal() => GreyOutTopBar(EPlayerInfoDisplay.AllButShardsBar);

    protected override IEnumerator Initialize_Internal()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent("PV_Shop_Skin_Detailed_Screen"));
        var skin = Info<ShopSkinDetailsPromptControllerInfo>().SkinVisualData;
        Screen.SetSkinData(skin);
        Screen.BuyButtonClicked += () => Buy(skin.Bundle, skin.Skin.SkinName);
        Screen.CloseButtonClicked += CloseSelf;
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void Buy(ShopBundleDto bundle, string nameTerm) =>
        new Payment<ShopPurchaseDto>(Price.Of(bundle), $"Skin:{bundle.id}", () => GameEngine.Module<IShopModule>().Purchase(bundle))
        {
            QuestionTerm = "Screens/PopupPrompt/titleBuyNamed",
            Goods = ("goods", nameTerm),
            ShortageConfirmed = CloseSelf,
            Received = Receive,
        }.Ask();

    /// <summary>
    /// Runs with the answer to the purchase. The skin is handed to SkinUnlock before the prompt
    /// closes, whereas a confirmed shortage closes it without that step.
    /// </summary>
    private void Receive(ShopPurchaseDto answer)
    {
        SkinUnlock.Receive(answer);
        CloseSelf();
    }
}
