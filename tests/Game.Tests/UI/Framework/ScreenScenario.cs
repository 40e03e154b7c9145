using Fennow.Engine.UI;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>
/// Operations on a few screens of a new screen manager. In the end nothing may be in transition, because that would lock every
/// button, and what is visible has to be what is revealed.
/// </summary>
public sealed class ScreenScenario
{
    public const EScreen Home = EScreen.MainHubScreen;
    public const EScreen Shop = EScreen.ShopScreen;
    public const EScreen Quests = EScreen.QuestsScreen;
    public const EScreen Prompt = EScreen.PopupPrompt;
    public const EScreen Animated = EScreen.SettingsPrompt;
    public const EScreen Broken = EScreen.ForfeitPrompt;
    private const EScreen Bar = EScreen.NavigationAuxiliary;

    private static readonly EScreen[] mains = [Home, Shop, Quests];
    private static readonly string[] refusals = ["Trying to", "View to replace", "Closing the Main view is not allowed"];

    private readonly HashSet<(EScreen, string)> begun = [];
    private readonly List<Step> steps = [];
    private readonly TestGame game;
    private readonly UIModule screens;

    /// <param name="cast">What <see cref="Cast"/> gave for this game.</param>
    public ScreenScenario(TestGame game, TestScreens cast)
    {
        this.game = game;
        game.Log.Clear();
        screens = cast.Create();
        game.Run(until: screens.Initialize()!);

        // That the load comes before the reveal, the screens' controller sees to.
        screens.OnViewReveal.AddListener(type => begun.Add((type, "reveal")));
        screens.OnViewRevealed.AddListener(type => Follow(type, "reveal", "revealed"));
        screens.OnViewHide.AddListener(type => begun.Add((type, "hide")));
        screens.OnViewHidden.AddListener(type => Follow(type, "hide", "hidden"));
    }

    public enum Operation
    {
        Wait,
        Show,
        Preload,
        Reveal,
        Hide,
        Close,
    }

    [Flags]
    public enum Manner
    {
        Plain = 0,
        Forced = 1,

        /// <summary>Without intro and outro.</summary>
        Quick = 2,

        /// <summary>What is replaced or closed stays loaded.</summary>
        Keeping = 4,

        /// <summary>A show names the prompt as the screen to replace.</summary>
        Replacing = 8,
    }

    public bool IsAtRest => !screens.IsTransitioning();

    public static TestScreens Cast(TestGame game) => new TestScreens(game)
        .With(Home, auxiliaries: Bar)
        .With(Shop, auxiliaries: Bar)
        .With(Quests)
        .With(Prompt)
        .With(Animated, view: "animated")
        .With(Broken, nameof(FailingTestController))
        .With(Bar);

    /// <summary>Whether force would meet nothing that resists, so that the step is the same as its unforced twin.</summary>
    public bool IsForcedInVain(Step step) =>
        step.Is(Manner.Forced)
        && !screens.IsTransitioning(step.Screen)
        && !(step.Operation == Operation.Show && !IsAtRest && (mains.Contains(step.Screen) || step.Is(Manner.Replacing)))
        && !(step.Operation == Operation.Close && step.Screen == screens.MainView);

    /// <returns>False when it was refused and so has changed nothing.</returns>
    public bool Take(Step step)
    {
        steps.Add(step);
        var (type, layer) = (step.Screen, mains.Contains(step.Screen) ? EViewLayer.Main : EViewLayer.Prompt);
        var (isForced, isQuick, keeps) = (step.Is(Manner.Forced), step.Is(Manner.Quick), step.Is(Manner.Keeping));
        var logged = game.Log.Count;
        switch (step.Operation)
        {
            case Operation.Wait:
                game.Run(step.Frames);
                break;
            case Operation.Show:
                screens.ShowView(type, layer, parameters: new(isForced, keeps, isQuick, isQuick, step.Is(Manner.Replacing) ? Prompt : null));
                break;
            case Operation.Preload:
                screens.PreloadView(type, layer);
                break;
            case Operation.Reveal:
                screens.RevealView(type, new(isForced, isQuick));
                break;
            case Operation.Hide:
                screens.HideView(type, new(isForced, isQuick));
                break;
            case Operation.Close:
                screens.CloseView(type, new(isForced, keeps, isQuick));
                break;
        }

        // What is forced may have stopped a transition before it is refused.
        var isRefused = !isForced && game.Log.Skip(logged).Any(static entry => refusals.Any(entry.Message.StartsWith));
        if (isRefused)
        {
            steps.RemoveAt(steps.Count - 1);
        }

        return !isRefused;
    }

    /// <summary>Acts inside a listener, when so many further moments of any screen have been told.</summary>
    public void AtMoment(int count, Action act)
    {
        foreach (var moment in new[] { screens.OnViewLoaded, screens.OnViewReveal, screens.OnViewRevealed, screens.OnViewHide, screens.OnViewHidden })
        {
            moment.AddListener(_ =>
            {
                if (--count == 0)
                {
                    act();
                }
            });
        }
    }

    /// <summary>Lets everything come to rest, checks it, and leaves the game to the next story.</summary>
    public void End()
    {
        for (var frame = 0; frame < 60 && screens.IsTransitioning(); frame++)
        {
            game.Run();
        }

        Check(!screens.IsTransitioning(), "A transition does not end");
        var fault = game.Log.Find(static entry => entry.Error is { Message: not "no start" });
        Check(fault is null, fault?.Error);
        var views = game.Platform.Scenes.FindAll<ScreenView>(includeInactive: true);
        Check(views.DistinctBy(static view => view.ScreenType).Count() == views.Count, "A screen has two views");
        foreach (var view in views)
        {
            var isRevealed = screens.IsViewRevealed(view.ScreenType);
            Check(screens.IsViewLoaded(view.ScreenType), "A view belongs to no loaded screen", view.ScreenType);
            Check(view.Get<Canvas>()!.IsEnabled == isRevealed, "What is visible is not what is revealed", view.ScreenType);
            Check(!isRevealed || view.Get<CanvasGroup>() is null or { Alpha: 1 }, "A revealed screen is faded", view.ScreenType);
        }

        if (steps.All(static step => step is { Operation: Operation.Show or Operation.Wait } && !step.Is(Manner.Keeping)))
        {
            Check(!(screens.IsViewRevealed(Home) || screens.IsViewRevealed(Shop)) || screens.IsViewRevealed(Bar), "The main screen lacks its bar");
        }

        if (steps.All(static step => step.Operation is Operation.Show or Operation.Wait))
        {
            Check(mains.Count(screens.IsViewRevealed) <= 1, "Two main screens are revealed");
        }

        screens.Dispose();
    }

    private void Follow(EScreen type, string expected, string moment) =>
        Check(begun.Remove((type, expected)), $"\"{moment}\" does not follow \"{expected}\"", type);

    private void Check(bool holds, object? fault, EScreen? type = null)
    {
        if (!holds)
        {
            Assert.Fail($"{fault} {type}\n{string.Join('\n', steps)}");
        }
    }

    public sealed record Step(Operation Operation, EScreen Screen = default, Manner Manner = default, int Frames = 0)
    {
        public static Step Wait(int frames) => new(Operation.Wait, Frames: frames);

        public bool Is(Manner manner) => Manner.HasFlag(manner);
    }
}
