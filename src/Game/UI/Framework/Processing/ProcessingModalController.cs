using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Processing;

/// <summary>Keeps the busy overlay up until the last lock has gone.</summary>
public sealed class ProcessingModalController : ScreenController<ProcessingModalView>
{
    /// <summary>The purse stays: what is paid rolls off it while the answer comes.</summary>
    public override void OnReveal() => GreyOutTopBar(EPlayerInfoDisplay.All & ~(EPlayerInfoDisplay.GoldBar | EPlayerInfoDisplay.ShardsBar));

    protected override void Update_Internal()
    {
        if (GameEngine.Module<IProcessingModule>().GetLocksCount() == 0 && !UIModule.IsTransitioning(ScreenType))
        {
            CloseSelf();
        }
    }
}
