/*
 * Runs short lessons, written in the tests as JSON with single quotes, and checks what their steps
 * do to the screens, the board and the log. Play reads such a text into a CompositeTutorialStep
 * and starts it as a frame task. A test that must act midway keeps the task and drives clock and
 * input itself; one whose lesson needs no help awaits it at once. The game has to be started
 * first, since Play and the module lookups work on it.
 */
using System.Numerics;
using Fennow.Engine.Assets;
using Fennow.Engine.Input;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Samples;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.Tutorial.Steps;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.Hud;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Tutorial;

/// <summary>What steps do that the road does not show, each in a lesson written here.</summary>
public sealed class StepTests
{
    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    /// <summary>
    /// The corner is pressed once, and no other input follows. That press has to carry the lesson
    /// to its end, so it also counts for the card, though only once the card's 3 seconds are up:
    /// not after 3 seconds of running, but after 4.
    /// </summary>
    [Fact]
    public void A_text_goes_with_a_press_even_an_old_one_after_its_shortest_time_or_by_itself_after_its_longest()
    {
        using var game = RunningGame.InMenu();
        var corner = new Vector2(2, 900);
        var lesson = Play(game, """
            { 'kind': 'DisplayHint', 'description': 'Lessons/move' },
            { 'kind': 'DisplayHint', 'description': 'Lessons/mana', 'disable': true },
            { 'kind': 'DisplayHint', 'description': 'Lessons/card', 'minDisplayTime': 3, 'keepUp': true }
            """);
        game.Run(seconds: 5);

        game.Do(new PointerPressed(corner));
        game.Run(seconds: 3);
        Assert.True(game.Shows("Lessons/card") && !lesson.IsOver);
        game.Run(seconds: 1);
        Assert.True(game.Shows("Lessons/card") && lesson.IsOver);

        // CloseView clears away the card that keepUp left standing. The new one cannot be skipped,
        // so Await returns only when its 1 second has run out.
        game.Await(Play(game, "{ 'kind': 'CloseView' }, { 'kind': 'DisplayHint', 'description': 'Lessons/card', 'allowSkip': false, 'timedDisplay': true, 'displayTime': 1 }"));
        Assert.False(game.Shows("Lessons/card"));
    }

    /// <summary>
    /// Two RankUp entries need two events. ClanJoined is met by the one raised before the lesson
    /// exists, the first RankUp leaves one to wait for, and the second ends the wait.
    /// </summary>
    [Fact]
    public void A_wait_hears_of_what_has_just_happened_and_a_hold_keeps_the_raiser_until_the_release()
    {
        using var game = Pupil.Start(ETutorialMainStep.Conclusion_ScriptedTutorial);
        var tutorial = GameEngine.Module<ITutorialModule>();
        game.Await(tutorial.NotifyTutorialEvent(ETutorialEvent.ClanJoined));
        var lesson = Play(game, """
            { 'kind': 'WaitForEvent', 'eventTypes': ['ClanJoined', 'RankUp', 'RankUp'], 'waitForReleaseAfterEvent': true },
            { 'kind': 'Waiter', 'timeToWait': 2 },
            { 'kind': 'ReleaseEventWaiter' }
            """);

        game.Await(tutorial.NotifyTutorialEvent(ETutorialEvent.RankUp));
        // Started and not awaited, so that the hold can be seen: at 1.5 seconds the Waiter's 2 are
        // not yet up, at 2.5 they are, and the release has come.
        var raiser = game.Platform.Tasks.Start(tutorial.NotifyTutorialEvent(ETutorialEvent.RankUp));
        game.Run(seconds: 1.5);
        Assert.False(raiser.IsOver);
        // The step reports itself done while its raiser is still held: the lesson goes on, and
        // only the raiser stands still.
        Assert.Equal(
            ["WaitForEventTutorialStep.ReceiveEvent RankUp, still waiting for 1: RankUp", "...done WaitForEventTutorialStep"],
            game.Log.Select(static entry => entry.Message).Where(static line => line.Contains("WaitForEventTutorialStep")).TakeLast(2));
        game.Run(seconds: 1);
        Assert.True(raiser.IsOver && lesson.IsOver);
    }

    /// <summary>
    /// Of the two PressButton steps only one is met with a click, and the log must hold exactly one
    /// line about a skipped step.
    /// </summary>
    [Fact]
    public void In_the_menus_steps_switch_tabs_hide_parts_tell_a_message_and_let_a_press_elsewhere_end_a_spotlight()
    {
        using var game = RunningGame.InMenu();
        var lesson = Play(game, """
            { 'kind': 'PressButton', 'screen': 'MainHubScreen', 'anchorGetMethod': 'SpellReadyToLevelUp' },
            { 'kind': 'PressButton', 'screen': 'MainHubScreen', 'buttonTag': 'MainMenu_Campaign', 'allowOtherInput': true },
            { 'kind': 'ToggleUiAnchor', 'screen': 'NavigationAuxiliary', 'buttonTag': 'MainMenu_Shop', 'isActive': false },
            { 'kind': 'SwitchMainHubTab', 'tabToSwitchTo': 'MainMenu_DeckBuilding' },
            { 'kind': 'UpdateInventory' },
            { 'kind': 'DisplayOneButtonPrompt', 'title': 'Lessons/cardTitle', 'message': 'Lessons/card' }
            """);
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.TutorialButtonFocusModal));

        // Lands away from the spotlit button. With allowOtherInput this press ends the step, and
        // the lesson can move on to the prompt that the next click answers.
        game.ClickAt(new Vector2(2, 900));
        game.Click("singleConfirmButton");

        game.Await(lesson);
        Assert.Equal((EScreen.DeckBuildingHeroScreen, false), (Screens.MainView, game.Shows("Screens/NavigationAuxiliary/shop")));
        Assert.Single(game.Log, static entry => entry.Message.Contains("skipping step", StringComparison.Ordinal));
    }

    /// <summary>
    /// The blocker goes on before the spotlight and off after it, so the click on the ranking has
    /// to get through while it is on. The same click ends the spotlight, as the lesson needs no
    /// further input.
    /// </summary>
    [Fact]
    public void A_spotlight_that_forces_nothing_takes_no_press_from_the_other_buttons()
    {
        using var game = RunningGame.InMenu();
        var lesson = Play(game, """
            { 'kind': 'ToggleBlocker', 'enabled': true },
            { 'kind': 'PressButton', 'screen': 'MainHubScreen', 'buttonTag': 'MainMenu_Campaign', 'allowOtherInput': true },
            { 'kind': 'ToggleBlocker', 'enabled': false }
            """);
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.TutorialButtonFocusModal));

        game.Click("rankingButton");
        game.RunUntil(() => game.Shows("Screens/LeaderboardPrompt/clans"));
        game.Await(lesson);
    }

    [Fact]
    public void Steps_put_neutral_pieces_on_the_board()
    {
        using var game = Pupil.Start(ETutorialMainStep.FirstGame);
        var player = new MatchDriver(game);
        new Pupil(game).PlayUntil(() => game.Shows("Lessons/selectHero"));
        var (entities, grid) = (player.Module<IEntityModule>(), player.Module<IGridModule>());
        // Copied into a list at once: a lazy query would later include the new pieces too and
        // leave nothing to compare.
        var before = entities.Entities.Select(static piece => piece.Id).ToList();

        // A tile is given as a pair or as a plain number, while BlockMyPortal is given none and
        // finds its own. The three pieces land on 17, 50 and 36.
        Play(game, """
            { 'kind': 'SpawnEntityOnBoard', 'entityToSpawn': 'MadGnomeDefinition', 'tile': [5, 1], 'level': 1 },
            { 'kind': 'CreateEntity', 'entityToSpawn': 'HealthPotionDefinition', 'tile': 50, 'spawnVfx': 'FX_TutorialJump' },
            { 'kind': 'BlockMyPortal', 'entityToSpawn': 'RockDefinition' }
            """);
        game.Run(seconds: 5);

        Assert.Equal(
            [(EEntityType.Hireling, 17), (EEntityType.Collectible, 50), (EEntityType.Blocker, 36)],
            entities.Entities.Where(piece => piece.OwnerId == PlayerId.Gaia && !before.Contains(piece.Id)).Select(piece => (piece.Type, grid.GetEntityTile(piece.Id))));
    }

    [Fact]
    public void In_a_match_steps_hide_one_part_have_a_card_held_and_read_and_let_it_go()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.RunUntilMayAct();
        var hud = Screens.GetView<HudScreenView>(EScreen.HudScreen)!;
        var lesson = Play(game, """
            { 'kind': 'HideHudElements', 'elementToHide': 'Hud_Mana' },
            { 'kind': 'MoveCamera', 'target': 'Portal', 'speed': 1, 'zoom': 1 },
            { 'kind': 'Debug', 'debugMessage': 'The card comes next.' },
            {
              'kind': 'PressButton', 'screen': 'HudScreen', 'buttonTag': 'Hud_Card_1', 'pressType': 'LongPress',
              'displayHint': true, 'hintScreen': 'RodezuzuInstructionsPrompt', 'rodezuzuInstruction': 'Deck', 'hintTxt': 'Lessons/card'
            }
            """);
        // Waits for the transition too, so that the card is not read and pressed while the screen
        // still moves.
        game.RunUntil(() => game.Shows("Lessons/card") && !Screens.IsTransitioning());
        Assert.False(hud.ManaCounter.Object.IsActive);

        var card = hud.SpellCards[1].Area.Bounds.Center;
        // Held for 1.2 seconds before the release, because the step asks for a LongPress and not
        // for a click.
        game.Do(new PointerMoved(card), new PointerPressed(card));
        game.Run(seconds: 1.2);
        game.Do(new PointerReleased(card));
        game.Await(lesson);

        Assert.Contains("Tutorial_Tap_And_Hold_Spell", game.Tracked);
        // The tooltip outlasts the release and only the hint is gone, which leaves the card for
        // the next lesson to let go.
        Assert.True(hud.SpellTooltip.Object.IsActive && !game.Shows("Lessons/card"));
        game.Await(Play(game, "{ 'kind': 'DeselectAllSpellCards' }"));
        game.Run(seconds: 0.5);
        Assert.DoesNotContain(hud.SpellCards, static each => each.IsChosen);
    }

    [ParallelTheory]
    [InlineData(EScreen.CampaignMapViewScreen, "CampaignMap", "Campaign_Node_1")]
    [InlineData(EScreen.CampaignStageInfoPrompt, "CampaignMap", "Campaign_Battle")]
    [InlineData(EScreen.ClanSuggestionScreen, "Clans", "Clan_Join")]
    [InlineData(EScreen.ClanMessageBoardScreen, "Clans", "Clan_CardRequest")]
    [InlineData(EScreen.ClanCardRequestPrompt, "Clans", "Clan_CardSelect")]
    public void A_spotlight_finds_its_button_on_the_map_and_among_the_clans_and_can_be_left_for_a_later_step_to_close(EScreen screen, string method, string tag)
    {
        using var game = RunningGame.InMenu();
        game.Await(ManagedScreenSamples.Open(screen));

        // No click follows: leaveVisible ends the step while its spotlight stays up, so Await
        // returns. Doubled braces are literal in this string, single ones hold a value.
        game.Await(Play(game, $"{{ 'kind': 'PressButton', 'screen': '{screen}', 'anchorGetMethod': '{method}', 'buttonTag': '{tag}', 'leaveVisible': true }}"));
        game.Run(seconds: 0.5);

        // That the view exists would not show that a button was found, so the spot must also have
        // a real size and a centre on the screen.
        var spot = Screens.GetView<TutorialButtonFocusModalView>(EScreen.TutorialButtonFocusModal)!.FakeButton.Area.Bounds;
        Assert.True(spot is { Width: > 20, Height: > 20 } && new Rect(Vector2.Zero, game.Platform.Screen.Size).Contains(spot.Center), $"{spot}");
        game.Await(Play(game, "{ 'kind': 'CloseView' }"));
        Assert.False(Screens.IsViewLoaded(EScreen.TutorialButtonFocusModal));
    }

    /// <summary>
    /// The two lookups treat an unknown tag differently. CampaignMap names it in the log and shows
    /// no spotlight; Clans names it and then tries the step's own screen and tag, which finds
    /// Button_Back.
    /// </summary>
    [Fact]
    public void A_tag_that_neither_map_nor_clans_know_is_named_in_the_log_and_the_clans_look_for_it_on_the_screen()
    {
        using var game = RunningGame.InMenu();
        game.ExpectsErrors = true;
        game.Await(ManagedScreenSamples.Open(EScreen.CampaignMapViewScreen));

        game.Await(Play(game, "{ 'kind': 'PressButton', 'screen': 'CampaignMapViewScreen', 'anchorGetMethod': 'CampaignMap', 'buttonTag': 'Clan_Join' }"));
        Assert.False(Screens.IsViewLoaded(EScreen.TutorialButtonFocusModal));
        game.Await(Play(game, "{ 'kind': 'PressButton', 'screen': 'CampaignMapViewScreen', 'anchorGetMethod': 'Clans', 'buttonTag': 'Button_Back', 'leaveVisible': true }"));
        Assert.True(Screens.IsViewLoaded(EScreen.TutorialButtonFocusModal));

        Assert.Equal(
            ["Missing buttonTag case Clan_Join in GetCampaignMapAnchor()!", "Missing buttonTag case Button_Back in GetClansAnchor()!\nAttempting screen and button tag."],
            game.Log.Select(static entry => entry.Message).Where(static message => message.StartsWith("Missing buttonTag", StringComparison.Ordinal)));
    }

    /// <param name="steps">Single quotes stand for double ones.</param>
    private static FrameTask Play(RunningGame game, string steps)
    {
        // Anything the reader notes about the text fails the test here, before the lesson starts.
        List<Finding> findings = [];
        // { 'kind': 'CloseView' } becomes { "steps": [{ "kind": "CloseView" }] }. Every single
        // quote is replaced, so an apostrophe inside a text would break the JSON.
        var lesson = game.Platform.AssetReader.Read<CompositeTutorialStep>($$"""{ "steps": [{{steps.Replace('\'', '"')}}] }""", "lesson", findings);
        Assert.Empty(findings);
        return game.Platform.Tasks.Start(lesson!.Play(isResumingTutorial: false));
    }
}
