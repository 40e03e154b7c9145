/*
 * Shows the gold pack handed over at opening and sells it through a payment when its slot is
 * clicked. The price and the purchase both come from the same bundle. The loot is opened over the
 * main hub with no screens hidden for it, and the prompt closes once the purchase is received.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>Sells one gold pack, which comes out of a chest.</summary>
public sealed class ShopCoinsDetailsPromptController : ScreenController<ShopCoinsDetailsPromptView>
{
    public override void OnReveal() => GreyOutTopBar(EPlayerInfoDisplay.AllButShardsBar);

    protected override IEnumerator Initialize_Internal()
    {
        var pack = Info<ShopCoinsDetailsPromptControllerInfo>().CoinVisualData;
        Screen.Pack.Show(pack);
        // The slot holds a single handler, which is assigned and not added, and the pack stays the
        // one read at opening.
        Screen.Pack.Clicked = () => Buy(pack.Bundle);
        Screen.CloseButtonClicked += CloseSelf;
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void Buy(ShopBundleDto bundle) =>
        new Payment<ShopPurchaseDto>(Price.Of(bundle), $"Gold:{bundle.id}", () => GameEngine.Module<IShopModule>().Purchase(bundle))
        {
            ShortageConfirmed = CloseSelf,
            Loot = static answer => GameEngine.Module<IOpenLootFlowModule>().OpenLoot(answer, EScreen.MainHubScreen, screensToHide: []),
            Received = _ => CloseSelf(),
        }.Ask();
}
