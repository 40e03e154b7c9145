using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Match.Spells.Targeting.Modes;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.Tutorial;
using Fennow.Game.Tutorial;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Ai;

public sealed class BotMatchTests
{
    [Fact]
    public void A_new_player_who_only_ends_turns_is_beaten_and_the_result_is_credited()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        var gold = game.Stored.Gold;
        List<PlayerId> winners = [];
        GameOverEvent.Receive.AddListener((winner, _) => winners.Add(winner));

        player.ClickBattle();
        player.RunUntilMayAct();
        while (!GamePlayEngine.GameIsOver)
        {
            Assert.InRange(player.Turn, 0, 60);
            player.EndTurn();
            game.RunUntil(() => GamePlayEngine.GameIsOver || player.MayAct);
        }

        player.RunToHub();
        Assert.Equal([PlayerId.Ai], winners);
        Assert.Equal((1, true), (game.Stored.Matches.Losses, game.Stored.Gold > gold));
    }

    [ParallelTheory]
    [InlineData("""{"newUser": {"onboardingStep": 6}}""", 0, "HeroTrainingAi")]
    [InlineData("""{"newUser": {"onboardingStep": 8}}""", 0, "HeroThirdTrainingAi")]
    [InlineData("{}", 0, "HeroEasyAi")]
    [InlineData("{}", 5, "HeroHardAi")]
    public void The_bot_meets_a_player_with_the_set_for_their_training_or_their_wins_in_a_row(string settings, int winStreak, string set)
    {
        using var game = RunningGame.InMenu(settings);
        game.Give(stored => stored.Matches.WinStreak = winStreak);
        var player = new MatchDriver(game);
        var ai = player.Module<IAiModule>();
        AiBehaviour? first = null;
        ai.Decided += (behaviour, _) => first ??= behaviour;

        GameEngine.Module<IAppTransitionModule>().GoToGame();
        new Pupil(game).PlayUntil(() => player.MayAct);
        player.EndTurn();
        game.RunUntil(() => first is not null);

        Assert.Contains(first, ai.Config.AiEntities[set].Behaviours);
    }

    [Fact]
    public void A_new_players_first_twelve_battles_are_on_four_boards_against_five_heroes_and_never_open_alike()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        var (transitions, tutorial) = (GameEngine.Module<IAppTransitionModule>(), GameEngine.Module<ITutorialModule>());
        List<string> turn = [];
        player.Module<IAiModule>().Decided += (_, action) => turn.Add($"{action}");

        // The three of the training, and then for trophies, as long as the player wins.
        var openings = Enumerable.Range(0, 12).Select(battle =>
        {
            turn.Clear();
            game.Await(tutorial.SkipToStep(battle < 3 ? ETutorialMainStep.Training_Battle_1 + battle : ETutorialMainStep.TutorialCompleted));
            transitions.GoToGame();
            new Pupil(game).PlayUntil(() => player.MayAct);
            if (turn.Count == 0)
            {
                player.EndTurn();
                player.RunUntilMayAct();
            }

            var opening = (Board: player.Module<IMapModule>().MapLayout, Hero: player.EnemyHero.DefinitionId, Turn: string.Join('\n', turn));
            player.KillEnemyHero();
            game.WaitUntil(() => player.Module<IGameResultModule>().EndGameResultReceived, "the result");
            game.RunUntil(() => player.ShowsResult);

            // The hub would begin a lesson after the training.
            game.Await(tutorial.SkipToStep(ETutorialMainStep.TutorialCompleted));
            transitions.GoToMenu();
            game.RunUntil(() => player.IsInHub);
            return opening;
        }).ToList();

        Assert.True(openings.DistinctBy(static opening => opening.Board).Count() >= 4);
        Assert.True(openings.DistinctBy(static opening => opening.Hero).Count() >= 5);
        Assert.All(openings.Skip(3).Zip(openings.Skip(4)), static pair => Assert.NotEqual(pair.First.Hero, pair.Second.Hero));

        // Two heroes may begin with the same step.
        Assert.Equal(openings.Count, openings.DistinctBy(static opening => (opening.Hero, opening.Turn)).Count());
    }

    [Fact]
    public void Bots_play_to_the_end_do_only_what_a_person_could_and_repeat_the_match_of_a_seed()
    {
        using var league = new BotLeague();
        List<AiBehaviorInfo> forbidden = [];
        league.Ai.Decided += (_, action) => forbidden.AddRange(IsOpenToAPerson(action) ? [] : [action]);

        BotMatch[] matches = [.. new[] { 0, 2, 4, 7, 17, 0 }.Select(league.Play)];

        Assert.All(matches, static match => Assert.Null(match.Failure));
        Assert.Empty(forbidden);

        // So few matches scatter; over many it is below 9.
        Assert.InRange(matches.SelectMany(static match => match.TurnSeconds).Average(), 5, 12);
        Assert.Equal(matches[0].Decisions.Select(static decision => decision.Action), matches[^1].Decisions.Select(static decision => decision.Action));
    }

    [Fact]
    public void Over_a_slow_line_no_bot_plays_a_card_again_before_the_room_has_taken_it()
    {
        using var league = new BotLeague();
        league.Game.RoomLink.Delay = TimeSpan.FromSeconds(2);

        Assert.Null(league.Play(seed: 4).Failure);
    }

    [ParallelTheory]
    [InlineData(ETutorialMainStep.Training_Battle_1)]
    [InlineData(ETutorialMainStep.Training_Battle_2)]
    [InlineData(ETutorialMainStep.Training_Battle_3)]
    public void The_easy_bot_wins_eight_of_ten_training_battles_with_a_new_players_deck(ETutorialMainStep battle)
    {
        using var league = new BotLeague();

        BotMatch[] matches = [.. Enumerable.Range(0, 60).Select(seed => league.PlayTraining(battle, seed))];

        Assert.All(matches, static match => Assert.Null(match.Failure));
        Assert.InRange(matches.Count(static match => match.LeftWins), 48, 60);
    }

    private static bool IsOpenToAPerson(AiBehaviorInfo action)
    {
        if (action.BehaviourType == EBehaviourType.EndTurn)
        {
            return true;
        }

        var orders = new UnitOrders(GamePlayEngine.Module<IEntityModule>().GetEntity(action.EntityId));
        switch (action.BehaviourType)
        {
            case EBehaviourType.Move:
                return action.Path[0] == orders.Origin && orders.MoveCandidates.Contains(action.TargetTile);
            case EBehaviourType.BasicAttack:
                return orders.Targets.Any(target =>
                    orders.Attack(target, []) is { Path: null, AttackedTiles: [var tile] } blow && (tile, blow.Spell) == (action.TargetTile, action.SpellToCast));
            default:
                var aiming = BaseTargetingMode.For(new Aim(action.SpellToCast, AiUnit.DefinitionOf(action.SpellToCast), action.EntityId, static _ => { }, static () => { }));
                aiming.Init();
                aiming.Reset();
                return aiming.AcceptsTile(action.TargetTile) && (action.BehaviourType == EBehaviourType.CastSpell || orders.CanCombat);
        }
    }
}
