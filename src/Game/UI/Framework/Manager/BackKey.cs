using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>Hands the back key to the topmost screen, unless a modal or an info popup is there or a screen is in transition.</summary>
internal sealed class BackKey(Platform platform, LayerRoots layers, ScreenTransitions transitions) : IDisposable
{
    private FrameTask? watch;

    public void Watch() => watch ??= platform.Tasks.Start(WatchForever(), owner: this);

    public void Dispose() => platform.Tasks.StopAllOf(this);

    private IEnumerator WatchForever()
    {
        while (true)
        {
            if (platform.Interface.Focus.IsBackPressed && !layers.HasScreen(EViewLayer.Modal, activeOnly: true) && !InfoPopup.PopupDisplayed && !transitions.Any)
            {
                // A task of its own: a fault in one screen's answer must not end the watch.
                platform.Tasks.Start(GoBack(), owner: this);
            }

            yield return null;
        }
    }

    private IEnumerator GoBack()
    {
        transitions.ActiveViews.MaxBy(static view => view.Get<Canvas>()?.Order ?? 0)?.Back();
        yield break;
    }
}
