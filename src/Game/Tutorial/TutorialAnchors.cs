using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial;

/// <summary>Finds the marked parts of the screens that are loaded.</summary>
public static class TutorialAnchors
{
    public static RectTransform? Find(EScreen screen, ETutorialUiAnchor anchor) =>
        GameEngine.Module<IUIModule>().GetView<ScreenView>(screen)?.Get<TutorialUiAnchorsHolder>()?.GetAnchor(anchor);

    /// <summary>Fails when the screen is not loaded or has no such part.</summary>
    public static RectTransform Of(EScreen screen, ETutorialUiAnchor anchor) =>
        Find(screen, anchor) ?? throw new InvalidOperationException($"The tutorial finds no {anchor} on {screen}.");

    /// <summary>The first element of that name inside the anchor that is shown; without one the anchor itself.</summary>
    public static RectTransform Narrow(this RectTransform anchor, string focusChild)
    {
        return (focusChild.Length > 0 ? Search(anchor) : null) ?? anchor;

        RectTransform? Search(RectTransform area) =>
            !area.Object.IsActive ? null
            : area.Object.Name == focusChild ? area
            : area.Object.Children.Select(static child => child.Transform).OfType<RectTransform>().Select(Search).FirstOrDefault(static found => found is not null);
    }
}
