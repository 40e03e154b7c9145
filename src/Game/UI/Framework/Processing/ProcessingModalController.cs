using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Processing;

/// <summary>Keeps the busy overlay up until the last lock has gone.</summary>
public sealed class ProcessingModalController : ScreenController<ProcessingModalView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override void Update_Internal()
    {
        if (GameEngine.Module<IProcessingModule>().GetLocksCount() == 0 && !UIModule.IsTransitioning(ScreenType))
        {
            CloseSelf();
        }
    }
}
