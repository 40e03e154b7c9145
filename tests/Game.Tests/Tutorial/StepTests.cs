using System.Numerics;
using Fennow.Engine.Assets;
using Fennow.Engine.Input;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Steps;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Tutorial;

/// <summary>What steps do that the road does not show, each in a lesson written here.</summary>
public sealed class StepTests
{
    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    [Fact]
    public void A_text_goes_with_a_new_press_or_with_its_time_and_not_with_a_button_that_is_still_held()
    {
        using var game = RunningGame.InMenu();
        var corner = new Vector2(2, 900);
        var lesson = Play(game, """
            { 'kind': 'DisplayHint', 'description': 'Lessons/move' },
            { 'kind': 'DisplayHint', 'description': 'Lessons/mana', 'disable': true },
            { 'kind': 'DisplayHint', 'description': 'Lessons/card', 'timedDisplay': true, 'displayTime': 3, 'keepUp': true }
            """);
        game.Run(seconds: 5);

        game.Do(new PointerPressed(corner));
        game.Run(seconds: 3);
        Assert.True(game.Shows("Lessons/card") && !lesson.IsOver);
        game.Run(seconds: 1);
        Assert.True(game.Shows("Lessons/card") && lesson.IsOver);

        game.Await(Play(game, "{ 'kind': 'CloseView' }"));
        Assert.False(game.Shows("Lessons/card"));
    }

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
        var raiser = game.Platform.Tasks.Start(tutorial.NotifyTutorialEvent(ETutorialEvent.RankUp));
        game.Run(seconds: 1.5);
        Assert.False(raiser.IsOver);
        game.Run(seconds: 1);
        Assert.True(raiser.IsOver && lesson.IsOver);
    }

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

        game.ClickAt(new Vector2(2, 900));
        game.Click("singleConfirmButton");

        game.Await(lesson);
        Assert.Equal((EScreen.DeckBuildingHeroScreen, false), (Screens.MainView, game.Shows("Screens/NavigationAuxiliary/shop")));
        Assert.Single(game.Log, static entry => entry.Message.Contains("skipping step", StringComparison.Ordinal));
    }

    [Fact]
    public void Steps_put_neutral_pieces_on_the_board()
    {
        using var game = Pupil.Start(ETutorialMainStep.FirstGame);
        var player = new MatchDriver(game);
        new Pupil(game).PlayUntil(() => game.Shows("Lessons/selectHero"));
        var (entities, grid) = (player.Module<IEntityModule>(), player.Module<IGridModule>());
        var before = entities.Entities.Select(static piece => piece.Id).ToList();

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

    /// <param name="steps">Single quotes stand for double ones.</param>
    private static FrameTask Play(RunningGame game, string steps)
    {
        List<Finding> findings = [];
        var lesson = game.Platform.AssetReader.Read<CompositeTutorialStep>($$"""{ "steps": [{{steps.Replace('\'', '"')}}] }""", "lesson", findings);
        Assert.Empty(findings);
        return game.Platform.Tasks.Start(lesson!.Play(isResumingTutorial: false));
    }
}
