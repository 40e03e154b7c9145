using System.Collections;
using Fennow.Game.Backend;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.DailyRewards;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.PromoCodes;

/// <summary>Redeems what the player types. After a failure the code stays in its field, to be corrected.</summary>
public sealed class PromoCodePromptController : ScreenController<PromoCodePromptView>
{
    private const int InvalidCodeStatus = 422;
    private const string ZeroWidthSpace = "\u200B";

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.CloseButtonClicked += CloseSelf;
        Screen.ConfirmButtonClicked += ScreenOnConfirmButtonClicked;
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void ScreenOnConfirmButtonClicked()
    {
        // Unlike a button, the field takes Enter during a transition too.
        if (!UIModule.IsTransitioning())
        {
            // Not a task of this screen: a code can be used only once, so its reward must arrive.
            GameEngine.CoroutineRunner(Validate(Screen.PromoCode.Replace(ZeroWidthSpace, "", StringComparison.Ordinal).Trim()));
        }
    }

    private IEnumerator Validate(string code)
    {
        var popup = InfoPopup.ShowPromoCodeValidationProcess();
        var call = GameEngine.Module<INetworkModule>().SendChange(WebServiceURL.PromoCodeValidation.With(new RedeemCodeRequest { code = code }));
        yield return call;
        InfoPopup.HidePopup(popup);
        if (call.Response is { inventoryTransaction: { } reward } answer)
        {
            yield return Receive(reward, hasPass: Array.Exists(answer.redemptionCodeItems, static item => item.itemType == nameof(ShopItemType.PASS)));
        }
        else if (call.StatusCode == InvalidCodeStatus)
        {
            InfoPopup.ShowPromoCodeInvalidCodeError();
            Screen.InputField.ShowError();
        }
        else
        {
            InfoPopup.ShowPromoCodeValidationError();
        }
    }

    private IEnumerator Receive(InventoryTransactionDto reward, bool hasPass)
    {
        yield return GameEngine.Module<IOpenLootFlowModule>().OpenLoot(reward, EScreen.MainHubScreen, screensToHide: []).Execute(waitForScreenDestroy: false);
        CloseSelf();

        if (hasPass)
        {
            // No chest shows it, and it opens rewards in the calendar.
            GameEngine.Module<IDailyRewardModule>().GetDailyRewards();
            InfoPopup.ShowPassReceived();
        }
    }
}
