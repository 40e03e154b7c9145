using System.Collections;
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.Game.UI.Framework;

/// <summary>
/// Shows, reveals, hides and closes every screen of the game. An operation checks at once whether it may run, logs a
/// refusal, and then runs as a task. Its transition ends however that task ends: with it, everything the player can
/// press is unlocked again.
/// </summary>
public sealed class UIModule : BaseModule, IUIModule
{
    private const string DEFAULT_INTRO_ANIMATION_STATE = "Intro";
    private const string DEFAULT_OUTRO_ANIMATION_STATE = "Outro";

    private readonly AssetPath uiVisualConfigPath;
    private readonly Dictionary<EScreen, ScreenInstance> screens = [];
    private readonly ScreenTransitions transitions;
    private readonly AuxiliaryScreens auxiliaries;
    private readonly ScreenEvents loaded;
    private readonly ScreenEvents reveal;
    private readonly ScreenEvents revealed;
    private readonly ScreenEvents hide;
    private readonly ScreenEvents hidden;

    private LayerRoots? layers;
    private UIVisualConfig? visualConfig;

    public UIModule(AssetPath moduleConfigPath, AssetPath uiVisualConfigPath)
        : base(moduleConfigPath)
    {
        this.uiVisualConfigPath = uiVisualConfigPath;
        var log = GameEngine.Platform.Log;
        loaded = new ScreenEvents(log, static view => view.OnLoaded(), static controller => controller.OnLoaded());
        reveal = new ScreenEvents(log, static view => view.OnReveal(), static controller => controller.OnReveal());
        revealed = new ScreenEvents(log, static view => view.OnRevealed(), static controller => controller.OnRevealed());
        hide = new ScreenEvents(log, static view => view.OnHide(), static controller => controller.OnHide());
        hidden = new ScreenEvents(log, static view => view.OnHidden(), static controller => controller.OnHidden());
        transitions = new ScreenTransitions(screens, hidden, CoroutineRunner, CoroutineStopper);
        auxiliaries = new AuxiliaryScreens(this, screens);
    }

    public override string Id => nameof(IUIModule);

    public override long InitTimeout => -1;

    /// <summary>The screen last revealed by a show on the main layer, also after it was closed.</summary>
    public EScreen? MainView { get; private set; }

    public UIVisualConfig VisualConfig => visualConfig ?? throw NotInitialized();

    public UEventHandler<EScreen> OnViewLoaded { get => loaded.Any; set => loaded.Any = value; }

    public UEventHandler<EScreen> OnViewReveal { get => reveal.Any; set => reveal.Any = value; }

    public UEventHandler<EScreen> OnViewRevealed { get => revealed.Any; set => revealed.Any = value; }

    public UEventHandler<EScreen> OnViewHide { get => hide.Any; set => hide.Any = value; }

    public UEventHandler<EScreen> OnViewHidden { get => hidden.Any; set => hidden.Any = value; }

    private LayerRoots Layers => layers ?? throw NotInitialized();

    public UEventHandler OnViewOfTypeLoaded(EScreen type) => loaded.OfType(type);

    public UEventHandler OnViewOfTypeReveal(EScreen type) => reveal.OfType(type);

    public UEventHandler OnViewOfTypeRevealed(EScreen type) => revealed.OfType(type);

    public UEventHandler OnViewOfTypeHide(EScreen type) => hide.OfType(type);

    public UEventHandler OnViewOfTypeHidden(EScreen type) => hidden.OfType(type);

    public bool IsTransitioning() => transitions.Any;

    public bool IsTransitioning(EScreen type) => transitions.Concern(type);

    public bool IsViewLoaded(EScreen type) => screens.GetValueOrDefault(type)?.IsLoaded ?? false;

    public bool IsViewRevealed(EScreen type) => screens.GetValueOrDefault(type)?.IsRevealed ?? false;

    public T? GetView<T>(EScreen type)
        where T : class => (T?)(object?)screens.GetValueOrDefault(type)?.Instance;

    public EViewLayer? GetViewLayer(EScreen type) => Layers.LayerOf(type);

    public bool HasScreenOnLayer(EViewLayer layer, bool activeScreensOnly) => Layers.HasScreen(layer, activeScreensOnly);

    public string GetAnalyticTag(EScreen type) => screens.GetValueOrDefault(type)?.Config.AnalyticsScreenTag ?? "";

    public Vector2 ScreenToViewportPoint(Vector2 point) => point / GameEngine.Platform.Screen.Size;

    public void UpdateCanvasSortingOrders() => Layers.UpdateCanvasSortingOrders();

    /// <summary>Asks for a view's markup ahead of time.</summary>
    public void SoftLoad(EScreen type)
    {
        if (Find(type) is { } screen)
        {
            StartCoroutine(screen.RequestAsset(AssetBundleModule));
        }
    }

    public void ShowView(
        EScreen type,
        EViewLayer layer,
        IScreenControllerInfo? controllerInfo = null,
        IScreenViewInfo? viewInfo = null,
        ShowViewParameters parameters = default) => BeginShow(type, layer, controllerInfo, viewInfo, parameters);

    /// <summary>
    /// As <see cref="ShowView"/>. The task ends when a screen begins to reveal, or when this show has come to an end
    /// without that.
    /// </summary>
    public FrameTask ShowViewAsync(
        EScreen type,
        EViewLayer layer,
        IScreenControllerInfo? controllerInfo = null,
        IScreenViewInfo? viewInfo = null,
        ShowViewParameters parameters = default)
    {
        return StartCoroutine(ShowAndWait());

        IEnumerator ShowAndWait()
        {
            var isRevealing = false;
            UEventHandler<EScreen>.EventHandler notice = _ => isRevealing = true;
            OnViewReveal.AddListener(notice);
            try
            {
                var transition = BeginShow(type, layer, controllerInfo, viewInfo, parameters);
                while (!isRevealing && transition is { IsOver: false })
                {
                    yield return null;
                }
            }
            finally
            {
                OnViewReveal.RemoveListener(notice);
            }
        }
    }

    public void PreloadView(
        EScreen type,
        EViewLayer layer,
        IScreenControllerInfo? controllerInfo = null,
        IScreenViewInfo? viewInfo = null,
        PreloadViewParameters parameters = default)
    {
        if (Find(type) is not { } screen)
        {
            return;
        }

        if (IsTransitioning(type))
        {
            Warn($"Trying to preload a view that is already in transition. Type : {type}");
        }
        else if (screen.IsLoaded)
        {
            Warn((parameters.PreloadExistingView ? "You have preloaded an already loaded view. Type : " : "Trying to load a loaded view: ") + type);
        }
        else
        {
            transitions.Begin(type, Preload);
        }

        IEnumerator Preload(ScreenTransition transition)
        {
            yield return Load(screen, layer, controllerInfo, viewInfo);
            transitions.End(transition);
            loaded.Raise(screen);
        }
    }

    public void RevealView(EScreen type, RevealViewParameters parameters = default)
    {
        if (Find(type) is not { } screen)
        {
            return;
        }

        if (screen.IsRevealed)
        {
            Warn($"Trying to reveal a revealed view: {type}");
            return;
        }

        if (!MayBegin(type, parameters.ForceTransition, $"Trying to reveal a view that is already in transition. Type : {type}"))
        {
            return;
        }

        if (!screen.IsLoaded)
        {
            GameEngine.Platform.Log.Error($"Trying to reveal an unloaded view. Type : {type}");
            return;
        }

        transitions.Begin(type, Run);

        IEnumerator Run(ScreenTransition transition)
        {
            BeginReveal(screen);
            reveal.Raise(screen);
            if (transition.IsOver)
            {
                yield break;
            }

            yield return PlayIntro(screen, parameters.SkipIntro, parameters.IntroAnimationState);
            screen.EndReveal();
            revealed.Raise(screen);
            transitions.EndRevealed(transition);
        }
    }

    public void HideView(EScreen type, HideViewParameters parameters = default)
    {
        if (Find(type) is not { } screen
            || !MayBegin(type, parameters.ForceTransition, $"Trying to hide a view that is already in transition. Type : {type}"))
        {
            return;
        }

        var isShown = screen is { IsLoaded: true, IsHidden: false };
        if (parameters.SkipOutro)
        {
            if (isShown)
            {
                screen.ForceHide();
            }
        }
        else if (isShown)
        {
            transitions.Begin(type, Run);
        }
        else
        {
            GameEngine.Platform.Log.Error($"Trying to hide unloaded view: {type}");
        }

        IEnumerator Run(ScreenTransition transition)
        {
            yield return PlayOutro(screen, parameters.OutroAnimationState);
            transitions.RemoveActive(type);
            transitions.End(transition);
        }
    }

    public void CloseView(EScreen type, CloseViewParameters parameters = default)
    {
        if (Find(type) is not { } screen)
        {
            return;
        }

        if (type == MainView)
        {
            if (!parameters.ForceTransition)
            {
                GameEngine.Platform.Log.Error("Closing the Main view is not allowed. Show another main instead.");
                return;
            }

            Warn("Closing the Main view due to ForceTransition parameter.");
        }

        if (!MayBegin(type, parameters.ForceTransition, $"Trying to close a view ({type}) that is already in transition."))
        {
            return;
        }

        if (parameters.SkipOutro)
        {
            RaiseHide(screen);
            Finish();
        }
        else
        {
            transitions.Begin(type, Run);
        }

        IEnumerator Run(ScreenTransition transition)
        {
            RaiseHide(screen);
            if (transition.IsOver)
            {
                yield break;
            }

            yield return PlayOutro(screen, parameters.OutroAnimationState);
            Finish();
            transitions.End(transition);
        }

        void Finish()
        {
            screen.ForceHide();
            hidden.Raise(screen);
            if (parameters.KeepViewLoaded)
            {
                Warn($"View has been closed but not been unloaded. Type: {type}");
            }
            else
            {
                screen.Unload();
            }

            transitions.RemoveActive(type);
        }
    }

    public void CloseAllViewsFromLayer(EViewLayer layer, CloseViewParameters parameters = default)
    {
        foreach (var type in Layers.ActiveScreens(layer))
        {
            CloseView(type, parameters);
        }
    }

    /// <summary>Closes the bars that came with a screen, but for those that another loaded screen lists too.</summary>
    public void CloseAuxiliaryViewsFromScreen(EScreen type, bool skipOutro) => auxiliaries.CloseThoseOf(type, skipOutro);

    public override void Dispose()
    {
        foreach (var screen in screens.Values)
        {
            screen.Dispose();
        }

        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        UIModuleConfig? config = null;
        yield return LoadConfig<UIModuleConfig>(asset => config = asset);
        yield return LoadAsset<UIVisualConfig>(uiVisualConfigPath, asset => visualConfig = asset);
        foreach (var (type, screen) in config!.ScreenConfigDictionary)
        {
            screens[type] = new ScreenInstance(type, screen);
        }

        layers ??= new LayerRoots(GameEngine.Platform);
        StartCoroutine(WatchBackKey());
    }

    private ScreenTransition? BeginShow(
        EScreen type,
        EViewLayer layer,
        IScreenControllerInfo? controllerInfo,
        IScreenViewInfo? viewInfo,
        ShowViewParameters parameters)
    {
        if (Find(type) is not { } screen)
        {
            return null;
        }

        if (IsTransitioning(type) && !parameters.ForceTransition)
        {
            Warn($"Trying to show a view that is already in transition. Type : {type}");
            return null;
        }

        var toReplace = parameters.TypeToReplace;
        if (layer == EViewLayer.Main && MainView is { } mainView)
        {
            if (toReplace is not null)
            {
                Warn($"TypeToReplace has been overriden by the active mainview's type. Type :  {type}");
            }
            else if (type == mainView)
            {
                Warn($"Trying to show an already existing mainView. Type : {type}");
                return null;
            }

            toReplace = mainView;
        }

        if (screen.IsRevealed)
        {
            if (toReplace != type)
            {
                Warn($"Trying to show an already existing screen. Type : {type}");
                return null;
            }

            Warn($"Replacing existing screen of : {type}");
        }

        transitions.Abort(type, next: type);
        if (toReplace is { } other && IsTransitioning(other))
        {
            if (!parameters.ForceTransition)
            {
                Warn($"View to replace is already in transition. Type : {other}");
                return null;
            }

            transitions.Abort(other, next: type);
        }

        var replaced = toReplace is { } replacedType ? Find(replacedType) : null;
        return transitions.Begin(type, Run, replaced?.Type, parameters.KeepReplacedViewLoaded);

        IEnumerator Run(ScreenTransition transition)
        {
            if (!screen.IsLoaded || replaced == screen)
            {
                yield return Load(screen, layer, controllerInfo, viewInfo);
                loaded.Raise(screen);
            }

            if (replaced is not null && !transition.IsOver)
            {
                yield return HideReplaced(transition, replaced, parameters);
            }

            if (transition.IsOver)
            {
                yield break;
            }

            BeginReveal(screen);
            if (layer == EViewLayer.Main)
            {
                MainView = type;
            }

            reveal.Raise(screen);
            UpdateCanvasSortingOrders();
            if (transition.IsOver)
            {
                yield break;
            }

            yield return PlayIntro(screen, parameters.SkipIntro, parameters.IntroAnimationState);
            screen.EndReveal();
            transitions.EndRevealed(transition);
            revealed.Raise(screen);
        }
    }

    private IEnumerator HideReplaced(ScreenTransition transition, ScreenInstance replaced, ShowViewParameters parameters)
    {
        if (!replaced.IsRevealed)
        {
            CloseAuxiliaryViewsFromScreen(replaced.Type, skipOutro: true);
        }
        else
        {
            transition.IsHidingReplaced = true;
            RaiseHide(replaced);
            if (!parameters.SkipOutro && !transition.IsOver)
            {
                yield return PlayOutro(replaced, parameters.OutroAnimationState);
            }
        }

        if (!transition.IsOver)
        {
            transitions.FinishReplaced(transition, replaced);
        }
    }

    private IEnumerator Load(ScreenInstance screen, EViewLayer layer, IScreenControllerInfo? controllerInfo, IScreenViewInfo? viewInfo)
    {
        screen.BeginLoad();
        yield return screen.RequestAsset(AssetBundleModule);
        screen.CreateView(Layers, layer);
        yield return auxiliaries.Prepare(screen);
        yield return screen.InstanceController!.Init(screen.IncomingInstance!, viewInfo, controllerInfo);
        screen.EndLoad();
    }

    private static void BeginReveal(ScreenInstance screen)
    {
        screen.BeginReveal();
        LayerRoots.ApplyOrder(screen.Instance!);
    }

    private static IEnumerator PlayIntro(ScreenInstance screen, bool isSkipped, string? state)
    {
        var name = string.IsNullOrEmpty(state) ? DEFAULT_INTRO_ANIMATION_STATE : state;
        yield return isSkipped ? screen.Instance!.SkipIntro(name) : screen.Instance!.Intro(name);
    }

    private static IEnumerator PlayOutro(ScreenInstance screen, string? state)
    {
        screen.BeginHide();
        if (screen.Instance is { } view)
        {
            yield return view.Outro(string.IsNullOrEmpty(state) ? DEFAULT_OUTRO_ANIMATION_STATE : state);
        }

        screen.ForceHide();
    }

    /// <summary>Hiding a screen takes its bars along.</summary>
    private void RaiseHide(ScreenInstance screen)
    {
        hide.Raise(screen);
        CloseAuxiliaryViewsFromScreen(screen.Type, skipOutro: false);
    }

    /// <summary>Whether an operation may begin on a screen, whose transition is stopped when the caller insists.</summary>
    private bool MayBegin(EScreen type, bool isForced, string refusal)
    {
        if (IsTransitioning(type) && !isForced)
        {
            Warn(refusal);
            return false;
        }

        transitions.Abort(type, next: type);
        return true;
    }

    private IEnumerator WatchBackKey()
    {
        while (true)
        {
            if (GameEngine.Platform.Input.IsPressed(Key.Escape) && !HasScreenOnLayer(EViewLayer.Modal, true) && !IsTransitioning())
            {
                transitions.ActiveViews.MaxBy(static view => view.Get<Canvas>()?.Order ?? 0)?.Back();
            }

            yield return null;
        }
    }

    private ScreenInstance? Find(EScreen type)
    {
        if (screens.TryGetValue(type, out var screen))
        {
            return screen;
        }

        Warn($"Trying to show a screen that is not configured. Type : {type}");
        return null;
    }

    private static void Warn(string text) => GameEngine.Platform.Log.Warning(text);

    private static InvalidOperationException NotInitialized() => new("The screen manager is not initialised yet.");
}
