using System.Collections;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>The bars that screens list: loaded before their screen, revealed with it, closed when the last one that lists them goes.</summary>
internal sealed class AuxiliaryScreens(UIModule manager, IReadOnlyDictionary<EScreen, ScreenInstance> screens)
{
    public IEnumerator Prepare(ScreenInstance owner)
    {
        yield return null;
        foreach (var auxiliary in owner.Config.AuxiliaryScreens)
        {
            if (manager.GetViewLayer(auxiliary) is null)
            {
                manager.PreloadView(auxiliary, EViewLayer.Auxiliary);
                while (manager.IsTransitioning(auxiliary) && !manager.IsViewLoaded(auxiliary))
                {
                    yield return null;
                }
            }

            if (IsWaiting(auxiliary))
            {
                manager.OnViewOfTypeReveal(owner.Type).AddConsumableListener(() => RevealWaiting(auxiliary));
            }
        }
    }

    public void CloseThoseOf(EScreen type, bool skipOutro)
    {
        if (!screens.TryGetValue(type, out var owner)
            || owner.IncomingInstance is null
            || manager.GetViewLayer(type) is null or EViewLayer.Auxiliary)
        {
            return;
        }

        foreach (var auxiliary in owner.Config.AuxiliaryScreens)
        {
            var isShared = screens.Values.Any(other =>
                other != owner && other.IncomingInstance is not null && other.Config.AuxiliaryScreens.Contains(auxiliary));
            if (!isShared)
            {
                // One that is still on its way in would otherwise stay for good.
                var isForced = manager.IsTransitioning(auxiliary);
                manager.CloseView(auxiliary, new CloseViewParameters(ForceTransition: isForced, SkipOutro: skipOutro));
            }
        }
    }

    private void RevealWaiting(EScreen auxiliary)
    {
        if (IsWaiting(auxiliary))
        {
            manager.RevealView(auxiliary);
        }
    }

    private bool IsWaiting(EScreen auxiliary) =>
        manager.IsViewLoaded(auxiliary) && !manager.IsViewRevealed(auxiliary) && !manager.IsTransitioning(auxiliary);
}
