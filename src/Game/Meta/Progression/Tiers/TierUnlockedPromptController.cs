using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>Congratulates the player on a new tier, or welcomes them to the first, and leads on to the ladder unless a tutorial is in progress.</summary>
public sealed class TierUnlockedPromptController : ScreenController<TierChangeView>
{
    /// <summary>Nobody rises to it: it is explained with the first trophies.</summary>
    public const int FirstTier = 1;

    private readonly IGuide guide = GameEngine.Module<IGuide>();

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        var account = GameEngine.Module<IAccountModule>();
        Screen.CloseButtonClicked += OnBack;
        Screen.SetTierData(GameEngine.Module<IDatabasesModule>().Tier[account.CurrentTier], account.UserTrophies);
        if (account.CurrentTier == FirstTier)
        {
            Screen.TitleTxt.Term = "Screens/TierUnlockedPrompt/welcomeTitle";
            Screen.LineTxt.Term = "Screens/TierUnlockedPrompt/welcomeLine";
        }
        else if (GameEngine.Module<ICardModule>().GetCardsForTier(account.CurrentTier).Count == 0)
        {
            Screen.LineTxt.Term = "Screens/TierUnlockedPrompt/lineBoard";
        }

        // The tutorial shows it too, and the hub must not repeat that.
        account.ShowTierUnlockPrompt = false;
        yield break;
    }

    protected override void OnBack()
    {
        CloseSelf();
        if (!guide.IsTutorialInProgress())
        {
            UIModule.ShowOverHub(EScreen.TiersPrompt);
        }
    }

    protected override void OnDestroy_Internal() => Platform.Tasks.Start(guide.NotifyTutorialEvent(ETutorialEvent.RankUp));
}
