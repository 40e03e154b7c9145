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
            }

            // Also when another screen's load, or an aborted one, has begun to load it.
            while (manager.IsTransitioning(auxiliary) && !manager.IsViewLoaded(auxiliary))
            {
                yield return null;
            }

            manager.OnViewOfTypeReveal(owner.Type).AddConsumableListener(() => Bring(auxiliary));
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

    /// <summary>As a rule it waits, loaded, or is there already. But the screen before may have taken it along meanwhile.</summary>
    private void Bring(EScreen auxiliary)
    {
        if (screens.GetValueOrDefault(auxiliary) is not { IsRevealed: false, IsRevealing: false } bar)
        {
            return;
        }

        if (bar.IsLoaded)
        {
            manager.RevealView(auxiliary, new RevealViewParameters(ForceTransition: true));
        }
        else
        {
            manager.ShowView(auxiliary, EViewLayer.Auxiliary, parameters: new ShowViewParameters(ForceTransition: true));
        }
    }
}
