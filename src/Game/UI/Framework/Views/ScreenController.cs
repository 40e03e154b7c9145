using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>
/// The logic of a screen: it talks to the modules and drives its view. The screen manager puts it beside the view, and
/// it lives as long as that.
/// </summary>
public abstract class ScreenController : MonoSealer
{
    private IUIModule? uiModule;
    private IPlayerInfoDisplayModule? topBar;
    private EPlayerInfoDisplay greyedParts;
    private EPlayerInfoDisplay hiddenParts;

    protected IUIModule UIModule => uiModule ??= GameEngine.Module<IUIModule>();

    protected IScreenControllerInfo? ControllerInfo { get; private set; }

    protected IScreenViewInfo? ViewInfo { get; private set; }

    protected ScreenView View
    {
        get => field ?? throw new InvalidOperationException($"{GetType().Name} has no view before it is initialised.");
        private set;
    }

    private IPlayerInfoDisplayModule? TopBar => topBar ??= GameEngine.FindModule<IPlayerInfoDisplayModule>();

    /// <summary>Makes the controller ready first, then its view.</summary>
    public IEnumerator Init(ScreenView view, IScreenViewInfo? viewInfo, IScreenControllerInfo? controllerInfo)
    {
        ControllerInfo = controllerInfo;
        ViewInfo = viewInfo;
        View = view;
        view.OnBack += OnBack;
        yield return Initialize_Internal();
        yield return view.Init(viewInfo);
        IsInitialized = true;
    }

    /// <summary>At once, or as soon as the screen has come: what it waits for may arrive during its intro.</summary>
    public void CloseSelf()
    {
        if (UIModule.IsTransitioning(ScreenType))
        {
            StartTask(UIModule.CloseWhenAtRest(ScreenType));
        }
        else
        {
            UIModule.CloseView(ScreenType);
        }
    }

    /// <summary>Takes up the caller's parameters, subscribes to the view and fills it.</summary>
    protected virtual IEnumerator Initialize_Internal()
    {
        yield break;
    }

    /// <summary>The caller's parameters, for a screen that cannot do without.</summary>
    protected T Info<T>()
        where T : class, IScreenControllerInfo =>
        ControllerInfo as T
        ?? throw new InvalidOperationException($"{ScreenType} needs a {typeof(T).Name}, but was given {ControllerInfo?.GetType().Name ?? "nothing"}.");

    /// <summary>For prompts: greys out parts of the top bar, where there is one, until this screen is unloaded.</summary>
    protected void GreyOutTopBar(EPlayerInfoDisplay parts = EPlayerInfoDisplay.All)
    {
        // The bar counts its locks, and a screen may be revealed more than once before it is unloaded.
        if (!greyedParts.HasFlag(parts))
        {
            TopBar?.GreyOut(parts & ~greyedParts, GetType().Name);
            greyedParts |= parts;
        }
    }

    /// <summary>As <see cref="GreyOutTopBar"/>, for parts that are to go altogether.</summary>
    protected void HideTopBar(EPlayerInfoDisplay parts = EPlayerInfoDisplay.All)
    {
        if (!hiddenParts.HasFlag(parts))
        {
            TopBar?.Hide(parts & ~hiddenParts, GetType().Name);
            hiddenParts |= parts;
        }
    }

    /// <summary>The back key was pressed while this was the topmost screen.</summary>
    protected virtual void OnBack()
    {
    }

    /// <summary>A screen placed in a scene of its own runs without the screen manager.</summary>
    protected sealed override void OnStart()
    {
        if (!GameEngine.IsInitialized && ScreenType == default && Get<ScreenView>() is { } view)
        {
            StartTask(Init(view, null, null));
        }
    }

    protected sealed override void OnDestroyed()
    {
        topBar?.Reveal(greyedParts | hiddenParts, GetType().Name);
        OnDestroy_Internal();
    }
}

/// <summary>A controller that knows its view by its own type.</summary>
public abstract class ScreenController<TView> : ScreenController
    where TView : ScreenView
{
    protected TView Screen => (TView)View;
}
