/*
 * Fills the tier view with the player's present tier and trophies, plus the badge of the tier just
 * lost. Closing and going back both end in GoToLadder, so neither way skips the ladder.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>Tells the player of the fall by one tier, and leads on to the ladder.</summary>
public sealed class DemoteTiersPromptController : ScreenController<TierChangeView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        var (account, tiers) = (GameEngine.Module<IAccountModule>(), GameEngine.Module<IDatabasesModule>().Tier);
        Screen.CloseButtonClicked += GoToLadder;
        Screen.SetTierData(tiers[account.CurrentTier], account.UserTrophies);
        // Relies on CurrentTier being lowered already: after a fall from 5 to 4, it takes the
        // badge of 4 + 1.
        Screen.OldBadgeImage?.UpdateTextureIfValid(tiers[account.CurrentTier + 1].HighResIconId);
        yield break;
    }

    protected override void OnBack() => GoToLadder();

    private void GoToLadder()
    {
        CloseSelf();
        UIModule.ShowOverHub(EScreen.TiersPrompt);
    }
}
