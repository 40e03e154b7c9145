/*
 * Puts the bot's choices to the test on small drawn boards: which level it plays at, which
 * behaviour wins, and when the chosen action is carried out. The first tests ask the
 * configuration, an AiSetup or an AiDecision directly, without letting a turn run. The timed ones
 * call PlayFor for one side, let game time pass and read the outcome from the decisions noted by
 * Watch, the commands sent and the board. Watch has to be called before time passes, since it
 * hears only the decisions made after it has subscribed.
 */
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Game.Match.Entities;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;
using static Fennow.Game.Tests.Match.Ai.BotBoard;

namespace Fennow.Game.Tests.Match.Ai;

public sealed class DecisionTests
{
    [Fact]
    public void The_level_follows_the_victory_score_and_the_set_the_training_step()
    {
        using var match = Begin(Lane, "ours b2");
        var config = match.Module<IAiModule>().Config;

        // The limits lie between 0 and 1 and between 10 and 11: a score of 0 is easy, 1 to 10
        // normal, and 11 or more hard, with no upper end.
        Assert.Equal(
            ["HeroEasyAi", "HeroNormalAi", "HeroNormalAi", "HeroHardAi", "HeroHardAi"],
            new[] { 0, 1, 10, 11, int.MaxValue }.Select(score => NameOf(config.GetRandomAiEntity(EUnitType.HERO, score))));
        // Steps outside the range take the nearest set: -1 gives the first one, as 0 does, and 3
        // gives the third, as 2 does.
        Assert.Equal(
            ["HeroTrainingAi", "HeroTrainingAi", "HeroSecondTrainingAi", "HeroThirdTrainingAi", "HeroThirdTrainingAi"],
            new[] { -1, 0, 1, 2, 3 }.Select(step => NameOf(config.GetAiTrainingGame(EUnitType.HERO, step))));
        // A hireling goes by its tier instead of a score, and a tier above the third, such as
        // tier12, stays at hard.
        Assert.Equal(
            ["HirelingEasyAi", "HirelingNormalAi", "HirelingHardAi", "HirelingHardAi"],
            new[] { 1, 2, 3, 12 }.Select(tier => NameOf(config.GetAiEntity(EUnitType.MINION, new TierId($"tier{tier}")))));
        Assert.Equal("HirelingHardAi", NameOf(config.GetRandomAiEntity(EUnitType.MINION, 50)));

        // Looks up the key under which a set is stored. Single throws if no entry or more than one
        // matches, so a set has to be distinct to be named.
        string NameOf(AiEntity set) => config.AiEntities.Single(entry => entry.Value == set).Key;
    }

    [Fact]
    public void A_level_is_drawn_as_often_as_its_weight_says()
    {
        using var game = new TestGame();
        var setup = new AiSetup { HeroAi = "", HirelingAi = "" };
        // No weights have been given at this point, and the level is then EASY.
        Assert.Equal(Difficulty.EASY, setup.GetAiDifficulty(EUnitType.HERO));

        setup = setup with { DifficultyWeights = [new(1, Difficulty.NORMAL), new(0, Difficulty.EASY), new(3, Difficulty.HARD)] };
        // The weights add up to 4, so hard is expected in 3/4 of 400 draws, about 300. The
        // standard deviation is near 9, which leaves the range of 250 to 350 ample room for
        // chance.
        var drawn = Enumerable.Range(0, 400).Select(_ => setup.GetAiDifficulty(EUnitType.HERO)).CountBy(static level => level).ToDictionary();
        // Only NORMAL and HARD turn up, because a weight of 0 is never drawn.
        Assert.Equal(2, drawn.Count);
        Assert.InRange(drawn[Difficulty.HARD], 250, 350);
    }

    /// <summary>
    /// Of equal scores the earlier entry wins, so b:2 comes before c:2. A score of 0 may still win,
    /// but a negative one may not, even when it stands alone. An ignored behaviour is passed over,
    /// an idle one gives way to the next best without an error, and a broken one does the same but
    /// leaves one error.
    /// </summary>
    [Theory]
    [InlineData("a:1 b:2 c:2", "b", 0)]
    [InlineData("a:-1 b:0", "b", 0)]
    [InlineData("a:-1", null, 0)]
    [InlineData("ignored:9 b:1", "b", 0)]
    [InlineData("idle:9 b:1", "b", 0)]
    [InlineData("broken:9 b:1", "b", 1)]
    [InlineData("idle:9 broken:5", null, 1)]
    public void The_best_behaviour_wins_and_one_that_comes_to_nothing_makes_way_at_once(string set, string? winner, int errors)
    {
        using var match = Begin(Lane, "ours b2");
        var behaviours = set.Split(' ').Select(static entry => entry.Split(':'))
            .Select(static entry => new Scripted(entry[0]) { BaseScore = int.Parse(entry[1]), IgnoreForDebug = entry[0] == "ignored" });

        var best = new AiDecision([(new AiUnit(match.Entity("ours"), new AiBlackboard()), new AiEntity { Behaviours = [.. behaviours] })]).Make();

        // Winner and errors are compared together, so a behaviour that fails unnoticed breaks the
        // test even if the right one wins.
        Assert.Equal((winner, errors), ((best?.Behaviour as Scripted)?.Name, match.TakeErrors().Length));
    }

    [Fact]
    public void Any_unit_may_act_next_whatever_its_score_and_asking_sends_nothing()
    {
        using var match = Begin(Lane, "ours g2, beaver a1, theirs h2");
        var ai = match.Module<IAiModule>();

        // With two units able to act, each should come up about 100 times in 200. The standard
        // deviation is about 7, so a range of 25 to either side seldom fails by chance.
        var asked = Enumerable.Range(0, 200).Select(_ => ai.GetBestBehaviorInfo(LocalMatch.First).EntityId).ToList();

        Assert.InRange(asked.Count(id => id == match.Id("beaver")), 75, 125);
        Assert.Equal(AiBehaviorInfo.EndTurn, ai.GetBestBehaviorInfo(LocalMatch.Second));
        Assert.Empty(match.Sent);
    }

    [Fact]
    public void What_a_unit_has_noted_is_forgotten_with_the_turn()
    {
        using var match = Begin(Lane, "ours g2, theirs h2");
        var (ai, hero) = (match.Module<IAiModule>(), match.Id("ours"));

        ai.SetValueInBlackboard(hero, AiBlackboard.SPELL_CAST_DONE_THIS_TURN, 2);
        // A key that was never set counts as absent, and setting one key does not bring another
        // into being.
        Assert.Equal((2, false), (ai.GetValueInBlackboard(hero, AiBlackboard.SPELL_CAST_DONE_THIS_TURN), ai.HasValueInBlackboard(hero, AiBlackboard.MOVE_RANGE_MODIFIER)));

        match.NextTurn();
        Assert.False(ai.HasValueInBlackboard(hero, AiBlackboard.SPELL_CAST_DONE_THIS_TURN));
    }

    /// <summary>
    /// From d2 the hero gets to column b and hurts the enemy on a2 within the turn. From f2 it only
    /// comes as far as column c, so it runs towards the portal and strikes nobody.
    /// </summary>
    [ParallelTheory]
    [InlineData(Difficulty.NORMAL, "d2", true)]
    [InlineData(Difficulty.HARD, "d2", true)]
    [InlineData(Difficulty.NORMAL, "f2", false)]
    [InlineData(Difficulty.HARD, "f2", false)]
    public void A_hero_on_the_portal_is_struck_or_else_run_after(Difficulty level, string from, bool isInReach)
    {
        using var match = Begin(Lane, $"ours {from}, theirs a2");
        var decisions = Watch(match);

        match.Module<IAiModule>().PlayFor(LocalMatch.First, level);
        match.Pass(seconds: 20);

        var attack = level == Difficulty.HARD ? "TakeBestAction" : "AttackEnemy";
        Assert.Equal(isInReach ? [attack, attack, "EndTurn"] : ["ProtectPortal", "EndTurn"], decisions);
        // Only the column letter is compared, which leaves open the row in which the hero ends.
        Assert.Equal((isInReach ? 'b' : 'c', isInReach), (match.TileOf("ours")[0], match.DamageOf("theirs") > 0));
    }

    [Fact]
    public void It_lets_the_board_rest_before_it_strikes_unless_it_has_just_walked()
    {
        // Chance decides who acts next, and so which of the pauses a turn has.
        var turns = Enumerable.Range(0, 5).Select(ActionsOfATurn).ToList();

        // A turn's first action comes after the long pause, whatever it is.
        Assert.All(turns, static turn => Assert.InRange(turn[0].Pause, 0.65, 1.1));
        // Pairs each action with the one before it. The pause counts as long only where a strike
        // follows a strike; after a move, before a move and before the end of the turn it is
        // short.
        var later = turns.SelectMany(static turn => turn.Zip(turn.Skip(1), static (before, next) => (IsLong: before.Strikes && next.Strikes, next.Pause))).ToList();
        // Both kinds have to occur in the five seeded turns, or the check below would pass without
        // having seen one of them.
        Assert.Equal(2, later.DistinctBy(static action => action.IsLong).Count());
        Assert.All(later, static action => Assert.InRange(action.Pause, action.IsLong ? 0.65 : 0.25, action.IsLong ? 1.1 : 0.55));
    }

    [Fact]
    public void What_it_tries_out_during_the_pause_takes_nothing_from_the_matchs_chance()
    {
        using var match = Begin(Lane, "ours b2, theirs e2", cards: "DuzevaLightning");
        match.Game.Platform.Random = new Random(5);

        match.Module<IAiModule>().PlayFor(LocalMatch.First, Difficulty.HARD);
        // Stops at 0.6 seconds, short of the 0.65 that the shortest long pause takes, so the bot
        // has not acted yet.
        match.Pass(seconds: 0.6);

        // A fresh generator with the same seed gives the same next number only if nothing was
        // drawn from the match's own.
        Assert.Equal(new Random(5).Next(), match.Game.Platform.Random.Next());
    }

    [Fact]
    public void A_decision_waits_for_the_connection_and_dies_with_its_turn()
    {
        using var match = Begin(Lane, "ours b2, theirs c2");
        var decisions = Watch(match);
        // Sets a state without Running, which holds the decision back until line and app are ready
        // again.
        GamePlayEngine.UpdateAppState(GamePlayEngine.AppState.HasFocus);

        match.Module<IAiModule>().PlayFor(LocalMatch.First, Difficulty.NORMAL);
        match.Pass(seconds: 5);
        // The turn passes on while the decision still waits, so when Running returns it belongs to
        // a turn that is over.
        match.NextTurn();
        GamePlayEngine.UpdateAppState(GamePlayEngine.AppState.Running);
        match.Pass(seconds: 5);

        Assert.Empty(decisions);
        Assert.DoesNotContain(match.Sent, static command => command is CastSpellCommandDto or MoveCommandDto or EndTurnCommandDto);
        // The bot still plays for the first player without a second PlayFor. By 1.1 seconds, the
        // upper end of the long pause, exactly one decision has been made.
        match.NextTurn().Pass(seconds: 1.1);
        Assert.Equal(["AttackEnemy"], decisions);
    }

    /// <summary>The last one is the end of the turn.</summary>
    private static List<(bool Strikes, double Pause)> ActionsOfATurn(int seed)
    {
        using var match = Begin(Lane, "ours b2, theirs c2, beaver d2");
        match.Game.Platform.Random = new Random(seed);
        var decisions = Watch(match);
        List<(bool Strikes, double Pause)> actions = [];

        match.Module<IAiModule>().PlayFor(LocalMatch.First, Difficulty.NORMAL);
        // Counts rest in steps of 0.05 seconds and starts again at 0 whenever the board is busy.
        // If 14 steps of rest go by and the 15th brings an action, the pause is noted as 0.70.
        for (var pause = 0d; !decisions.Contains("EndTurn"); pause = GamePlayEngine.IsAtRest ? pause + 0.05 : 0)
        {
            match.Pass(seconds: 0.05);
            var isOver = decisions.Contains("EndTurn");
            if (pause > 0 && (!GamePlayEngine.IsAtRest || isOver))
            {
                // The last move or cast sent tells what ended the pause: a cast is a strike, a
                // move is not. The end of the turn sends neither, so it is ruled out first, or it
                // would be taken for the action before it.
                actions.Add((!isOver && match.Sent.FindLast(static sent => sent is MoveCommandDto or CastSpellCommandDto) is CastSpellCommandDto, pause));
            }
        }

        return actions;
    }

    private static List<string> Watch(DrawnMatch match)
    {
        List<string> decisions = [];
        // A decision without a behaviour is the end of the turn. Otherwise the type's name is cut
        // short, so that AttackEnemyAiBehaviour is noted as AttackEnemy.
        match.Module<IAiModule>().Decided += (behaviour, _) => decisions.Add(behaviour?.GetType().Name.Replace("AiBehaviour", "") ?? "EndTurn");
        return decisions;
    }

    /// <summary>The "idle" one comes to nothing when it has won, and the "broken" one fails.</summary>
    private sealed class Scripted(string name) : AiBehaviour
    {
        public string Name => name;

        protected override string Title => name;

        /// <summary>
        /// The exception carries the name, and the decision has to catch it and go on to the next
        /// behaviour.
        /// </summary>
        public override bool EvaluateCanExecuteBehavior(AiUnit unit) => name != "broken" ? true : throw new InvalidOperationException(name);

        public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit) => name == "idle" ? null : new(EBehaviourType.Move, unit.Id, unit.Tile, SpellId.Invalid);
    }
}
