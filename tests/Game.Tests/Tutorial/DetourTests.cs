/*
 * Takes the tutorial off its straight road and checks that the player still gets where the road
 * leads. Each test starts a game at a chosen step, lets a Pupil play up to some point, and there
 * restarts, cuts the line, fails a request, skips or gives up. Playing on afterwards shows whether
 * the lesson can still be finished, while the step and the number of chests show whether progress
 * was lost or a reward given twice. Where a match has to be played freely, a MatchDriver works on
 * the same game as the Pupil.
 */
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Settings;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Video;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Navigation;
using Fennow.Game.UI.Match.Hud;
using static Fennow.Game.Core.Lifecycle.ETutorialMainStep;

namespace Fennow.Game.Tests.Tutorial;

/// <summary>The road of a player who leaves, is cut off, skips, or has no mouse.</summary>
public sealed class DetourTests
{
    [Fact]
    public void After_a_restart_in_any_step_the_player_goes_on_there_and_gets_no_chest_twice()
    {
        using var game = Pupil.Start(FirstTime);
        var pupil = new Pupil(game) { IsInHurry = true };
        // One game goes down the whole road, so each restart builds on what the earlier ones left
        // behind. The last comes after the tutorial is completed.
        foreach (var step in FirstHourTests.Road)
        {
            pupil.PlayTo(step);
            game.Run(seconds: 1);
            // Noted before the restart, since the right number differs from step to step; only a
            // change across the restart is wrong.
            var chests = pupil.Chests;

            game.Restart();

            Assert.Equal((step, chests), (pupil.Step, pupil.Chests));
        }

        FirstHourTests.AssertArrived(pupil);
    }

    [Fact]
    public void A_first_match_that_begins_anew_shows_no_cards_before_the_heroes_have_arrived()
    {
        // With three dollar signs only {{{ }}} inserts a value, here the step as a number, and the
        // other braces stay JSON.
        using var game = new RunningGame($$$"""{"newUser": {"onboardingStep": {{{(int)FirstGame}}}}}""");
        var (isCovered, isSeen) = (false, false);
        // Looks at what is drawn rather than at the end state, because cards that show for a
        // single frame would be gone by the time of the assertion.
        game.Draw = () =>
        {
            foreach (var hud in game.Platform.Scenes.FindAll<HudScreenView>().Where(static hud => hud.IsDrawn && hud.SpellCards[0].Object.IsActive))
            {
                // Only a fade image that is active and fully opaque hides the cards; at an alpha
                // of 0.9 they would count as seen.
                var hides = hud.Fade.FadeImage is { Object.IsActive: true, Alpha: 1 };
                isCovered |= hides;
                isSeen |= !hides;
            }
        };

        game.RunToMenu();
        game.RunUntil(() => game.Shows("Lessons/opening1"));

        // The first flag keeps the test from passing emptily: cards must have been there behind
        // the fade, or nothing was proved about hiding them.
        Assert.Equal((true, false), (isCovered, isSeen));
    }

    [Fact]
    public void The_clicks_that_skip_the_film_do_not_answer_the_question_behind_it()
    {
        const string Question = "Screens/TutorialSkipPrompt/play";
        using var game = Pupil.Start(Introduction);
        game.RunUntil(() => game.Platform.Scenes.FindAll<TutorialVideo>().Any());
        while (game.Platform.Scenes.FindAll<TutorialVideo>().Any())
        {
            Click();
        }

        // Goes on clicking after the film has gone, twenty times with a run of 0.15 after each, as
        // someone does who has not noticed its end.
        for (var more = 0; more < 20; more++)
        {
            Click();
        }

        // Had one of the clicks answered the question, it would not be there to be clicked any
        // more.
        game.RunUntil(() => game.CanClick(Question));

        // Aims at the answer button itself as soon as it can be clicked, which is the hardest
        // case, and then at the middle of the screen.
        void Click()
        {
            if (game.CanClick(Question))
            {
                game.Click(Question);
            }

            game.ClickAt(game.Platform.Screen.Size / 2);
            game.Run(0.15);
        }
    }

    [ParallelTheory]
    [InlineData(FirstGame, "Lessons/move", true)]
    [InlineData(FirstGame, "Lessons/guard", true)]
    [InlineData(FirstGame, "Lessons/endTurn", false)]
    [InlineData(Introduction, "Screens/TutorialSkipPrompt/play", true)]
    [InlineData(Training_Battle_1, "Screens/FTUETutorialPrompt/next", true)]
    [InlineData(Training_Battle_1, "Screens/FTUETutorialPrompt/next", false)]
    public void When_the_line_is_cut_in_a_lesson_the_player_goes_on_at_that_step(ETutorialMainStep step, string lesson, bool isLostForGood)
    {
        // The last value of a row chooses between a cut of 60 seconds and one of 2 seconds, before
        // which the player has played on unnoticed for another 2.
        using var game = Pupil.Start(step);
        var pupil = new Pupil(game) { IsInHurry = true };
        pupil.PlayUntil(() => game.Shows(lesson));
        game.Run(seconds: 1);

        // Unnoticed at first, so that what the player does next is lost.
        game.RoomLink.CutSilently();
        if (!isLostForGood)
        {
            var noticed = game.Platform.Clock.RealTime + 2;
            pupil.PlayUntil(() => game.Platform.Clock.RealTime >= noticed);
        }

        game.RoomLink.Cut();
        game.Run(seconds: isLostForGood ? 60 : 2);
        game.RoomLink.Mend();

        Assert.Equal(step, pupil.Step);
        // The goal lies beyond the step that was cut: the second battle for the training rows,
        // OpenChest for those that begin with the introduction or the first game.
        pupil.PlayTo(step == Training_Battle_1 ? Training_Battle_2 : OpenChest);
        game.RunUntil(() => pupil.Chests > 0);
        // Exactly one: the repeated lesson must neither lose the chest nor give a second.
        Assert.Equal(1, pupil.Chests);
    }

    [ParallelTheory]
    [InlineData(UnlockChest, "/start", "Screens/PopupPrompt/ButtonStartChestError", OpenChest)]
    [InlineData(UnlockChest, "/open", "Screens/PopupPrompt/ButtonOpenChestError", UpgradeCard)]
    [InlineData(UnlockChest, "/level", "Screens/PopupPrompt/ButtonCardUpgradeError", Conclusion_ScriptedTutorial)]
    [InlineData(StartCampaign, "/campaign/currentstage", "Screens/Campaign/errorLeave", TutorialCompleted)]
    public void When_a_request_of_a_lesson_fails_the_lesson_comes_again(ETutorialMainStep start, string route, string button, ETutorialMainStep next)
    {
        using var game = new RunningGame("""{"newUser": {"onboardingStep": 6}}""") { ExpectsErrors = true };
        game.RunToMenu();
        var (tutorial, pupil) = (GameEngine.Module<ITutorialModule>(), new Pupil(game));
        game.Await(tutorial.SkipToStep(start));
        game.Await(tutorial.ResumeTutorial(static _ => { }));
        // The proxy answers in the services' place, so they never see the request and nothing is
        // stored. It is set before the lesson begins, because "/open" and "/level" are reached
        // only after playing on from UnlockChest.
        game.Proxy.Answer(route, 500);
        pupil.PlayUntil(() => InfoPopup.PopupDisplayed);

        // Mended before the popup is answered, so that whatever the game requests from then on
        // reaches the services.
        game.Proxy.Mend();
        game.Click(button);
        // For five seconds the player tries to leave for the shop whenever its button can be
        // clicked; the lesson has to come again all the same. The run in the loop's head moves the
        // time on.
        for (var end = game.Platform.Clock.RealTime + 5; game.Platform.Clock.RealTime < end; game.Run())
        {
            if (game.CanClick("Screens/NavigationAuxiliary/shop"))
            {
                game.Click("Screens/NavigationAuxiliary/shop");
            }
        }

        pupil.PlayTo(next);
        // Only the row that ends at Conclusion_ScriptedTutorial has passed the upgrade. Two others
        // stop before it and the campaign row skipped it, so no card may have reached level 2
        // there.
        Assert.Equal(next == Conclusion_ScriptedTutorial, game.Stored.Cards.Any(static card => card.currentLevel == 2));
    }

    [Fact]
    public void Skipping_leads_straight_to_the_hub_and_name_tier_and_shards_come_when_they_begin_to_matter()
    {
        using var game = Pupil.Start(FirstTime);
        var (pupil, player) = (new Pupil(game), new MatchDriver(game));

        game.Click("skipButton");
        game.RunUntil(() => pupil.IsFree);
        // The step is complete without a loss on record, so the skipped first game does not count
        // as a lost match.
        Assert.Equal((TutorialCompleted, 0), (pupil.Step, game.Stored.Matches.Losses));

        player.ClickBattle();
        // The name is asked for on the way into the first battle, so both a stored name and a
        // running match are awaited.
        pupil.PlayUntil(() => game.Stored.Name == Pupil.Name && player.Turn >= 0);
        player.RunUntilMayAct();
        game.ClickAt(game.Platform.Scenes.FindAll<HudScreenView>().Single().CharacterTurns.EndTurnButton.Area.Bounds.Center);
        Assert.False(player.MayAct);
        player.RunUntilMayAct();
        player.KillEnemyHero();
        player.RunToHub();
        Assert.True(game.Shows("Screens/TierUnlockedPrompt/welcomeLine"), $"{game}");
        pupil.PlayUntil(() => pupil.IsFree);

        game.Tap(HubDriver.MainHub.ChestButtons[0]);
        game.Click("startUnlockButton");
        game.RunUntil(() => game.Shows("General/Tutorial/titleWelcomePrompt"));
        // Tries to get away to the quests while the prompt is open; the prompt has to stay.
        game.Tap(HubDriver.Navigation.Toggles[(int)NavigationAuxiliaryController.EMenu.Quests]);
        game.Settle();
        Assert.True(game.Shows("General/Tutorial/titleWelcomePrompt"));
        pupil.PlayUntil(() => pupil.IsFree);

        // What has been told is not told again, also after a new start.
        game.Restart();
        // Gives a prompt that wrongly returns the time to appear before the check.
        game.Run(seconds: 3);
        Assert.True(pupil.IsFree, $"{game}");
    }

    [Fact]
    public void The_press_on_the_training_begins_the_battle_and_who_loses_it_reads_its_pages_again()
    {
        using var game = Pupil.Start(Conclusion_ScriptedTutorial);
        var (pupil, player) = (new Pupil(game), new MatchDriver(game));
        pupil.PlayUntil(() => game.Shows("Lessons/startTraining"));
        game.Run(seconds: 1);

        // Presses the place of the real battle button, found through its tutorial anchor, and not
        // a button of the lesson.
        game.ClickAt(TutorialAnchors.Of(EScreen.MainHubScreen, ETutorialUiAnchor.MainMenu_Battle).Bounds.Center);
        game.RunUntil(() => game.Shows("Screens/FTUETutorialPrompt/next"));
        pupil.PlayUntil(() => player.MayAct);
        player.Forfeit();
        game.RunUntil(() => player.ShowsResult);
        Assert.True(game.Shows("Screens/Result/txtGaveUp"));
        player.RunToHub();

        player.ClickBattle();
        // Waits for whichever comes first, the match or the page, so that the next line can tell
        // which it was.
        game.RunUntil(() => player.MayAct || GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.FTUETutorialPromptView));
        Assert.False(player.MayAct);
    }

    [Fact]
    public void Enter_alone_answers_every_lesson_also_with_tile_confirmation()
    {
        using var game = Pupil.Start(FirstTime);
        // Set before the first lesson, so that moves on the board need their confirmation by key
        // as well.
        GameEngine.Module<ISettingModule>().TileConfirmationSetting = true;
        var pupil = new Pupil(game) { UsesKeys = true, IsInHurry = true };

        pupil.PlayTo(TutorialCompleted);

        FirstHourTests.AssertArrived(pupil);
    }

    [Fact]
    public void Without_training_the_road_leads_from_the_deck_to_the_campaign()
    {
        using var game = Pupil.Start(Training_Battle_2);
        var tutorial = GameEngine.Module<ITutorialModule>();
        var config = game.Platform.Assets.Get<TutorialModuleConfig>("config/TutorialModuleConfig");
        // GetProperty finds public properties only, so SkipTraining has to stay public and keep a
        // setter. The change reaches the tutorial only if that reads this same config object.
        typeof(TutorialModuleConfig).GetProperty(nameof(config.SkipTraining))!.SetValue(config, true);
        var pupil = new Pupil(game);

        // The callback fails the test when it is called, which would mean that no scripted step
        // took over.
        game.Await(tutorial.ResumeTutorial(static _ => Assert.Fail("The scripted steps have to take over.")));

        // The game was started in the second training battle, which is now left out, so the player
        // is put back to the step before the training.
        Assert.Equal(Conclusion_ScriptedTutorial, pupil.Step);
        pupil.PlayTo(TutorialCompleted);
        Assert.DoesNotContain(game.Tracked, static name => name.StartsWith("Tutorial_Training", StringComparison.Ordinal));
    }
}
