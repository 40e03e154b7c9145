using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>Congratulates the player on a new tier, and leads on to the ladder unless a tutorial is in progress.</summary>
public sealed class TierUnlockedPromptController : ScreenController<TierChangeView>
{
    private readonly ITutorialModule tutorialModule = GameEngine.Module<ITutorialModule>();

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        var account = GameEngine.Module<IAccountModule>();
        Screen.CloseButtonClicked += OnBack;
        Screen.SetTierData(GameEngine.Module<IDatabasesModule>().Tier[account.CurrentTier], account.UserTrophies);

        // The tutorial shows it too, and the hub must not repeat that.
        account.ShowTierUnlockPrompt = false;
        yield break;
    }

    protected override void OnBack()
    {
        CloseSelf();
        if (!tutorialModule.IsTutorialInProgress())
        {
            UIModule.ShowOverHub(EScreen.TiersPrompt);
        }
    }

    protected override void OnDestroy_Internal() => Platform.Tasks.Start(tutorialModule.NotifyTutorialEvent(ETutorialEvent.RankUp));
}
