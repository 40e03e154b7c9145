using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Processing;

/// <summary>Keeps the busy overlay up until the last lock has gone.</summary>
public sealed class ProcessingModalController : ScreenController<ProcessingModalView>
{
    protected override IEnumerator Initialize_Internal()
    {
        // Not with the reveal: the bar would blink at every quick answer.
        Screen.Appeared += () => GreyOutTopBar();
        yield break;
    }

    protected override void Update_Internal()
    {
        if (GameEngine.Module<IProcessingModule>().GetLocksCount() == 0 && !UIModule.IsTransitioning(ScreenType))
        {
            CloseSelf();
        }
    }
}
