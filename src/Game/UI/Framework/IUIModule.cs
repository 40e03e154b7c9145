using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.Game.UI.Framework;

/// <summary>Through which every screen, prompt, bar and modal is shown and closed. A refused operation is logged and changes nothing.</summary>
public interface IUIModule
{
    /// <summary>The screen last revealed by a show on the main layer, also after it was closed.</summary>
    EScreen? MainView { get; }

    UIVisualConfig VisualConfig { get; }

    /// <summary>The object that stands for the camera of the interface, which needs none to be drawn; nothing before the title screen.</summary>
    SceneObject? UICamera { get; }

    UEventHandler<EScreen> OnViewLoaded { get; set; }

    UEventHandler<EScreen> OnViewReveal { get; set; }

    UEventHandler<EScreen> OnViewRevealed { get; set; }

    UEventHandler<EScreen> OnViewHide { get; set; }

    UEventHandler<EScreen> OnViewHidden { get; set; }

    UEventHandler OnViewOfTypeLoaded(EScreen type);

    UEventHandler OnViewOfTypeReveal(EScreen type);

    UEventHandler OnViewOfTypeRevealed(EScreen type);

    UEventHandler OnViewOfTypeHide(EScreen type);

    UEventHandler OnViewOfTypeHidden(EScreen type);

    /// <summary>Whether any screen but a passive one is on its way in or out: buttons, back key and tutorial wait for the end.</summary>
    bool IsTransitioning();

    bool IsTransitioning(EScreen type);

    /// <summary>Whether a screen has been asked for that is not in sight yet.</summary>
    bool IsAwaitingView();

    bool IsViewLoaded(EScreen type);

    bool IsViewRevealed(EScreen type);

    T? GetView<T>(EScreen type)
        where T : class;

    EViewLayer? GetViewLayer(EScreen type);

    bool HasScreenOnLayer(EViewLayer layer, bool activeScreensOnly);

    string GetAnalyticTag(EScreen type);

    Vector2 ScreenToViewportPoint(Vector2 point);

    void UpdateCanvasSortingOrders();

    /// <summary>Asks for a view's markup ahead of time.</summary>
    void SoftLoad(EScreen type);

    /// <summary>Loads the screen when needed, takes out the one that it replaces, and reveals it.</summary>
    void ShowView(
        EScreen type,
        EViewLayer layer,
        IScreenControllerInfo? controllerInfo = null,
        IScreenViewInfo? viewInfo = null,
        ShowViewParameters parameters = default);

    /// <summary>
    /// As <see cref="ShowView"/>. The task ends when a screen begins to reveal, or when this show has come to an end
    /// without that.
    /// </summary>
    FrameTask ShowViewAsync(
        EScreen type,
        EViewLayer layer,
        IScreenControllerInfo? controllerInfo = null,
        IScreenViewInfo? viewInfo = null,
        ShowViewParameters parameters = default);

    /// <summary>Loads a screen without revealing it.</summary>
    void PreloadView(
        EScreen type,
        EViewLayer layer,
        IScreenControllerInfo? controllerInfo = null,
        IScreenViewInfo? viewInfo = null,
        PreloadViewParameters parameters = default);

    void RevealView(EScreen type, RevealViewParameters parameters = default);

    /// <summary>Hides a screen and keeps it loaded.</summary>
    void HideView(EScreen type, HideViewParameters parameters = default);

    /// <summary>Hides a screen and unloads it.</summary>
    void CloseView(EScreen type, CloseViewParameters parameters = default);

    void CloseAllViewsFromLayer(EViewLayer layer, CloseViewParameters parameters = default);

    /// <summary>Closes the bars that came with a screen, but for those that another loaded screen lists too.</summary>
    void CloseAuxiliaryViewsFromScreen(EScreen type, bool skipOutro);
}
