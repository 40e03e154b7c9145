using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Texts;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Menus;

/// <summary>Presents the shards that a new account has as a gift, once on this machine.</summary>
public sealed class DisplayWelcomePromptTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        var account = GameEngine.Module<IAccountModule>();
        if (account.HasWelcomePromptDisplayed)
        {
            yield break;
        }

        var topBar = ViewOf<PlayerInfoAuxiliaryView>(EScreen.PlayerInfoAuxiliary);
        var inventory = GameEngine.Module<IInventoryModule>();
        topBar.SetShardsInfo(0, 0, animate: false);
        yield return Tell(new SingleButtonPopupPromptControllerInfo
        {
            Title = static texts => texts["General/Tutorial/titleWelcomePrompt"],
            Message = texts => texts.Get(
                "General/Tutorial/textWelcomePrompt", ("currency", GameEngine.Module<ITextIconModule>().GetIcon("{HardCurrency}")), ("number", inventory.HardCurrency)),
            Confirm = static texts => texts["General/Tutorial/btnConfirm"],
            IconId = inventory.Config.HardCurrencyTextureId,

            // It opens by itself: a press that was meant for what lies below must not close it unread.
            AllowClose = false,
        });
        topBar.SetShardsInfo(0, inventory.HardCurrency, animate: true);
        account.SaveWelcomePromptDisplayed();
    }
}
