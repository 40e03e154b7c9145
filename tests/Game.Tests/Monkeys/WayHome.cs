/*
 * Leads a running game back to the hub by pressing what its screen offers. Go waits until the
 * engine is initialized, then loops until IsThere holds; each round plays a lesson to its end,
 * takes one Step, or only lets time pass. Step strikes in a match and otherwise chooses at random
 * among Answer, GoTo and blind presses. The presses outside lessons and strikes gather in one
 * list, which Go empties, limits and prints on failure. LookAround returns through Go before each
 * menu that it opens.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Meta.Collection.DeckBuilding.Navigation;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.Tutorial;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Navigation;

namespace Fennow.Game.Tests.Monkeys;

/// <summary>Leads a player from anywhere to the hub, by what a sensible person would press.</summary>
/// <param name="check">Called at each step, to fail as soon as something goes wrong.</param>
internal sealed class WayHome(RunningGame game, Random random, Action check)
{
    /// <summary>
    /// Counted on the game's clock from the start of Go, and anew after each lesson. A match clears
    /// the presses but does not extend this time.
    /// </summary>
    private const double LongestWaySeconds = 600;

    /// <summary>Since the last match or lesson. A chest takes one for each card, and some go astray.</summary>
    private const int MostPresses = 60;

    /// <summary>Buttons that end something, the harmless ones first.</summary>
    private static readonly string[] answers =
    [
        "dualCancelButton", "singleConfirmButton", "closeButton", "cancelButton", "doneButton", "continueButton", "nextButton", "quitButton", "confirmButton",
        "dualConfirmButton",
    ];

    private readonly MatchDriver match = new(game);
    private readonly List<string> presses = [];

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static bool IsLed => GameEngine.Module<ITutorialModule>().IsTutorialInProgress();

    /// <summary>
    /// Being in the hub is not enough: a lesson, popup, prompt or modal still stands in the way.
    /// The static calls ask the current game, hence Read.
    /// </summary>
    private bool IsThere => match.IsInHub && game.Read(static () => !IsLed && !InfoPopup.PopupDisplayed
        && !Screens.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true) && !Screens.HasScreenOnLayer(EViewLayer.Modal, activeScreensOnly: true));

    public void Go()
    {
        presses.Clear();
        var end = game.Services.Clock.RealTime + LongestWaySeconds;
        for (game.Run(); !GameEngine.IsInitialized; game.Run(seconds: 0.3))
        {
            Assert.True(game.Services.Clock.RealTime < end, $"The game does not start.\n{game}");
            check();
            Answer();
        }

        // The check also runs after the last round, before IsThere is asked again, so a failure on
        // the final step is not missed.
        for (check(); !IsThere; check())
        {
            Assert.True(game.Services.Clock.RealTime < end, $"The hub cannot be reached.\n{game}");
            if (IsLed)
            {
                new Pupil(game) { IsInHurry = true, Looks = check }.PlayUntil(static () => !IsLed, "the end of the lesson");
                end = game.Services.Clock.RealTime + LongestWaySeconds;
                presses.Clear();
            }
            else if (InfoPopup.PopupDisplayed || !(Screens.IsTransitioning() || Watch.IsCovered))
            {
                // A popup is dealt with even during a transition; anything else must wait until
                // the screen is neither changing nor covered.
                Step();
                if (GamePlayEngine.IsInGame)
                {
                    // Within a match only the time is limited, since the list starts anew each
                    // round.
                    presses.Clear();
                }

                Assert.True(presses.Count <= MostPresses, $"The hub cannot be reached with {string.Join(", ", presses)}.\n{game}");
            }

            game.Run(seconds: 0.3);
        }
    }

    /// <summary>Opens each part of the menus, where what the game shows is fetched anew.</summary>
    public void LookAround()
    {
        foreach (var menu in Enum.GetValues<NavigationAuxiliaryController.EMenu>())
        {
            Go();
            GoTo(menu);
            game.Run(seconds: 2);

            // To another tab, which sends the changes of the presets that a cut connection has held up.
            if (Screens.GetView<DeckBuildingNavigationAuxiliaryView>(EScreen.DeckBuildingNavigationAuxiliary) is { } tabs)
            {
                game.ClickAt(tabs.Toggles[^1].Area.Bounds.Center);
                game.Run(seconds: 1);
            }
        }

        Go();
        // Asked first because Click would wait for a missing button and then fail.
        if (game.CanClick("campaignButton"))
        {
            game.Click("campaignButton");
            game.Run(seconds: 3);
            Go();
        }
    }

    private bool Answer()
    {
        var answer = answers.FirstOrDefault(game.CanClick);
        if (answer is not null)
        {
            presses.Add(answer);
            game.Click(answer);
        }

        return answer is not null;
    }

    /// <summary>
    /// The menu's number is the index of its toggle, so both must keep the same order. Without the
    /// bar nothing is pressed or noted.
    /// </summary>
    private void GoTo(NavigationAuxiliaryController.EMenu menu)
    {
        if (Screens.GetView<NavigationAuxiliaryView>(EScreen.NavigationAuxiliary) is { } bar)
        {
            presses.Add($"{menu}");
            game.ClickAt(bar.Toggles[(int)menu].Area.Bounds.Center);
        }
    }

    /// <summary>
    /// With an answer on the screen and no strike due, it is pressed in 2 of 3 rounds, the battle
    /// tab in 1 of 6, Escape and the lower edge in 1 of 12 each. Without one, the tab gets half of
    /// the rounds, so a useless button cannot hold up the way for good.
    /// </summary>
    private void Step()
    {
        if (GamePlayEngine.IsInGame && match.MayAct && !InfoPopup.PopupDisplayed && match.EnemyHero.Exists && GamePlayEngine.IsAtRest)
        {
            match.Strike();
        }
        else if (random.Next(3) > 0 && Answer())
        {
            return;
        }
        else if (random.Next(2) == 0)
        {
            GoTo(NavigationAuxiliaryController.EMenu.Battle);
        }
        else if (random.Next(2) == 0)
        {
            presses.Add($"{Key.Escape}");
            game.Do(new KeyPressed(Key.Escape));
            game.Do(new KeyReleased(Key.Escape));
        }
        else
        {
            // Where the next click goes on.
            presses.Add("the lower edge");
            game.ClickAt(game.Platform.Screen.Size * new Vector2(0.5f, 0.98f));
        }
    }
}
