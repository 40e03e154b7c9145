using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Shop.Paying;

/// <summary>Tells the player what is missing for a price, and where it comes from.</summary>
public static class Shortage
{
    /// <param name="confirmed">With it the popup has two buttons, and this is what the first does.</param>
    public static void Tell(Price price, Action? confirmed = null)
    {
        var (title, message, answer) = price.Currency switch
        {
            ECurrency.Gold => ("Screens/ShopScreen/txtNotEnoughCoins", "Screens/PopupPrompt/txtNotEnoughCoins", "Screens/PopupPrompt/btnGetGold"),
            ECurrency.Shards => ("Screens/ShopScreen/txtNotEnoughDeduzozir", "Screens/PopupPrompt/txtNotEnoughDeduzozir", "Screens/PopupPrompt/btnConfirm"),
            _ => ("Screens/PopupPrompt/titleNotEnoughOrbs", "Screens/PopupPrompt/txtNotEnoughOrbs", "Screens/PopupPrompt/btnConfirm"),
        };
        PopupPromptControllerInfo buttons = confirmed is null
            ? new SingleButtonPopupPromptControllerInfo()
            : new DualButtonPopupPromptControllerInfo { ConfirmClickCallback = confirmed, Confirm = texts => texts[answer] };
        GameEngine.Module<IUIModule>().ShowView(EScreen.PopupPrompt, EViewLayer.Prompt, buttons with
        {
            Title = texts => texts[title],
            Message = texts => texts.Get(message, ("missing", price.Cost - price.Funds), ("currency", price.TextIcon)),
            IconId = price.CurrencyTextureId,
        });
    }
}
