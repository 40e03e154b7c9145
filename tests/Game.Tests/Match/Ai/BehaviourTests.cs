/*
 * Checks the bot's behaviours one at a time on small boards drawn as text. Begin sets up a match
 * from a drawing, the pieces on it and words for their state; Ask gives the choice of one
 * behaviour as text, made of the action, its tile and its score. AskOften is for behaviours that
 * draw by chance: its text lists the different answers with a bar between them, and an empty place
 * in front of the bar is a refusal. A blackboard that is passed in carries what the bot remembers
 * within a turn.
 */
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Protocol.Match;
using static Fennow.Game.Tests.Match.Ai.BotBoard;

namespace Fennow.Game.Tests.Match.Ai;

/// <summary>Each case: a board, and what one behaviour makes of it, with its score. Empty is a refusal.</summary>
public sealed class BehaviourTests
{
    /// <summary>
    /// Both kinds of unit as targets, for tests in which the preference for one of them does not
    /// matter.
    /// </summary>
    private static readonly IReadOnlyList<EEntityType> units = [EEntityType.Hero, EEntityType.Hireling];

    /// <summary>
    /// From b1 the hero gets to e1, three tiles on, and can strike at f1; an enemy on g1 would take
    /// a fourth step and is refused. A dying enemy raises the score to 10, for the blow and for the
    /// move alike. Freezing stops only the move, while a stun stops the blow as well. DudiZodar
    /// strikes from b1 as far as e1, unless the wall on c1 stands between.
    /// </summary>
    [ParallelTheory]
    [InlineData(Lane, "ours b2, theirs c2", "", "BasicAttack c2 6")]
    [InlineData(Lane, "ours b2, theirs c2", "theirs dying", "BasicAttack c2 10")]
    [InlineData(Lane, "ours b2, theirs c2", "FreezeStatus", "BasicAttack c2 6")]
    [InlineData(Lane, "ours b2, theirs c2", "StunStatus", "")]
    [InlineData(Lane, "ours b2, theirs c2", "fought", "")]
    [InlineData("L.......R", "ours b1, theirs f1", "", "Move e1 4")]
    [InlineData("L.......R", "ours b1, theirs f1", "theirs dying", "Move e1 10")]
    [InlineData("L.......R", "ours b1, theirs f1", "FreezeStatus", "")]
    [InlineData("L.......R", "ours b1, theirs f1", "moved", "")]
    [InlineData("L.......R", "ours b1, theirs g1", "", "")]
    [InlineData("L.......R", "ours b1 DudiZodar, theirs e1", "", "BasicAttack e1 6")]
    [InlineData("L.#.....R", "ours b1 DudiZodar, theirs e1", "", "")]
    [InlineData(Cell, "ours a1, theirs c1", "", "")]
    public void The_attack_strikes_or_moves_to_strike(string drawing, string pieces, string state, string choice)
    {
        using var match = Begin(drawing, pieces, state);

        Assert.Equal(choice, match.Ask(new AttackEnemyAiBehaviour { BaseScore = 6, FocusOn = units }));
    }

    /// <summary>
    /// The beaver goes first even if the hero beside the unit is dying, and even if it takes a move
    /// to f1 to get at it. With no hireling on the board the hero becomes the target, but only if
    /// CanKillHero allows it.
    /// </summary>
    [ParallelTheory]
    [InlineData("ours c1, theirs b1, their beaver d1", "theirs dying", true, "BasicAttack d1 6")]
    [InlineData("ours c1, theirs b1, their beaver g1", "", true, "Move f1 4")]
    [InlineData("ours c1, theirs b1", "", true, "BasicAttack b1 6")]
    [InlineData("ours c1, theirs b1", "moved", true, "BasicAttack b1 6")]
    [InlineData("ours c1, theirs b1", "moved", false, "")]
    [InlineData("ours c1, theirs b1", "theirs dying", false, "")]
    [InlineData("ours b1, theirs f1", "", true, "Move e1 4")]
    public void An_attack_that_prefers_hirelings_takes_the_hero_only_when_there_is_none(string pieces, string state, bool canKillHero, string choice)
    {
        using var match = Begin("L.......R", pieces, state);

        Assert.Equal(choice, match.Ask(new AttackEnemyAiBehaviour { BaseScore = 6, FocusOn = [EEntityType.Hireling], CanKillHero = canKillHero }));
    }

    /// <summary>
    /// The chance counts only where killing the hero is allowed at all: false with 100 still gives
    /// a refusal. At 50 both answers have to turn up.
    /// </summary>
    [Theory]
    [InlineData(false, 100, "")]
    [InlineData(true, 50, " | BasicAttack c2 10")]
    [InlineData(true, 100, "BasicAttack c2 10")]
    public void A_mild_bot_spares_the_hero(bool canKillHero, int chance, string choices)
    {
        using var match = Begin(Lane, "ours b2, theirs c2", "theirs dying");

        Assert.Equal(choices, match.AskOften(new AttackEnemyAiBehaviour { FocusOn = units, CanKillHero = canKillHero, KillHeroChance = chance }));
    }

    /// <summary>
    /// The tile from which e1 can be struck is d1. In the first drawing d1 is the portal itself, in
    /// the second the portal on c1 lies on the only way there.
    /// </summary>
    [Theory]
    [InlineData("L..R..", "ours b1, theirs e1")]
    [InlineData("L.R...", "ours b1, theirs e1")]
    public void Who_must_keep_off_the_enemys_portal_neither_ends_there_nor_crosses_it(string drawing, string pieces)
    {
        using var match = Begin(drawing, pieces);

        // Shows that the move is possible, so that the refusals below can only come from the ban
        // on the portal.
        Assert.Equal("Move d1 4", match.Ask(new AttackEnemyAiBehaviour { FocusOn = units }));
        Assert.Equal("", match.Ask(new AttackEnemyAiBehaviour { FocusOn = units, CanGoOnEnemyPortal = false }));
        Assert.Equal("", match.Ask(new MoveTowardsEnemyTargetAiBehaviour { TowardTarget = TowardTarget.Hero, CanGoOnEnemyPortal = false }));
    }

    [Fact]
    public void The_attacks_shortfall_is_drawn_once_for_a_turn()
    {
        using var match = Begin("L.......R", "ours b1, theirs f1");
        // The shortfall is 0 or 1. With 0 the hero gets to e1 and can strike next; with 1 it would
        // stop on d1, too far from f1, and refuses.
        var attack = new AttackEnemyAiBehaviour { FocusOn = units, DistanceLimitation = new() { UseDistanceLimitation = true, Max = 1 } };
        var blackboard = new AiBlackboard();

        Assert.Equal(" | Move e1 4", match.AskOften(attack));
        // The shared blackboard keeps the first draw, so 30 questions give one answer, whichever
        // it is. Without it, as in the line above, both turn up.
        Assert.Single(Enumerable.Range(0, 30).Select(_ => match.Ask(attack, blackboard: blackboard)).Distinct());
    }

    /// <summary>
    /// Healing depends on the wound: a hurt hero heals before it attacks, a scratched one only if
    /// SunBolt is not at hand, and an unhurt one not at all. Missing mana, a locked card and
    /// silence each prevent the cast. Of the two last bolts, one is chosen by day and the other by
    /// night. Two answers in one text are equally good, and chance decides.
    /// </summary>
    [ParallelTheory]
    [InlineData("SunBolt DragonFangTrap HealingTouch", "d2", "", "SunBolt01 d2 5")]
    [InlineData("SunBolt HealingTouch", "d2", "hurt", "HealingTouch01 b2 5")]
    [InlineData("SunBolt HealingTouch", "d2", "scratched", "SunBolt01 d2 5")]
    [InlineData("SunBolt Shield", "d2", "", "Shield01 b2 5 | SunBolt01 d2 5")]
    [InlineData("HealingTouch", "d2", "", "")]
    [InlineData("HealingTouch", "d2", "scratched", "HealingTouch01 b2 5")]
    [InlineData("HealingTouch", "d2", "scratched, 4 mana", "")]
    [InlineData("HealingTouch DragonFangTrap", "h2", "moved", "DragonFangTrap01 e2 5")]
    [InlineData("SunBolt", "h2", "", "")]
    [InlineData("SunBolt", "d2", "0 mana", "")]
    [InlineData("SunBolt", "d2", "locked", "")]
    [InlineData("SunBolt", "d2", "SilenceStatus", "")]
    [InlineData("VovAvoVunBolt VivarIradSunBolt", "d2", "", "VovAvoVunBolt01 d2 5")]
    [InlineData("VovAvoVunBolt VivarIradSunBolt", "d2", "night", "VivarIradSunBolt01 d2 5")]
    [InlineData("DuzevaShove", "d2", "", "")]
    public void The_hero_casts_what_it_may_and_heals_when_it_is_hurt(string cards, string enemy, string state, string choices)
    {
        using var match = Begin(Lane, $"ours b2, theirs {enemy}", state, cards);

        Assert.Equal(choices, match.AskOften(new CastSpellAiBehaviour { BaseScore = 5, FocusOn = units }));
    }

    /// <summary>
    /// SunBolt prefers the hero on d2 to the beaver, even to a dying one, and takes the beaver only
    /// when the hero is out of reach on i2. With FireBall also in hand and 4 mana, it is not spent
    /// on the beaver. BaseScore is not set here, and the expected score is 0.
    /// </summary>
    [ParallelTheory]
    [InlineData("SunBolt", "theirs d2, their beaver c2", "", "SunBolt01 d2 0")]
    [InlineData("SunBolt", "theirs d2, their beaver c2", "their beaver dying", "SunBolt01 d2 0")]
    [InlineData("SunBolt", "theirs d2, their beaver c2", "their beaver dying, theirs dying", "SunBolt01 d2 0")]
    [InlineData("SunBolt FireBall", "theirs i2, their beaver c2", "4 mana", "")]
    [InlineData("SunBolt", "theirs i2, their beaver c2", "", "SunBolt01 c2 0")]
    [InlineData("ChainLightning", "theirs i2, their beaver c2", "their beaver ShadowStatus, their beaver ShieldStatus15", "")]
    [InlineData("FireBall", "theirs d2, their beaver c2", "", "FireBall01 d2 0")]
    [InlineData("ClearTerrain InTheDarkOfDay", "theirs d2", "", "InTheDarkOfDay01 b2 0")]
    [InlineData("ClearTerrain SunBolt", "theirs d2", "hurt", "ClearTerrain01 b2 0 | SunBolt01 d2 0")]
    public void A_card_goes_where_it_does_most_and_is_kept_where_it_would_do_little(string cards, string enemies, string state, string choices)
    {
        using var match = Begin(Lane, $"ours b2, {enemies}", state, cards);

        Assert.Equal(choices, match.AskOften(new CastSpellAiBehaviour { FocusOn = units }));
    }

    /// <summary>
    /// Unhurt, the hero and the beaver are equally good targets and chance decides; a scratch is
    /// enough to leave only the hero.
    /// </summary>
    [Theory]
    [InlineData("", "Shield01 a1 0 | Shield01 b2 0")]
    [InlineData("scratched", "Shield01 b2 0")]
    public void A_shield_goes_to_the_hero_when_it_is_hurt(string state, string choices)
    {
        using var match = Begin(Lane, "ours b2, theirs i2, beaver a1", state, cards: "Shield");

        Assert.Equal(choices, match.AskOften(new CastSpellAiBehaviour { FocusOn = units }));
    }

    /// <summary>
    /// The wall on c1 cuts the only row in two, so a trap on a1 can catch nobody.
    /// </summary>
    [Theory]
    [InlineData(1, "DragonFangTrap01 a1 0")]
    [InlineData(2, "")]
    public void A_card_that_reaches_nobody_is_cast_too_until_the_turns_limit(int castSoFar, string choice)
    {
        using var match = Begin("L.#...R", "ours b1, theirs g1", cards: "DragonFangTrap");
        // A chance of 100 takes the luck out, which leaves the limit: with one cast so far the
        // second is allowed, with two it is refused.
        var cast = new CastSpellAiBehaviour { FocusOn = units, CastLimitation = new() { UseCastLimitation = true, Max = 2, CastChance = 100 } };

        Assert.Equal(choice, match.Ask(cast, blackboard: new AiBlackboard { SpellCastDoneThisTurn = castSoFar }));
    }

    /// <summary>
    /// Against an enemy far off on h2, the trap waits until the hero has moved, and then lies on e2
    /// between them. With an enemy already beside the hero it is laid before the move, next to the
    /// beaver. SunBolt goes before a trap if it reaches the enemy, and SunPopFireTrap is kept back
    /// on the last step of the day.
    /// </summary>
    [ParallelTheory]
    [InlineData("DragonFangTrap", "theirs h2", "", "")]
    [InlineData("DragonFangTrap", "theirs h2", "moved", "DragonFangTrap01 e2 0")]
    [InlineData("DragonFangTrap", "theirs c2, their beaver b5", "", "DragonFangTrap01 b4 0")]
    [InlineData("DragonFangTrap SunBolt", "theirs e2", "moved", "SunBolt01 e2 0")]
    [InlineData("SunPopFireTrap", "theirs e2", "moved", "SunPopFireTrap01 d2 0")]
    [InlineData("SunPopFireTrap", "theirs e2", "moved, last of the day", "")]
    public void A_trap_is_laid_after_the_heros_move_where_an_enemy_will_step_next(string cards, string enemies, string state, string choices)
    {
        // Two more open rows are added to the lane, which gives the beaver on b5 its place.
        using var match = Begin(Lane + "/........./.........", $"ours b2 Veredaro, {enemies}", state, cards);

        Assert.Equal(choices, match.AskOften(new CastSpellAiBehaviour { FocusOn = units }));
    }

    /// <summary>
    /// The first three cases differ only in the chance: 100 gives the ability, 50 both answers, 0 a
    /// refusal. WingedStrike reaches two tiles, from b2 to d2 but not to e2. PawsOfFury is aimed at
    /// the hero's own tile, and is used at night with two enemies beside it, but not with one.
    /// </summary>
    [ParallelTheory]
    [InlineData("WingedStrike", "d2", "", 100, "Ability d2 0")]
    [InlineData("WingedStrike", "d2", "", 50, " | Ability d2 0")]
    [InlineData("WingedStrike", "d2", "", 0, "")]
    [InlineData("WingedStrike", "e2", "", 100, "")]
    [InlineData("WingedStrike", "d2", "StunStatus", 100, "")]
    [InlineData("WingedStrike", "d2", "fought", 100, "")]
    [InlineData("PawsOfFury", "c2", "", 100, "")]
    [InlineData("PawsOfFury", "c2", "night", 100, "")]
    [InlineData("PawsOfFury", "c2, their gnome c1 MadGnome", "night", 100, "Ability b2 0")]
    [InlineData("FearTheHammer", "c2", "", 100, "Ability c2 0")]
    public void The_ability_is_used_by_chance_where_it_does_more_than_a_blow(string ability, string enemy, string state, int chance, string choices)
    {
        using var match = Begin(Lane, $"ours b2, theirs {enemy}", state, ability: ability);

        Assert.Equal(choices, match.AskOften(new CastAbilityAiBehaviour { ChanceToUse = chance }));
    }

    /// <summary>
    /// The hero walks three tiles, from b2 to e2, and each tile of shortfall takes one off. A
    /// shortfall of 5 still leaves one step, to c2. The beaver turns to the enemy's hero instead
    /// and goes from e1 to c1. The bee gets past the wall on b1, which would stop a walker.
    /// </summary>
    [ParallelTheory]
    [InlineData(Lane, "ours b2, theirs h1", "ours", "", 0, "Move e2 0")]
    [InlineData(Lane, "ours b2, theirs h1", "ours", "", 1, "Move d2 0")]
    [InlineData(Lane, "ours b2, theirs h1", "ours", "", 5, "Move c2 0")]
    [InlineData(Lane, "ours b2, theirs h1", "ours", "FreezeStatus", 0, "")]
    [InlineData(Lane, "ours b2, theirs h1", "ours", "moved", 0, "")]
    [InlineData(Lane, "ours i2, theirs a1", "ours", "", 0, "")]
    [InlineData(Cell, "ours a1, theirs h1", "ours", "", 0, "")]
    [InlineData(Lane, "beaver e1, theirs a1", "beaver", "", 0, "Move c1 0")]
    [InlineData("L#......R", "bee a1 SherpaBee, theirs h1", "bee", "", 2, "Move d1 0")]
    public void In_the_rush_a_hero_heads_for_the_portal_and_a_hireling_for_the_hero(
        string drawing, string pieces, string unit, string state, int tilesLess, string choice)
    {
        using var match = Begin(drawing, pieces, state);
        // The same lower and upper bound make the drawn shortfall certain.
        var limit = new DistanceLimitation { UseDistanceLimitation = true, Min = tilesLess, Max = tilesLess };

        Assert.Equal(choice, match.Ask(new MoveTowardsEnemyPortalAiBehaviour { DistanceLimitation = limit }, unit));
    }

    /// <summary>
    /// A unit stops beside its target, so one that already stands next to it has nothing to do.
    /// Without an enemy hireling on the board, that target falls back on the hero: both cases end
    /// on b1.
    /// </summary>
    [ParallelTheory]
    [InlineData("ours e1, theirs a1, their beaver h1", TowardTarget.Hero, "", "Move b1 0")]
    [InlineData("ours e1, theirs a1, their beaver h1", TowardTarget.Hireling, "", "Move g1 0")]
    [InlineData("ours e1, theirs a1", TowardTarget.Hireling, "", "Move b1 0")]
    [InlineData("ours e1, theirs a1", TowardTarget.Portal, "", "Move h1 0")]
    [InlineData("ours e1, theirs a1", TowardTarget.Hero, "StunStatus", "")]
    [InlineData("ours b1, theirs a1", TowardTarget.Hero, "", "")]
    public void A_unit_moves_towards_its_target(string pieces, TowardTarget target, string state, string choice)
    {
        using var match = Begin("L.......R", pieces, state);

        Assert.Equal(choice, match.Ask(new MoveTowardsEnemyTargetAiBehaviour { TowardTarget = target }));
    }

    /// <summary>
    /// An aggressive bot summons ahead of its hero, on f2 between d2 and h2; a cautious one behind
    /// it, on b2, or on the portal a2 if it may block that. An enemy beaver raises the score from 7
    /// to 12. A hireling already on the board is not summoned again, so PlushDoll follows MadGnome,
    /// and nothing follows both. With one turn to wait, the first turn is too early.
    /// </summary>
    [ParallelTheory]
    [InlineData("ours d2, theirs h2", "", true, false, 0, "MadGnome01 f2 7")]
    [InlineData("ours d2, theirs h2, their beaver h1", "", true, false, 0, "MadGnome01 f2 12")]
    [InlineData("ours d2, theirs h2, gnome a1 MadGnome", "", true, false, 0, "PlushDoll01 f2 7")]
    [InlineData("ours d2, theirs h2, gnome a1 MadGnome, doll b1 PlushDoll", "", true, false, 0, "")]
    [InlineData("ours c2, theirs h2", "", false, false, 0, "MadGnome01 b2 7")]
    [InlineData("ours c2, theirs h2", "", false, true, 0, "MadGnome01 a2 7 | PlushDoll01 a2 7")]
    [InlineData("ours d2, theirs h2", "", true, false, 1, "")]
    [InlineData("ours d2, theirs h2", "StunStatus", true, false, 0, "")]
    [InlineData("ours d2, theirs h2", "fought", true, false, 0, "")]
    public void A_hireling_is_summoned_on_the_heros_way(string pieces, string state, bool isAggressive, bool canBlockPortal, int firstTurn, string choices)
    {
        using var match = Begin(Lane, pieces, state, hirelings: "MadGnome PlushDoll");
        var summon = new SummonHirelingAiBehaviour { BaseScore = 7, Agressive = isAggressive, CanBlockPortal = canBlockPortal, TurnToWaitBeforeSummoning = firstTurn };

        Assert.Equal(choices, match.AskOften(summon));
    }

    /// <summary>
    /// The bot's own portal is a2. An enemy far off on h2 is no danger yet, and a beaver standing
    /// on the portal is protection enough. A hireling is preferred to a trap. Without one, the hero
    /// goes to a2 itself, and the trap comes only when it has already moved. While the hero has not
    /// moved and can attack, nothing is done here, which leaves the turn to the attack.
    /// </summary>
    [ParallelTheory]
    [InlineData("ours d1, theirs h2", "MadGnome", "", "", false, "")]
    [InlineData("ours b1, theirs e2", "MadGnome", "", "", false, "")]
    [InlineData("ours a2, theirs e2", "MadGnome", "", "", false, "MadGnome01 c2 30")]
    [InlineData("ours d1, theirs c2", "MadGnome", "DragonFangTrap", "", true, "")]
    [InlineData("ours d1, theirs c2", "MadGnome", "DragonFangTrap", "moved", true, "MadGnome01 b2 30")]
    [InlineData("ours d1, theirs c2", "", "DragonFangTrap", "", false, "Move a2 30")]
    [InlineData("ours d1, theirs c2", "", "DragonFangTrap", "moved", false, "DragonFangTrap01 b2 30")]
    [InlineData("ours d1, theirs c2", "", "DragonFangTrap", "", true, "")]
    [InlineData("ours d1, theirs c2", "MadGnome", "", "StunStatus", false, "")]
    [InlineData("ours b1, theirs b2", "MadGnome", "", "moved", false, "MadGnome01 b3 30")]
    [InlineData("ours d1, theirs c2, beaver a2", "MadGnome", "DragonFangTrap", "", false, "")]
    public void The_portal_is_protected_when_the_enemy_would_win_the_race(string pieces, string hirelings, string cards, string state, bool canAttack, string choice)
    {
        using var match = Begin(Lane, pieces, state, cards, hirelings);

        // CanAttackHero is handed over on the blackboard, as this behaviour is asked alone here
        // and no other has filled it in.
        Assert.Equal(choice, match.Ask(new ProtectPortalAiBehaviour { CanUseTrap = true }, blackboard: new AiBlackboard { CanAttackHero = canAttack }));
    }

    /// <summary>
    /// The enemy has to stand on a2; one tile beside it, on b2, there is nothing to clear. Hook
    /// works from d2 but not from b2, and HeadButt from a1 but not from b2, so the place of the
    /// hero decides as much as the ability. A dying enemy is left to other behaviours. In the last
    /// case HeadButt cannot reach from d2, and the card does the work at night.
    /// </summary>
    [ParallelTheory]
    [InlineData("ours d2 Zora, theirs a2", "Hook", "", "", "Ability a2 35")]
    [InlineData("ours d2 Zora, theirs b2", "Hook", "", "", "")]
    [InlineData("ours d2 Zora, theirs a2", "Hook", "", "fought", "")]
    [InlineData("ours d2 Zora, theirs a2", "Hook", "", "theirs dying", "")]
    [InlineData("ours b2 Zora, theirs a2", "Hook", "", "", "")]
    [InlineData("ours a1 Zora, theirs a2", "HeadButt", "", "", "Ability a2 35")]
    [InlineData("ours b2 Zora, theirs a2", "HeadButt", "", "", "")]
    [InlineData("ours d2 Zora, theirs a2", "HeadButt", "PullOfTheNewMoon", "night", "PullOfTheNewMoon01 a2 35")]
    public void Whoever_is_about_to_win_on_the_portal_is_pushed_or_pulled_off_it(string pieces, string ability, string cards, string state, string choice)
    {
        using var match = Begin(Lane, pieces, state, cards, ability: ability);

        Assert.Equal(choice, match.Ask(new ClearPortalAiBehaviour { BaseScore = 35 }));
    }

    /// <summary>
    /// The hero's own tile takes no turn. Veredaro needs three turns for the five tiles from b2 to
    /// g2, as 2 + 2 + 1. For a tile that cannot be reached the count is 1 and not a failure, so the
    /// number alone does not tell that a way exists.
    /// </summary>
    [Theory]
    [InlineData(Lane, "ours b2, theirs h1", "b2", 0)]
    [InlineData(Lane, "ours b2 Veredaro, theirs h1", "g2", 3)]
    [InlineData(Cell, "ours a1, theirs h1", "i3", 1)]
    public void Turns_are_counted_to_a_tile_and_also_to_one_out_of_reach(string drawing, string pieces, string tile, int turns)
    {
        using var match = Begin(drawing, pieces);

        Assert.Equal(turns, new AiUnit(match.Entity("ours"), new AiBlackboard()).Orders.GetTurnCountToReachTile(match[tile]));
    }
}
