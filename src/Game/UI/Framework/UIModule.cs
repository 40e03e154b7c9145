/*
 * Checks and starts the operations on screens, and leaves the work itself to helpers.
 * Initialize_Internal loads the configuration and fills viewDictionary, which the transitions and
 * auxiliaries share; until then the operations find no screen. Show, preload, reveal, hide and
 * close look the screen up with Find, refuse if it is busy or, where the caller may insist, stop
 * its transition, and then hand ScreenSteps a new transition to run. BeginShow also settles
 * through ScreenToReplace which screen must give way. The queries read the dictionary, the
 * transitions and the layers.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Display;
using Fennow.Game.UI.Framework.Manager;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.Game.UI.Framework;

/// <summary>
/// Shows, reveals, hides and closes every screen of the game. An operation checks at once whether it may run, logs a
/// refusal, and then runs as a task. Its transition ends however that task ends: with it, everything the player can
/// press is unlocked again.
/// </summary>
public sealed class UIModule : BaseModule, IUIModule
{
    internal const string CameraTag = "UI Camera";

    private readonly AssetPath uiVisualConfigPath;
    /// <summary>
    /// One entry for each configured screen, loaded or not. The constructor hands this same
    /// dictionary to the transitions and auxiliaries, so it has to be filled in place and not
    /// exchanged.
    /// </summary>
    private readonly Dictionary<EScreen, ScreenInstance> viewDictionary = [];
    private readonly ScreenTransitions transitions;
    private readonly AuxiliaryScreens auxiliaries;
    private readonly ScreenLifecycleEvents moments;
    private readonly LayerRoots layers;
    private readonly ScreenSteps steps;

    private readonly BackKey backKey;
    /// <summary>
    /// The latest show on the main layer, kept even after it is over. ScreenToReplace needs it
    /// while no main screen is loaded yet.
    /// </summary>
    private ScreenTransition? lastMainShow;
    private UIVisualConfig? visualConfig;

    public UIModule(AssetPath moduleConfigPath, AssetPath uiVisualConfigPath)
        : base(moduleConfigPath)
    {
        this.uiVisualConfigPath = uiVisualConfigPath;
        // The order matters from here on: each helper is given those built before it, and a field
        // that is read too early would pass null.
        moments = new ScreenLifecycleEvents(Log);
        layers = new LayerRoots(GameEngine.Platform);
        transitions = new ScreenTransitions(viewDictionary, moments.Hidden, CoroutineRunner, CoroutineStopper);
        // This module is handed over while steps and backKey are still unset, so the receiver must
        // not call back into it from its constructor; MainView, for one, would fail.
        auxiliaries = new AuxiliaryScreens(this, viewDictionary);
        steps = new ScreenSteps(AssetBundleModule, layers, moments, transitions, auxiliaries);
        backKey = new BackKey(GameEngine.Platform, layers, transitions);
    }

    public override string Id => nameof(IUIModule);

    public override long InitTimeout => -1;

    public EScreen? MainView => steps.MainView;

    public UIVisualConfig VisualConfig => visualConfig ?? throw new InvalidOperationException("The screen manager is not initialised yet.");

    public SceneObject? UICamera => GameEngine.Platform.Scenes.Lasting.Roots.FirstOrDefault(static root => root.Tag == CameraTag);

    public UEventHandler<EScreen> OnViewLoaded { get => moments.Loaded.Any; set => moments.Loaded.Any = value; }

    public UEventHandler<EScreen> OnViewReveal { get => moments.Reveal.Any; set => moments.Reveal.Any = value; }

    public UEventHandler<EScreen> OnViewRevealed { get => moments.Revealed.Any; set => moments.Revealed.Any = value; }

    public UEventHandler<EScreen> OnViewHide { get => moments.Hide.Any; set => moments.Hide.Any = value; }

    public UEventHandler<EScreen> OnViewHidden { get => moments.Hidden.Any; set => moments.Hidden.Any = value; }

    private static Log Log => GameEngine.Platform.Log;

    public UEventHandler OnViewOfTypeLoaded(EScreen type) => moments.Loaded.OfType(type);

    public UEventHandler OnViewOfTypeReveal(EScreen type) => moments.Reveal.OfType(type);

    public UEventHandler OnViewOfTypeRevealed(EScreen type) => moments.Revealed.OfType(type);

    public UEventHandler OnViewOfTypeHide(EScreen type) => moments.Hide.OfType(type);

    public UEventHandler OnViewOfTypeHidden(EScreen type) => moments.Hidden.OfType(type);

    public bool IsTransitioning() => transitions.Any;

    public bool IsTransitioning(EScreen type) => transitions.Concern(type);

    public bool IsAwaitingView() => transitions.AnyUnseen;

    public bool IsViewLoaded(EScreen type) => viewDictionary.GetValueOrDefault(type)?.IsLoaded ?? false;

    public bool IsViewRevealed(EScreen type) => viewDictionary.GetValueOrDefault(type)?.IsRevealed ?? false;

    /// <summary>
    /// Null for a screen that is not configured or has no instance. A view of another type than T
    /// makes the cast throw, and does not give null.
    /// </summary>
    public T? GetView<T>(EScreen type)
        where T : class => (T?)(object?)viewDictionary.GetValueOrDefault(type)?.Instance;

    public EViewLayer? GetViewLayer(EScreen type) => layers.LayerOf(type);

    public bool HasScreenOnLayer(EViewLayer layer, bool activeScreensOnly) => layers.HasScreen(layer, activeScreensOnly);

    public string GetAnalyticTag(EScreen type) => viewDictionary.GetValueOrDefault(type)?.Config.AnalyticsScreenTag ?? "";

    /// <summary>
    /// A share of the window, not clamped: (960, 270) in a window of 1920 by 1080 gives (0.5,
    /// 0.25).
    /// </summary>
    public Vector2 ScreenToViewportPoint(Vector2 point) => point / GameEngine.Platform.Screen.Size;

    public void UpdateCanvasSortingOrders() => layers.UpdateCanvasSortingOrders();

    /// <summary>
    /// Requests the asset only. No transition begins, so IsTransitioning does not report it and a
    /// show of the same screen is not refused because of it.
    /// </summary>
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
        ShowViewParameters parameters = default) => BeginShow(type, new ScreenLoadRequest(layer, controllerInfo, viewInfo), parameters);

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
            // Listens before the show begins, since a reveal that is announced during BeginShow
            // would otherwise be missed.
            OnViewReveal.AddListener(notice);
            try
            {
                var transition = BeginShow(type, new ScreenLoadRequest(layer, controllerInfo, viewInfo), parameters);
                // Ends at the reveal or with the transition, whichever comes first, so a show that
                // fails on the way does not hold the caller for ever. A refused show gives null
                // and ends the wait at once.
                while (!isRevealing && transition is { IsOver: false })
                {
                    yield return null;
                }
            }
            finally
            {
                // Runs also when BeginShow throws, so that the listener does not stay behind on
                // the shared event.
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

        // A preload cannot insist: a screen in transition is left to it, whatever the parameters
        // say.
        if (IsTransitioning(type))
        {
            Log.Warning($"Trying to preload a view that is already in transition. Type : {type}");
        }
        else if (screen.IsLoaded)
        {
            Log.Warning((parameters.PreloadExistingView ? "You have preloaded an already loaded view. Type : " : "Trying to load a loaded view: ") + type);
        }
        else
        {
            transitions.Begin(type, transition => steps.Preload(transition, screen, new ScreenLoadRequest(layer, controllerInfo, viewInfo)));
        }
    }

    public void RevealView(EScreen type, RevealViewParameters parameters = default)
    {
        if (Find(type) is not { } screen)
        {
            return;
        }

        // Comes before MayBegin, so that even a forced reveal does not stop the transition of a
        // screen that is revealed already.
        if (screen.IsRevealed)
        {
            Log.Warning($"Trying to reveal a revealed view: {type}");
            return;
        }

        if (!MayBegin(type, parameters.ForceTransition, $"Trying to reveal a view that is already in transition. Type : {type}"))
        {
            return;
        }

        // Read only after MayBegin, which may have stopped a load: what counts is the state in
        // which the screen was left.
        if (!screen.IsLoaded)
        {
            Log.Error($"Trying to reveal an unloaded view. Type : {type}");
            return;
        }

        transitions.Begin(type, transition => steps.Reveal(transition, screen, parameters));
    }

    public void HideView(EScreen type, HideViewParameters parameters = default)
    {
        if (Find(type) is not { } screen
            || !MayBegin(type, parameters.ForceTransition, $"Trying to hide a view that is already in transition. Type : {type}"))
        {
            return;
        }

        // Also read after MayBegin, for a stopped transition may have changed it. A loaded screen
        // counts as shown until it is hidden, even if its reveal never ended.
        var isShown = screen is { IsLoaded: true, IsHidden: false };
        // Without an outro there is nothing to wait for: the screen is hidden within this call and
        // no transition begins. One that is not shown is passed over here without a log, whereas
        // the path with an outro reports an error.
        if (parameters.SkipOutro)
        {
            if (isShown)
            {
                screen.ForceHide();
            }
        }
        else if (isShown)
        {
            transitions.Begin(type, transition => steps.Hide(transition, screen, parameters));
        }
        else
        {
            Log.Error($"Trying to hide unloaded view: {type}");
        }
    }

    public void CloseView(EScreen type, CloseViewParameters parameters = default)
    {
        if (Find(type) is not { } screen)
        {
            return;
        }

        // The main layer would be left empty, so only ForceTransition gets past this. The usual
        // way to be rid of a main screen is to show another one, which replaces it.
        if (type == MainView)
        {
            if (!parameters.ForceTransition)
            {
                Log.Error("Closing the Main view is not allowed. Show another main instead.");
                return;
            }

            Log.Warning("Closing the Main view due to ForceTransition parameter.");
        }

        if (MayBegin(type, parameters.ForceTransition, $"Trying to close a view ({type}) that is already in transition."))
        {
            transitions.Begin(type, transition => steps.Close(transition, screen, parameters));
        }
    }

    public void CloseAllViewsFromLayer(EViewLayer layer, CloseViewParameters parameters = default)
    {
        foreach (var type in layers.ActiveScreens(layer))
        {
            // One that is on its way out already needs no second word.
            if (parameters.ForceTransition || !viewDictionary[type].IsHiding)
            {
                // Each screen passes the checks of CloseView by itself: without ForceTransition
                // the main screen is refused, as is one still on its way in, and the loop goes on
                // to the next.
                CloseView(type, parameters);
            }
        }
    }

    public void CloseAuxiliaryViewsFromScreen(EScreen type, bool skipOutro) => auxiliaries.CloseThoseOf(type, skipOutro);

    public override void Dispose()
    {
        backKey.Dispose();
        foreach (var screen in viewDictionary.Values)
        {
            screen.Dispose();
        }

        layers.Destroy();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        var config = new UIModuleConfig();
        // Has to be complete before the loop below, which reads the screens and the folder of
        // their lists from this config.
        yield return LoadConfig<UIModuleConfig>(asset => config = asset);
        yield return LoadAsset<UIVisualConfig>(uiVisualConfigPath, asset => visualConfig = asset);
        foreach (var (type, screen) in config.AllScreens(GameEngine.Platform.Assets))
        {
            // Assigned and not added, so a screen that is listed twice does not throw: the later
            // entry wins. Those of the subjects' lists come after those that the config names
            // itself.
            viewDictionary[type] = new ScreenInstance(type, screen);
        }

        AspectRatioUtility.DetectRatio();
        // Comes last, so that the back key is watched only once the screens are known.
        backKey.Watch();
    }

    /// <summary>
    /// Gives the transition that was begun, or null if the show was refused, which ShowViewAsync
    /// relies on. The checks that do not depend on a replaced screen's transition come before
    /// anything is stopped.
    /// </summary>
    private ScreenTransition? BeginShow(EScreen type, ScreenLoadRequest order, ShowViewParameters parameters)
    {
        if (Find(type) is not { } screen)
        {
            return null;
        }

        if (IsTransitioning(type) && !parameters.ForceTransition)
        {
            Log.Warning($"Trying to show a view that is already in transition. Type : {type}");
            return null;
        }

        var toReplace = ScreenToReplace(type, order.Layer, parameters.TypeToReplace);
        // The screen is the main one already. A caller who names it in TypeToReplace as well gets
        // past this and has it replaced by itself.
        if (toReplace == type && parameters.TypeToReplace is null)
        {
            Log.Warning($"Trying to show an already existing mainView. Type : {type}");
            return null;
        }

        if (screen.IsRevealed)
        {
            // A revealed screen may be shown again only in its own place. A prompt that is open is
            // refused here, unless TypeToReplace names that same prompt.
            if (toReplace != type)
            {
                Log.Warning($"Trying to show an already existing screen. Type : {type}");
                return null;
            }

            Log.Warning($"Replacing existing screen of : {type}");
        }

        // Only a forced show can find a transition here, as the others were refused above. The
        // refusal further down is for unforced shows, so it never follows a stopped transition of
        // this screen.
        transitions.AbortTransition(type, next: type);
        if (toReplace is { } other && IsTransitioning(other))
        {
            if (!parameters.ForceTransition)
            {
                Log.Warning($"View to replace is already in transition. Type : {other}");
                return null;
            }

            transitions.AbortTransition(other, next: type);

            // Whoever heard of that may have begun something on this screen.
            transitions.AbortTransition(type, next: type);
        }

        // If the screen to replace is not configured, Find logs it and the show goes on with
        // nothing to replace.
        var replaced = toReplace is { } replacedType ? Find(replacedType) : null;
        if (GameEngine.FindModule<IGuide>() is { } guide)
        {
            // Runs as a task of its own, so the show does not wait for the guide. Without a guide
            // module nobody is told.
            StartCoroutine(guide.NotifyTutorialEvent(ETutorialEvent.ViewChanged));
        }

        var show = transitions.Begin(
            type,
            transition => steps.Show(transition, screen, replaced, order, parameters),
            replaced?.Type,
            parameters.KeepReplacedViewLoaded);
        // A show on another layer leaves the record alone, so a prompt that opens while the first
        // main screen loads does not hide that one from ScreenToReplace.
        lastMainShow = order.Layer == EViewLayer.Main ? show : lastMainShow;
        return show;
    }

    /// <summary>Which screen has to go when another comes: the one that was asked for, or the main screen, since there is room for one only.</summary>
    private EScreen? ScreenToReplace(EScreen type, EViewLayer layer, EScreen? asked)
    {
        // Other layers can hold several screens, so nothing goes unless the caller names it.
        if (layer != EViewLayer.Main)
        {
            return asked;
        }

        // Once a main screen is loaded it is the one to go, whatever the caller asked for. While
        // the first is still loading, the last line names it instead: a second main screen is then
        // refused as long as the first is in transition, or stops it if forced.
        if (MainView is { } mainView && IsViewLoaded(mainView))
        {
            if (asked is not null)
            {
                Log.Warning($"TypeToReplace has been overriden by the active mainview's type. Type :  {type}");
            }

            return mainView;
        }

        // The very first main screen is not recorded while it loads.
        return lastMainShow is { IsOver: false } first && first.Type != type ? first.Type : asked;
    }

    /// <summary>Whether an operation may begin on a screen, whose transition is stopped when the caller insists.</summary>
    private bool MayBegin(EScreen type, bool isForced, string refusal)
    {
        if (IsTransitioning(type) && !isForced)
        {
            Log.Warning(refusal);
            return false;
        }

        // Saying yes has an effect: whatever ran on this screen is stopped by the time the caller
        // goes on, even if the caller then refuses for a reason of its own.
        transitions.AbortTransition(type, next: type);
        return true;
    }

    /// <summary>
    /// Null tells the operations to give up, or BeginShow to replace nothing; an unknown screen is
    /// logged and does not throw. Queries such as IsViewLoaded read the dictionary themselves and
    /// stay silent.
    /// </summary>
    private ScreenInstance? Find(EScreen type)
    {
        if (viewDictionary.TryGetValue(type, out var screen))
        {
            return screen;
        }

        Log.Warning($"Trying to show a screen that is not configured. Type : {type}");
        return null;
    }
}
