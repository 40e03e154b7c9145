/*
 * Plays a list of steps against a screen manager made of test screens and checks that it comes to
 * rest in a consistent state. Tell is the way in: it builds the story, hands each step to Take,
 * lets ComeToRest run out what is still moving, and disposes the game even when a check fails.
 * Meanwhile listeners write each screen's latest moment into lastMoments, and Follow compares the
 * next one with it. Failures go through Check, which prints the steps.
 */
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>
/// Operations on a few screens of a new game. In the end nothing may be in transition, because that would lock every
/// button, and what is visible has to be what is revealed.
/// </summary>
public sealed class ScreenStory : IDisposable
{
    public const EScreen Home = EScreen.MainHubScreen;
    public const EScreen Shop = EScreen.ShopScreen;
    public const EScreen Quests = EScreen.QuestsScreen;
    public const EScreen Prompt = EScreen.PopupPrompt;
    public const EScreen Animated = EScreen.SettingsPrompt;
    public const EScreen Broken = EScreen.ForfeitPrompt;
    private const EScreen Bar = EScreen.NavigationAuxiliary;

    private static readonly EScreen[] Mains = [Home, Shop, Quests];
    /// <summary>
    /// Beginnings of log messages, by which alone Take knows a refusal; if the screen manager words
    /// one differently, refused steps count as new.
    /// </summary>
    private static readonly string[] Refusals = ["Trying to", "View to replace", "Closing the Main view is not allowed"];

    private readonly TestGame game = new();
    private readonly Dictionary<EScreen, string> lastMoments = [];
    private readonly UIModule screens;
    private readonly Step[] steps;

    private ScreenStory(Step[] steps)
    {
        this.steps = steps;
        // Home and Shop share Bar while Quests has none, so a change of main screen may keep, add
        // or drop it. Broken fails while it initialises, which brings the error path into the
        // stories.
        screens = new TestScreens(game)
            .With(Home, auxiliaries: Bar)
            .With(Shop, auxiliaries: Bar)
            .With(Quests)
            .With(Prompt)
            .With(Animated, view: "animated")
            .With(Broken, nameof(FailingTestController))
            .With(Bar)
            .Start();

        // That the load comes before the reveal, the screens' controller sees to.
        screens.OnViewReveal.AddListener(type => lastMoments[type] = "reveal");
        // A completed moment must directly follow its own start on the same screen: the order
        // reveal, hide, revealed fails, because "hide" has overwritten "reveal".
        screens.OnViewRevealed.AddListener(type => Follow(type, "reveal", "revealed"));
        screens.OnViewHide.AddListener(type => lastMoments[type] = "hide");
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
        QuickAndForced = Quick | Forced,

        /// <summary>What is replaced or closed stays loaded.</summary>
        Keeping = 4,

        /// <summary>A show names the prompt as the screen to replace.</summary>
        Replacing = 8,
    }

    /// <returns>Whether the last step leads anywhere new: not when it is refused, or forced where nothing resists.</returns>
    public static bool Tell(Step[] steps)
    {
        using var story = new ScreenStory(steps);
        var isNew = false;
        foreach (var step in steps)
        {
            // Overwritten at each step, so the result speaks for the last one alone; an empty list
            // gives false.
            isNew = story.Take(step);
        }

        story.ComeToRest();
        return isNew;
    }

    public void Dispose() => game.Dispose();

    private bool Take(Step step)
    {
        // The frames pass before the step acts, so After decides how far into a running load,
        // intro or outro it falls.
        game.Run(step.After);
        var (type, layer) = (step.Screen, Mains.Contains(step.Screen) ? EViewLayer.Main : EViewLayer.Prompt);
        var (isForced, isQuick, keeps) = (step.Is(Manner.Forced), step.Is(Manner.Quick), step.Is(Manner.Keeping));
        // Both are read before the operation: the log count marks where its own messages begin,
        // and the operation may itself start or stop a transition.
        var (logged, wasInTransition) = (game.Log.Count, screens.IsTransitioning());
        // Wait has no case, since its frames have already passed; unforced, it counts as new
        // because it logs nothing.
        switch (step.Operation)
        {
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

        // Force makes a difference only to a transition, which it may stop before it is refused, and to the main screen.
        var isRefused = game.Log.Skip(logged).Any(static entry => Refusals.Any(entry.Message.StartsWith));
        return isForced ? wasInTransition || (step.Operation == Operation.Close && type == screens.MainView) : !isRefused;
    }

    private void ComeToRest()
    {
        // Sixty frames at most, so a transition that hangs fails the check below instead of
        // looping for ever.
        for (var frame = 0; frame < 60 && screens.IsTransitioning(); frame++)
        {
            game.Run();
        }

        Check(!screens.IsTransitioning(), "A transition does not end");
        // "no start" is what FailingTestController throws; an error with another message fails the
        // story.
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

        // Asked only of shows and waits without Keeping, as a hide or close step may take the bar
        // away by itself. Quests is left out because it has no bar.
        if (steps.All(static step => step is { Operation: Operation.Show or Operation.Wait } && !step.Is(Manner.Keeping)))
        {
            Check(!(screens.IsViewRevealed(Home) || screens.IsViewRevealed(Shop)) || screens.IsViewRevealed(Bar), "The main screen lacks its bar");
        }

        if (steps.All(static step => step.Operation is Operation.Show or Operation.Wait))
        {
            Check(Mains.Count(screens.IsViewRevealed) <= 1, "Two main screens are revealed");
        }
    }

    private void Follow(EScreen type, string expected, string moment)
    {
        Check(lastMoments.GetValueOrDefault(type) == expected, $"\"{moment}\" does not follow \"{expected}\"", type);
        lastMoments[type] = moment;
    }

    private void Check(bool holds, object? fault, EScreen? type = null)
    {
        if (!holds)
        {
            // A record prints its property values, so the failure lists the steps one per line,
            // ready to be played again.
            Assert.Fail($"{fault} {type}\n{string.Join('\n', steps.AsEnumerable())}");
        }
    }

    /// <param name="After">Frames since the step before.</param>
    public sealed record Step(Operation Operation, EScreen Screen, Manner Manner, int After = 0)
    {
        /// <summary>
        /// HasFlag asks for all the bits given: QuickAndForced is 3 and needs both, while Plain is
        /// 0 and would hold for every manner.
        /// </summary>
        public bool Is(Manner manner) => Manner.HasFlag(manner);
    }
}
