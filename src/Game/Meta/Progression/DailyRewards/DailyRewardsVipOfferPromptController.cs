using System.Collections;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>Tells what the VIP pass gives and where it comes from. It sells nothing.</summary>
public sealed class DailyRewardsVipOfferPromptController : ScreenController<DailyRewardsVipOfferPromptView>
{
    protected override IEnumerator Initialize_Internal()
    {
        Screen.CloseClicked += CloseSelf;
        yield break;
    }

    protected override void OnBack() => CloseSelf();
}

/// <summary>All that it says stands in its template.</summary>
public sealed class DailyRewardsVipOfferPromptView : ScreenView
{
    public event Action? CloseClicked;

    public void CloseVipOffer() => CloseClicked?.Invoke();
}
