/*
 * Shows a chest's possible contents and, when a bundle came with it, sells that bundle. The bundle
 * decides both halves: without one the view gets no price and hides its button, and no handler is
 * attached. A purchase opens the loot over the shop screen, with that screen and the auxiliary
 * navigation hidden, and closes the prompt.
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

/// <summary>Shows what a chest can hold. One from the shop's shelf can be bought, and opens at once.</summary>
public sealed class ShopDuzevaBoxDetailsPromptController : ScreenController<ShopDuzevaBoxDetailsPromptView>
{
    public override void OnReveal() => GreyOutTopBar(EPlayerInfoDisplay.AllButShardsBar);

    protected override IEnumerator Initialize_Internal()
    {
        var (chest, bundle) = Info<ShopDuzevaBoxDetailsPromptControllerInfo>();
        Screen.SetChestData(chest, bundle is null ? null : Price.Of(bundle));
        if (bundle is not null)
        {
            Screen.BuyButtonClicked += () => Buy(bundle, chest.ChestTitle);
        }

        yield break;
    }

    protected override void OnBack() => CloseSelf();

    /// <summary>
    /// The chest's title is a term that fills "goods" in the question, so the player reads what is
    /// being bought. A confirmed shortage just closes the prompt.
    /// </summary>
    private void Buy(ShopBundleDto bundle, string nameTerm) =>
        new Payment<ShopPurchaseDto>(Price.Of(bundle), $"Chest:{bundle.id}", () => GameEngine.Module<IShopModule>().Purchase(bundle))
        {
            QuestionTerm = "Screens/PopupPrompt/titleBuyNamed",
            Goods = ("goods", nameTerm),
            ShortageConfirmed = CloseSelf,
            Loot = static answer =>
                GameEngine.Module<IOpenLootFlowModule>().OpenLoot(answer, EScreen.ShopScreen, [EScreen.ShopScreen, EScreen.NavigationAuxiliary]),
            Received = _ => CloseSelf(),
        }.Ask();
}
