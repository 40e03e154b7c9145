/*
 * Watches when the help for learners comes up in a match, how long it stays and what sends it
 * away. InFirstTurn starts a game at a given onboarding step and hands out a driver once the
 * player may act; PassTurn leads from there to the player's next turn. Hint and Suggested read the
 * help off the screen, null meaning that none shows, so the tests move the clock on and ask again.
 * Player and the match's modules can be asked only once a match runs.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.UI.Match.Hud;
using Fennow.Game.Tutorial.Hints;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.Tutorial.Suggestions;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Tutorial;

/// <summary>Hints and suggestions, in whole matches against the bot.</summary>
public sealed class TrainingHelpTests
{
    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static HumanController Player => GamePlayEngine.Module<IPlayerModule>().LocalController;

    [Fact]
    public void A_player_who_only_ends_turns_is_told_of_the_gem_and_reminded_after_four_of_them_of_one_thing_at_a_time()
    {
        using var game = InFirstTurn(ETutorialMainStep.Training_Battle_1, out var match);
        game.RunUntil(() => Hint(game) is not null);
        // Hint takes the first configured hint whose description is on the screen and returns the
        // last but one part of that path, so "a/GuardZone/b" would give GuardZone.
        Assert.Equal("SunMoonFragment", Hint(game));

        // It makes way for the opponent's turn, and does not come again for a blink.
        game.Run(seconds: 3.5);
        Assert.Equal("SunMoonFragment", Hint(game));
        match.EndTurn();
        game.RunUntil(() => Hint(game) is null);
        // Goes through the opponent's turn in the smallest steps, since a hint that flashes for a
        // moment would slip between longer ones.
        for (; !match.MayAct; game.Run())
        {
            Assert.Null(Hint(game));
        }

        while (match.Turn < 4)
        {
            Assert.Null(Hint(game));
            PassTurn(match);
        }

        // An attack or a summons goes before card and move, which are not even asked.
        game.Run(seconds: 0.5);
        // The hint waits for the words about the new turn: there is none at 0.5 seconds and one at
        // 1.5. It still stands at 4.5 and is gone at 5.5.
        Assert.Equal((true, null), (game.Shows("Your turn"), Hint(game)));
        game.Run(seconds: 1);
        var first = Hint(game);
        Assert.Contains(first, (string[])["Attack", "SummonMinions"]);
        Assert.DoesNotContain(game.Tracked, static line => line.Contains("Tutorial_Movement_Hint"));
        game.Run(seconds: 3);
        Assert.Equal(first, Hint(game));
        game.Run(seconds: 1);
        Assert.Null(Hint(game));

        PassTurn(match);
        game.Run(seconds: 1.5);
        var second = Hint(game);
        // Null is listed too, or no hint at all would pass for a different one.
        Assert.DoesNotContain(second, (string?[])[null, first]);

        // It makes way for the opponent's turn, in which there is nothing to do.
        match.EndTurn();
        game.RunUntil(() => Hint(game) is null);
        while (!match.MayAct)
        {
            Assert.NotEqual(second, Hint(game));
            game.Run();
        }

        match.Forfeit();
        game.RunUntil(() => match.ShowsResult);
        Assert.Null(Hint(game));
    }

    [Fact]
    public void A_guard_and_the_change_of_day_are_explained_when_they_happen()
    {
        using var game = InFirstTurn(ETutorialMainStep.Training_Battle_1, out var match);
        while (match.Turn < 4)
        {
            PassTurn(match);
        }

        // Outlasts a reminder of turn 4, so that the wait below does not end at that one.
        game.Run(seconds: 6);
        var grid = match.Module<IGridModule>();
        match.Go(match.Module<IGuardZoneModule>().GetDisplayedGuardZone(match.EnemyHero.OwnerId).First(tile => grid.GetEntitiesOnTile(tile).Count == 0));
        game.RunUntil(() => Hint(game) is not null);
        Assert.Equal("GuardZone", Hint(game));

        var cycle = match.Module<IClockModule>().CurrentCycle;
        while (match.Module<IClockModule>().CurrentCycle == cycle)
        {
            game.RunUntil(() => Hint(game) is null);
            match.EndTurn();
            // Ends at the change of cycle even if the player may not act yet; otherwise the words
            // awaited below could come and go unseen.
            game.RunUntil(() => match.MayAct || match.Module<IClockModule>().CurrentCycle != cycle);
        }

        // Never over the words that announce it.
        game.RunUntil(() => game.Shows("Screens/HudScreen/txtNightFalls"));
        while (game.Shows("Screens/HudScreen/txtNightFalls"))
        {
            Assert.Null(Hint(game));
            game.Run();
        }

        game.Run(seconds: 1);
        Assert.Equal("TimeOfDay", Hint(game));

        // New turns interrupt it, and it stays for the same time in all.
        var (seen, pause) = (1d, 0d);
        // Each pass counts as 1/60 second, so 180 passes with the hint make 3 seconds. Once the
        // player has been able to act for more than 3 seconds on end, the turn is ended, which
        // interrupts the hint.
        for (var turn = match.Turn; match.Turn < turn + 4; game.Run())
        {
            seen += Hint(game) == "TimeOfDay" ? 1 / 60d : 0;
            pause = match.MayAct ? pause + (1 / 60d) : 0;
            if (pause > 3)
            {
                match.EndTurn();
            }
        }

        // Counting began up to a second after the hint came, so the sum may fall short of its full
        // time.
        Assert.InRange(seen, 3, 5);
    }

    /// <summary>
    /// Asks a hint made here and not one of the match's own. It answers with its priority, 1, while
    /// the hero may walk. The move is only registered, not walked, and that is enough to turn the
    /// answer into DoesNotApply.
    /// </summary>
    [Fact]
    public void Who_can_still_walk_is_told_so_until_they_have()
    {
        using var game = InFirstTurn(ETutorialMainStep.Training_Battle_1, out var match);
        var hint = new MovementTutorialHint { Title = "", Description = "", Priority = 1 };
        Assert.Equal(1, hint.OnEventHintEvent(ETutorialHintEvent.WaitingForAction));

        match.Module<IGameActionModule>().RegisterAction(match.Hero.Id, EPlayerActionType.Move);
        Assert.Equal(BaseTutorialHint.DoesNotApply, hint.OnEventHintEvent(ETutorialHintEvent.WaitingForAction));
    }

    [Fact]
    public void A_hint_goes_before_a_hero_falls()
    {
        using var game = InFirstTurn(ETutorialMainStep.Training_Battle_1, out var match);
        while (match.HealthOf(match.EnemyHero) > 60)
        {
            match.Strike();
            match.RunUntilAtRest();
        }

        while (match.Turn < 4)
        {
            PassTurn(match);
        }

        // A hint has to be up before the blow, or its absence afterwards would prove nothing.
        game.RunUntil(() => Hint(game) is not null);
        match.KillEnemyHero();
        game.RunUntil(() => GamePlayEngine.Module<IScriptedSequenceModule>().IsKilling);
        game.Run(seconds: 0.5);
        // IsKilling is asked again to show that the check falls within the sequence and not after
        // it.
        Assert.Equal((true, null), (GamePlayEngine.Module<IScriptedSequenceModule>().IsKilling, Hint(game)));
    }

    [ParallelTheory]
    [InlineData(ETutorialMainStep.Training_Battle_1)]
    [InlineData(ETutorialMainStep.Training_Battle_3)]
    public void Who_hesitates_and_then_clicks_where_hand_and_arrow_point_has_acted_and_may_give_up_in_each_of_their_turns(ETutorialMainStep battle)
    {
        using var game = InFirstTurn(battle, out var match);
        var (actions, arrows) = (0, 0);
        Player.ActionSelected.AddListener(() => actions++);
        while (match.Turn < 6 && !GamePlayEngine.GameIsOver)
        {
            game.Run(seconds: 7);
            // After 7 seconds nothing is suggested yet, and the button to give up can be clicked
            // exactly when the player may act.
            Assert.Equal((null, match.MayAct), (Suggested(game), game.CanClick("forfeitButton")));
            game.Run(seconds: 1.6);
            if (Suggested(game) is null)
            {
                PassTurn(match);
                continue;
            }

            var before = actions;
            // The count goes up whenever an arrow points, while the block is entered for the first
            // one only.
            if (Screens.GetView<ActionSuggestionPromptView>(EScreen.ActionSuggestionPrompt) is { Arrow.Object.IsActive: true } pointing && arrows++ == 0)
            {
                // It would lie over what the player reads.
                game.Do(new PointerMoved(HudFixture.ViewOf(game).Opponent.Portrait.Area.Bounds.Center));
                game.Run(seconds: 0.5);
                Assert.False(pointing.Arrow.Object.IsActive);
            }

            // An action may take two clicks, such as one on a piece and one on its target. The
            // loop stops as soon as an action is selected.
            for (var clicks = 0; clicks < 2 && actions == before; clicks++)
            {
                // Read anew for each click. Suggested gives the hand's place if there is one, else
                // a point 60 below the arrow's position, even while the arrow is hidden.
                game.ClickAt(Suggested(game)!.Value);
                game.Run(seconds: 0.3);
            }

            game.Run(GamePlayEngine.Module<IInputModule>().TimeSelectionTimer);
            Assert.Equal((before + 1, null), (actions, Suggested(game)));
            game.RunUntil(() => match.MayAct || GamePlayEngine.GameIsOver);
        }

        // Without this, a match in which every turn was passed would succeed.
        Assert.True(actions > 4 && arrows > 0, $"{actions} actions, {arrows} arrows");
    }

    [Fact]
    public void A_card_is_suggested_as_well_as_a_hireling()
    {
        using var game = InFirstTurn(ETutorialMainStep.Training_Battle_1, out var match);
        PassTurn(match);

        // One answer names only one type, so the bot is asked 50 times about the same position,
        // with nothing played in between. Other types may turn up as well, but these two must.
        var suggested = Enumerable.Range(0, 50).Select(_ => match.Module<IAiModule>().GetBestBehaviorInfo(match.Id).BehaviourType).ToHashSet();

        Assert.Superset(new HashSet<EBehaviourType> { EBehaviourType.CastSpell, EBehaviourType.Summon }, suggested);
    }

    [Fact]
    public void A_suggestion_goes_when_the_player_does_something_else_and_with_the_match()
    {
        using var game = InFirstTurn(ETutorialMainStep.Training_Battle_1, out var match);
        game.RunUntil(() => Suggested(game) is not null);

        // The hero is in hand already, and is now the player's own choice.
        game.ClickAt(game.Platform.World.MainCamera!.WorldToScreen(match.Module<IGridModule>().IndexToWorld(match.TileOf(match.Hero))).AsVector2());
        game.Run(seconds: 0.5);
        Assert.Equal((EDisplayState.Movement, null), (Player.CurrentSelectionState, Suggested(game)));

        game.Run(seconds: 8.5);
        Assert.NotNull(Suggested(game));
        match.KillEnemyHero();
        game.RunUntil(() => match.ShowsResult);
        Assert.Null(Suggested(game));
    }

    [Fact]
    public void A_hint_does_not_follow_who_leaves_its_match()
    {
        using var game = InFirstTurn(ETutorialMainStep.Training_Battle_1, out var match);
        while (match.Turn < 4)
        {
            PassTurn(match);
        }

        game.RunUntil(() => Hint(game) is not null);
        GameEngine.Module<IAppTransitionModule>().GoToMenu();
        game.RunUntil(() => match.IsInHub);
        Assert.Null(Hint(game));
    }

    [Fact]
    public void After_the_training_there_are_neither_hints_nor_suggestions()
    {
        using var game = InFirstTurn(ETutorialMainStep.TutorialCompleted, out var match);
        while (match.Turn < 4)
        {
            PassTurn(match);
        }

        // Looks at the moments when a learner would have help: 1.5 seconds into turn 4 for the
        // hint, then 9.5 for the suggestion.
        game.Run(seconds: 1.5);
        Assert.Null(Hint(game));
        game.Run(seconds: 8);
        Assert.Null(Suggested(game));
    }

    private static RunningGame InFirstTurn(ETutorialMainStep step, out MatchDriver match)
    {
        var game = RunningGame.InMenu($$$"""{"newUser": {"onboardingStep": {{{(int)step}}}}}""");
        // A lambda may not capture an out parameter, so the wait below uses a local.
        var driver = match = new MatchDriver(game);
        match.ClickBattle();
        // A prompt may come up before the first turn, so either of them ends the wait. Where no
        // prompt stands, OnQuit is not called.
        game.RunUntil(() => driver.MayAct || Screens.IsViewRevealed(EScreen.FTUETutorialPromptView));
        game.Run(seconds: 0.5);
        Screens.GetView<FTUETutorialPromptView>(EScreen.FTUETutorialPromptView)?.OnQuit();
        match.RunUntilMayAct();
        return game;
    }

    private static void PassTurn(MatchDriver match)
    {
        match.EndTurn();
        // A match that ends before the player's next turn would never let them act again, so its
        // end has to stop the wait too.
        match.Game.RunUntil(() => match.MayAct || GamePlayEngine.GameIsOver);
    }

    /// <summary>The kind of the hint that is shown.</summary>
    private static string? Hint(RunningGame game) => game.Platform.Assets.Get<TutorialHintModuleConfig>("config/TutorialHintModuleConfig").TutorialHint
        .FirstOrDefault(hint => game.Shows(hint.Description))?.Description.Split('/')[^2];

    /// <summary>Where a player would click: under the finger, or a little below the arrow's tip.</summary>
    private static Vector2? Suggested(RunningGame game) =>
        game.Platform.Scenes.FindAll<HudOverlayElement>().SingleOrDefault()?.Area.Position.AsVector2()
        ?? Screens.GetView<ActionSuggestionPromptView>(EScreen.ActionSuggestionPrompt)?.Arrow.Area.Position.AsVector2() - new Vector2(0, 60);
}
