/*
 * Checks the tutorial's prompts, arrow and film as the player meets them in the hub, by pointer
 * and by key. Show opens a view and lets it come to rest, Press sends strokes of keys, and Force
 * lays the modal over the free chest's button that lets only this one be pressed. Handlers write a
 * word into the shared list when they run, so its order and length tell who heard what, and how
 * often. Places are compared by the bounds of the views on the screen.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.Tutorial.Video;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Hub.Main.Chests;

namespace Fennow.Game.Tests.Tutorial;

/// <summary>
/// The test framework makes a new instance for each case, so the game and the list start fresh, and
/// Dispose ends the game after it.
/// </summary>
public sealed class TutorialPromptTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();
    private readonly List<string> heard = [];

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    /// <summary>
    /// Searched from the hub's view at each use, so it works only while that screen is loaded.
    /// </summary>
    private static UButton FreeChest => Screens.GetView<ScreenView>(EScreen.MainHubScreen)!.Object.GetInChildren<MainHubFreeChestButton>()!.Object.GetInChildren<UButton>()!;

    /// <summary>
    /// Reading the place also asserts that exactly one of the view's prompts is active, so it may
    /// be used only while a hint is shown.
    /// </summary>
    private static Rect PlaceOfHint => Assert.Single(Screens.GetView<HintPromptView>(EScreen.HintPrompt)!.Prompts, static each => each.Object.IsActive).Area.Bounds;

    private Vector2 Middle => game.Platform.Screen.Size / 2;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_the_forced_button_can_be_pressed_and_the_lesson_hears_of_it_first(bool byKeys)
    {
        var button = Force(EPressType.Default);
        // Another button and the back key are tried first. The half second afterwards gives a
        // battle or a closing time to begin, if one of them had got through.
        game.ClickAt(TutorialAnchors.Of(EScreen.MainHubScreen, ETutorialUiAnchor.MainMenu_Battle).Bounds.Center);
        Press(Key.Escape);
        game.Run(seconds: 0.5);
        Assert.True(new MatchDriver(game).IsInHub);

        // The modal must not make a disabled button work: neither the lesson nor the button hears
        // this click.
        button.Interactable = false;
        game.ClickAt(button.Area.Bounds.Center);
        Assert.Empty(heard);

        button.Interactable = true;
        if (byKeys)
        {
            // The last input came from the pointer, so the first key only brings out the focus.
            // Tab is spent on that, and Enter then presses.
            Press(Key.Tab);
            Press(Key.Enter);
        }
        else
        {
            game.ClickAt(button.Area.Bounds.Center);
        }

        // The lesson comes before the button's own handler, so it can react before the click takes
        // effect.
        Assert.Equal(["lesson", "click"], heard);
    }

    /// <summary>
    /// The limit lies between 0.8 and 1.2 seconds. Here the button's own handler comes first and
    /// the lesson second, the other way round than with a plain press, and no "click" may appear
    /// for a short or a long hold.
    /// </summary>
    [Theory]
    [InlineData(0.8, false, "")]
    [InlineData(1.2, false, "held lesson")]
    [InlineData(0.8, true, "")]
    [InlineData(1.2, true, "held lesson")]
    public void A_forced_long_press_takes_a_second_and_is_no_click(double seconds, bool byKeys, string expected)
    {
        var place = Force(EPressType.LongPress).Area.Bounds.Center;

        game.Do(byKeys ? new KeyPressed(Key.Enter) : new PointerPressed(place));
        game.Run(seconds);
        game.Do(byKeys ? new KeyReleased(Key.Enter) : new PointerReleased(place));
        // A second more, so that a word which comes late after the release would be caught too.
        game.Run(seconds: 1);

        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_hint_of_any_side_stays_on_the_screen_and_off_its_target()
    {
        // With its edges, at which the one in the place of the tab bar lies.
        var viewport = new Rect(-Vector2.One, game.Platform.Screen.Size + (2 * Vector2.One));
        foreach (var target in (RectTransform[])[FreeChest.Area, TutorialAnchors.Of(EScreen.MainHubScreen, ETutorialUiAnchor.MainMenu_Battle)])
        {
            // Two targets with each side in turn: a hint that fits beside one of them may run off
            // the screen or cover the other.
            foreach (var side in Enum.GetValues<EHintSide>())
            {
                Show(EScreen.HintPrompt, new HintPromptControllerInfo(side, "Title", "Text", new HintPromptHudTargetPositioner(target, Vector2.Zero), ShowTapToContinue: true));

                var panel = Assert.Single(Screens.GetView<HintPromptView>(EScreen.HintPrompt)!.Prompts, static each => each.Object.IsActive);
                var bounds = panel.Area.Bounds;
                // With both corners inside, the whole rectangle is. The side is compared as well,
                // so a hint may not escape to another side, and a failure names the one at fault.
                Assert.Equal((side, true, false), (panel.Side, viewport.Contains(bounds.Min) && viewport.Contains(bounds.Max), bounds.Overlaps(target.Bounds)));
                // Awaited, so that the next turn of the loop opens a new hint and does not meet
                // the old one on its way out.
                game.Await(Screens.CloseWhenAtRest(EScreen.HintPrompt));
            }
        }
    }

    [Fact]
    public void A_hint_stands_where_a_new_one_would_when_the_window_has_changed_its_shape()
    {
        // Both directions are covered. A hint shown at 540 by 960 goes wide and back, and must
        // stand where it began; then a new one opened at 1920 by 1080 must stand where the first
        // stood when it was stretched to that size.
        foreach (var side in Enum.GetValues<EHintSide>())
        {
            Resize(540, 960);
            var upright = ShowHint(side);
            Resize(1920, 1080);
            var wide = PlaceOfHint;
            Resize(540, 960);
            Assert.Equal((side, upright), (side, PlaceOfHint));
            game.Await(Screens.CloseWhenAtRest(EScreen.HintPrompt));

            Resize(1920, 1080);
            Assert.Equal((side, wide), (side, ShowHint(side)));
            game.Await(Screens.CloseWhenAtRest(EScreen.HintPrompt));
        }

        Rect ShowHint(EHintSide side)
        {
            Show(EScreen.HintPrompt, new HintPromptControllerInfo(side, "Title", "Text", new HintPromptHudTargetPositioner(FreeChest.Area, Vector2.Zero), ShowTapToContinue: true));
            return PlaceOfHint;
        }

        void Resize(int width, int height)
        {
            game.Platform.Screen.Resize(width, height);
            // The views need a moment of game time to lay themselves out anew before their bounds
            // are read.
            game.Run(seconds: 0.1);
        }
    }

    /// <summary>
    /// In the upright window the hint finds room below the chest and in the wide one above it,
    /// though the same side is asked for. The y axis points up, so "above" means the greater y.
    /// </summary>
    [Theory]
    [InlineData(540, 960, false)]
    [InlineData(1920, 1080, true)]
    public void An_arrow_stands_on_the_side_of_its_target_on_which_the_hint_has_room(int width, int height, bool isAbove)
    {
        game.Platform.Screen.Resize(width, height);
        game.Run();
        var chest = TutorialAnchors.Of(EScreen.MainHubScreen, ETutorialUiAnchor.Button_OpenChest);
        Show(EScreen.TutorialArrowFocusPrompt);
        var arrow = Screens.GetView<TutorialArrowFocusPromptView>(EScreen.TutorialArrowFocusPrompt)!;
        // Placed before the hint exists and with the same direction in both cases, so the arrow
        // has to adjust itself when the hint arrives.
        arrow.PlaceArrow(chest, ENarrativePromptDirection.Up, new Vector2(0, -0.5f));
        Show(EScreen.HintPrompt, new HintPromptControllerInfo(EHintSide.BottomFloat, "Title", "Text", new HintPromptHudTargetPositioner(chest, Vector2.Zero), ShowTapToContinue: false));

        var hint = Screens.GetView<HintPromptView>(EScreen.HintPrompt)!.Near!.Area.Bounds;
        Assert.Equal((isAbove, isAbove), (hint.Center.Y > chest.Bounds.Center.Y, arrow.Arrow.Area.Position.Y > chest.Bounds.Center.Y));
    }

    [Fact]
    public void A_hint_that_is_just_coming_takes_no_click_from_the_button_below_it()
    {
        FreeChest.Click += () => heard.Add("click");
        // Opened directly and not through Show, which would wait until the hint is at rest.
        Screens.ShowView(EScreen.HintPrompt, EViewLayer.Prompt, new HintPromptControllerInfo(EHintSide.Left, "Title", "A\nlong\ntext", new HintPromptDefaultPositioner(), false));
        game.RunUntil(() => game.Shows("Title"));
        // Guards the test itself: with the transition over, the click below would prove nothing
        // about a hint that is still coming.
        Assert.True(Screens.IsTransitioning(EScreen.HintPrompt));

        game.ClickAt(FreeChest.Area.Bounds.Center);

        Assert.Equal(["click"], heard);
    }

    [Theory]
    [InlineData("confirmButton", "play")]
    [InlineData("skipButton", "skip")]
    public void The_question_whether_to_skip_has_two_answers_and_the_back_key_is_neither(string button, string answer)
    {
        Show(EScreen.TutorialSkipPrompt, new TutorialSkipPromptControllerInfo(() => heard.Add("play"), () => heard.Add("skip")));
        // Escape comes before the answer. If it counted as one, the list would hold two words or
        // the wrong one.
        Press(Key.Escape);
        game.Click(button);
        Assert.Equal([answer], heard);

        // Fetched while it is still open, because its two handlers are called directly once it is
        // gone. They must then stay silent, so a late event cannot give a second answer.
        var prompt = Screens.GetView<TutorialSkipPromptView>(EScreen.TutorialSkipPrompt)!;
        Screens.CloseView(EScreen.TutorialSkipPrompt);
        game.RunUntil(() => !prompt.Exists);
        prompt.OnConfirm();
        prompt.OnSkipped();
        Assert.Equal([answer], heard);
    }

    /// <summary>
    /// The first battle has two pages with a next button and then one with quit. The second click
    /// of each pair goes to whichever button stands there now and must be ignored: otherwise Clock
    /// would be passed over or the prompt closed too soon.
    /// </summary>
    [Fact]
    public void The_pages_are_read_to_the_end_by_click_or_key_a_double_click_turns_one_and_each_listener_hears_that_once()
    {
        // Added once, though two prompts are read to their end below. The single "complete" at the
        // end shows that a listener is let go after the first.
        FTUETutorialPromptController.Complete.AddListener(() => heard.Add("complete"));
        Show(EScreen.FTUETutorialPromptView, PagesOf(InformationPopupData.InformationType.FIRST_BATTLE));
        foreach (var page in (string[])["Portals", "Clock"])
        {
            Assert.Equal((true, false), (game.Shows($"Tutorial/Pages/{page}/text"), game.Shows("Screens/FTUETutorialPrompt/quit")));
            game.Run(seconds: 0.5);
            game.Click("nextButton");
            game.Click(game.Shows("Screens/FTUETutorialPrompt/quit") ? "quitButton" : "nextButton");
        }

        game.Run(seconds: 0.5);
        game.Click("quitButton");
        game.RunUntil(static () => !Screens.IsViewLoaded(EScreen.FTUETutorialPromptView));

        // The first key after the pointer only shows the focus.
        Show(EScreen.FTUETutorialPromptView, PagesOf(InformationPopupData.InformationType.SECOND_BATTLE));
        game.Run(seconds: 0.5);
        // Two strokes: one brings out the focus, the other turns to the last page. The focus is
        // there from then on, so one Enter is enough to close.
        Press(Key.Enter, Key.Enter);
        Assert.True(game.Shows("Tutorial/Pages/Cards/text"));
        game.Run(seconds: 0.5);
        Press(Key.Enter);
        game.RunUntil(static () => !Screens.IsViewLoaded(EScreen.FTUETutorialPromptView));
        Assert.Equal(["complete"], heard);

        static FTUETutorialPromptControllerInfo PagesOf(InformationPopupData.InformationType type) => new(Tutorial.GetInformationPopupDataForType(type));
    }

    [Fact]
    public void The_end_of_the_training_is_not_dismissed_by_an_early_click_or_a_button_held_from_before()
    {
        TrainingCompletedPromptController.Complete.AddListener(() => heard.Add("complete"));
        Show(EScreen.TrainingCompletedPrompt);
        game.ClickAt(Middle);
        // Pressed too early and let go three seconds later, when the prompt would take a new
        // press. Neither the hold nor its release may count; only the fresh Enter does.
        game.Do(new PointerPressed(Middle));
        game.Run(seconds: 3);
        game.Do(new PointerReleased(Middle));
        game.Run(seconds: 0.5);
        Assert.Empty(heard);

        Press(Key.Enter);
        game.Run(seconds: 0.5);

        Assert.Equal(["complete"], heard);
    }

    [Fact]
    public void The_film_shows_its_four_lines_and_ends_by_itself_after_15_seconds()
    {
        var film = PlayFilm();
        // The lines are looked for at 3.5, 7, 10.5 and 14 seconds. Nothing may be heard at 14, and
        // by 15.5 the film has ended.
        foreach (var line in (string[])["day", "night", "duel", "test"])
        {
            game.Run(seconds: 3.5);
            Assert.True(game.Shows($"Tutorial/Film/{line}"), line);
        }

        Assert.Empty(heard);
        game.Run(seconds: 1.5);
        Assert.Equal(("VideoCompleted", false), (Assert.Single(heard), film.Exists));
    }

    [Fact]
    public void The_film_can_be_skipped_once_the_match_is_loaded_and_only_by_a_new_press()
    {
        var film = PlayFilm();
        // This press begins before the match is loaded and is held across that moment. The offer
        // to skip is still on the screen afterwards, so the old press has not ended the film.
        game.Do(new PointerPressed(Middle));
        game.Run();
        Assert.True(game.Shows("Tutorial/Film/loading"));

        game.Await(Tutorial.NotifyTutorialEvent(ETutorialEvent.GameLoaded));
        game.Run(seconds: 0.2);
        Assert.True(game.Shows("Tutorial/Film/skip"));

        game.Do(new PointerReleased(Middle));
        Press(Key.Enter);
        // Far short of the 15 seconds, so only the skip can have ended the film.
        game.Run(seconds: 0.2);
        Assert.Equal(("VideoCompleted", false), (Assert.Single(heard), film.Exists));
    }

    private TutorialVideo PlayFilm()
    {
        // Subscribed before the film starts, so that no event of it is missed.
        Tutorial.OnTutorialEventReceived += Listen;
        var request = game.Await(GameEngine.Module<IAssetBundleModule>().GetAsset<Template>(AssetPath.Of("screens/tutorial/Film")));
        var film = request.Asset!.Instantiate<TutorialVideo>(game.Platform);
        film.PlayVideo(request);
        return film;

        // It takes its time, as a lesson does: the film is gone by then.
        IEnumerator Listen(ETutorialEvent happened)
        {
            // Other events pass here too, such as the GameLoaded that a test raises itself, and
            // must not be recorded.
            if (happened == ETutorialEvent.VideoCompleted)
            {
                yield return null;
                yield return null;
                heard.Add($"{happened}");
            }
        }
    }

    /// <summary>
    /// Wires the button's own words before the modal comes up, whose callback adds "lesson". To be
    /// called once in a test, since a second call would add the handlers again and double the
    /// words.
    /// </summary>
    private UButton Force(EPressType pressType)
    {
        var button = FreeChest;
        button.Click += () => heard.Add("click");
        button.CallOnLongPress += () => heard.Add("held");
        var positioner = new HintPromptHudTargetPositioner(button.Area, Vector2.Zero);
        Show(
            EScreen.TutorialButtonFocusModal,
            new TutorialButtonFocusModalControllerInfo(button.Area, button, () => heard.Add("lesson"), Vector2.Zero, ENarrativePromptDirection.Up, pressType, positioner),
            EViewLayer.Modal);
        return button;
    }

    private void Show(EScreen screen, IScreenControllerInfo? info = null, EViewLayer layer = EViewLayer.Prompt)
    {
        Screens.ShowView(screen, layer, info);
        // Long enough for the opening to end, as views are not ready for the player during it.
        game.Run(seconds: 0.7);
    }

    /// <summary>
    /// Each key goes down and up before the next one, so the same key given twice makes two strokes
    /// and not one long hold.
    /// </summary>
    private void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            game.Do(new KeyPressed(key));
            game.Do(new KeyReleased(key));
        }
    }
}
