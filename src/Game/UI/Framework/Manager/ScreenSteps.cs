/*
 * Carries out the accepted operations on screens as frame-by-frame enumerators, which move a
 * ScreenInstance through its states, raise the matching events and end the transition unless it is
 * over already. Show takes the longest path, from Load through HideReplaced to BeginReveal and
 * PlayIntro; the other operations use parts of it. A yielded step finishes before the next line
 * runs, so the order of the yields is the order of the state changes.
 */
using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>Where a screen is to be loaded, and what its caller hands it.</summary>
internal sealed record ScreenLoadRequest(EViewLayer Layer, IScreenControllerInfo? ControllerInfo, IScreenViewInfo? ViewInfo);

/// <summary>
/// What each operation does once it has been accepted, frame by frame. Whoever hears one of its events may force another
/// operation in its place, so after an event it looks whether its transition still runs.
/// </summary>
internal sealed class ScreenSteps(
    IAssetBundleModule content,
    LayerRoots layers,
    ScreenLifecycleEvents moments,
    ScreenTransitions transitions,
    AuxiliaryScreens auxiliaries)
{
    private const string DEFAULT_INTRO_ANIMATION_STATE = "Intro";
    private const string DEFAULT_OUTRO_ANIMATION_STATE = "Outro";

    /// <summary>The screen last revealed by a show on the main layer, also after it was closed.</summary>
    public EScreen? MainView { get; private set; }

    public IEnumerator Show(ScreenTransition transition, ScreenInstance screen, ScreenInstance? replaced, ScreenLoadRequest order, ShowViewParameters parameters)
    {
        // A screen that replaces itself is loaded again: the new view is built as the incoming one
        // while the old one stays in sight.
        if (!screen.IsLoaded || replaced == screen)
        {
            yield return Load(screen, order);
            moments.Loaded.Raise(screen);
        }

        // Comes after the load: by then the new screen has an incoming view, so a bar that both
        // screens list counts as shared and is not closed with the replaced one.
        if (replaced is not null && !transition.IsOver)
        {
            yield return HideReplaced(transition, replaced, parameters);
        }

        if (transition.IsOver)
        {
            yield break;
        }

        if (order.Layer == EViewLayer.Main)
        {
            // Set before Reveal is raised, so its listeners already read the new screen here.
            MainView = screen.Type;
        }

        BeginReveal(screen);
        // Must follow ApplyOrder in BeginReveal, as views without a CanvasSortOffset are passed
        // over. A canvas authored with order 0 and standing last of three in layer number 1 gets
        // 1003 there, and 1000 + 2 + 0 = 1002 here.
        layers.UpdateCanvasSortingOrders();
        if (transition.IsOver)
        {
            yield break;
        }

        yield return PlayIntro(screen, parameters.SkipIntro, parameters.IntroAnimationState);
        transitions.EndRevealed(transition);
        moments.Revealed.Raise(screen);
    }

    public IEnumerator Preload(ScreenTransition transition, ScreenInstance screen, ScreenLoadRequest order)
    {
        yield return Load(screen, order);
        transitions.End(transition);
        moments.Loaded.Raise(screen);
    }

    public IEnumerator Reveal(ScreenTransition transition, ScreenInstance screen, RevealViewParameters parameters)
    {
        BeginReveal(screen);
        if (transition.IsOver)
        {
            yield break;
        }

        yield return PlayIntro(screen, parameters.SkipIntro, parameters.IntroAnimationState);
        moments.Revealed.Raise(screen);
        transitions.EndRevealed(transition);
    }

    public IEnumerator Hide(ScreenTransition transition, ScreenInstance screen, HideViewParameters parameters)
    {
        // Ends in ForceHide, which turns the canvas off but destroys nothing, so the view stays
        // built for a later Reveal.
        yield return PlayOutro(screen, parameters.OutroAnimationState);
        transitions.RemoveActive(screen.Type);
        transitions.End(transition);
    }

    /// <summary>Without its outro it is over within the first step.</summary>
    public IEnumerator Close(ScreenTransition transition, ScreenInstance screen, CloseViewParameters parameters)
    {
        RaiseHide(screen);
        if (!parameters.SkipOutro && !transition.IsOver)
        {
            yield return PlayOutro(screen, parameters.OutroAnimationState);
        }

        if (transition.IsOver)
        {
            yield break;
        }

        // Changes nothing after PlayOutro, which has done it already, but is needed when the outro
        // was skipped.
        screen.ForceHide();
        // Raised before the unload, because afterwards there is no view or controller left to
        // tell.
        moments.Hidden.Raise(screen);
        if (transition.IsOver)
        {
            yield break;
        }

        if (parameters.KeepViewLoaded)
        {
            GameEngine.Platform.Log.Warning($"View has been closed but not been unloaded. Type: {screen.Type}");
        }
        else
        {
            screen.Unload();
        }

        transitions.RemoveActive(screen.Type);
        transitions.End(transition);
    }

    private static IEnumerator PlayIntro(ScreenInstance screen, bool isSkipped, string? state)
    {
        var name = string.IsNullOrEmpty(state) ? DEFAULT_INTRO_ANIMATION_STATE : state;
        yield return isSkipped ? screen.Instance!.SkipIntro(name) : screen.Instance!.Intro(name);
        screen.EndReveal();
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

    private IEnumerator Load(ScreenInstance screen, ScreenLoadRequest order)
    {
        screen.BeginLoad();
        yield return screen.RequestAsset(content);
        screen.CreateView(layers, order.Layer);
        // Ties the bars to this screen's Reveal event, so it has to run before BeginReveal.
        yield return auxiliaries.Prepare(screen);
        yield return screen.InstanceController!.Init(screen.IncomingInstance!, order.ViewInfo, order.ControllerInfo);
        screen.EndLoad();
    }

    private IEnumerator HideReplaced(ScreenTransition transition, ScreenInstance replaced, ShowViewParameters parameters)
    {
        // One that is not in sight gets no Hide event and no outro here; its bars are closed at
        // once.
        if (!replaced.IsRevealed)
        {
            auxiliaries.CloseThoseOf(replaced.Type, skipOutro: true);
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

    private void BeginReveal(ScreenInstance screen)
    {
        // Makes the incoming view the current one, on which ApplyOrder and the listeners rely;
        // until then Instance may be null or the old view.
        screen.BeginReveal();
        LayerRoots.ApplyOrder(screen.Instance!);
        moments.Reveal.Raise(screen);
    }

    /// <summary>Hiding a screen takes its bars along.</summary>
    private void RaiseHide(ScreenInstance screen)
    {
        moments.Hide.Raise(screen);
        // Works only while the screen still has its view, so it has to come before any unload.
        auxiliaries.CloseThoseOf(screen.Type, skipOutro: false);
    }
}
