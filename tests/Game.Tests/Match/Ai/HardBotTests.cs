/*
 * Sets up one situation per case and checks what the hard level's hero chooses in it. The drawn
 * board, the pieces, the state and what the player holds go into Begin; an AiDecision is then made
 * for the hero alone, and Tell turns its answer into text. Nothing is played out: the cases judge
 * the choice, not its effect. Since chance may sway a decision, each is made many times over and
 * the distinct answers are compared. The last test asks a single behaviour about a single blow
 * instead.
 */
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Game.Match.Entities;
using static Fennow.Game.Tests.Match.Ai.BotBoard;

namespace Fennow.Game.Tests.Match.Ai;

/// <summary>Boards on which a careless bot looks foolish, and what the hard one's hero does there.</summary>
public sealed class HardBotTests
{
    /// <summary>
    /// Each case gives the reason, the board, the pieces, their state, the cards, hirelings and
    /// ability at hand, and the expected choice. Many come in pairs that differ in one detail,
    /// which shows where the bot changes its mind: with 3 mana it keeps SunBolt and ends the turn,
    /// with 4 it casts it on the hireling at d2. Likewise BornReady is kept while the beaver that
    /// has fought stands on a3, out of reach of the enemy, and is cast once it stands on e2. A
    /// change to the scoring should be checked against both halves of such a pair.
    /// </summary>
    [ParallelTheory]
    [InlineData("who burns already is struck rather than that a hireling burns", Lane, "ours b2 Rodezuzu, theirs d2, their beaver d3", "theirs BurnStatus", "", "", "StingOfZIkverel", "BasicAttack d2")]
    [InlineData("a hireling has room also behind an enemy who stands in the way", "L.......R", "ours b1, their beaver c1, theirs f1", "", "", "RukGolem", "", "RukGolem01 d1")]
    [InlineData("a card helps to bring down the hero rather than a hireling", Lane, "ours b2, theirs c2, their beaver d3", "their beaver dying", "SunBolt", "", "", "SunBolt01 c2")]
    [InlineData("a card is kept where only a hireling would suffer", Lane, "ours b2, theirs i2, their beaver d2", "fought, moved, 3 mana", "SunBolt", "", "", "EndTurn")]
    [InlineData("unless the next turn's mana would run over", Lane, "ours b2, theirs i2, their beaver d2", "fought, moved, 4 mana", "SunBolt", "", "", "SunBolt01 d2")]
    [InlineData("a shield is for the hero", Lane, "ours b2, theirs d2, beaver a3", "fought, moved", "Shield", "", "", "Shield01 b2")]
    [InlineData("and waits until somebody can strike", Lane, "ours b2, theirs i2, beaver a3", "fought, moved", "Shield", "", "", "EndTurn")]
    [InlineData("who is steady against frost is hurt by it all the same", Lane, "ours b2 DudiZodar, theirs f2", "night, moved, theirs SteadyAgainstFrostStatus", "", "", "FrostBittersDuzEva", "Ability e2")]
    [InlineData("who is dizzy can still summon", "L.......R", "ours d1, theirs h1, their beaver g1", "moved, DizzyStatus", "", "MadGnome", "", "MadGnome01 f1")]
    [InlineData("a status that answers dusk with another does no harm", Lane, "ours b2 Zora, theirs c2", "", "InTheDarkOfDay", "", "Hook StunResistant", "BasicAttack c2")]
    [InlineData("nothing comes before the last blow", Lane, "ours d2, theirs c2", "theirs dying", "", "MadGnome", "", "BasicAttack c2")]
    [InlineData("the portal is worth more than a fight", Lane, "ours f2, theirs d1", "", "", "", "", "Move i2")]
    [InlineData("who holds the portal stays", Lane, "ours i2, theirs f2", "", "", "", "", "EndTurn")]
    [InlineData("nobody leaves the portal to a hireling that blows and a card would fell", Lane, "ours b3 Zora, theirs b2 Zora, beaver a2, their gnome b1 MadGnome", "fought", "", "", "", "EndTurn")]
    [InlineData("a strong one holds it alone", Lane, "ours b3 Zora, theirs b2 Zora, golem a2 RukGolem", "fought", "", "", "", "Move c2")]
    [InlineData("a shooter steps back from those who strike next to them", Lane, "ours d2 DudiZodar, theirs f2 Zora, their gnome f1 MadGnome", "fought", "", "", "", "Move b3")]
    [InlineData("who would hardly live there does not step up to strike", Lane, "ours b2, theirs f2, their gnome g2 MadGnome", "weak", "", "", "", "Move c3")]
    [InlineData("but fetches a potion", Lane, "ours b2, theirs f2, their gnome g2 MadGnome, potion b3 HealthPotion", "weak", "", "", "", "Move b3")]
    [InlineData("a hireling comes where the enemy hero has to get past it", "L.......R", "ours d1, theirs h1, their beaver g1", "moved", "", "MadGnome", "", "MadGnome01 f1")]
    [InlineData("and before a blow, as it strikes in each later turn", "L.......R", "ours d1, theirs e1, beaver a1", "", "", "MadGnome", "", "MadGnome01 f1")]
    [InlineData("one that strikes from afar keeps as far away", "L.......R", "ours e1, theirs g1", "moved", "", "SniperSkunk", "", "SniperSkunk01 d1")]
    [InlineData("day and night are not changed for the opponent alone", Lane, "ours b2, theirs i2", "fought, moved, weak, last of the day", "InTheDarkOfDay", "", "", "EndTurn")]
    [InlineData("a hireling that can still strike needs no waking", Lane, "ours b2, theirs i2, beaver a3", "fought, moved", "BornReady", "", "", "EndTurn")]
    [InlineData("nor does one that would reach nobody", Lane, "ours b2, theirs i2, beaver a3", "fought, moved, beaver fought", "BornReady", "", "", "EndTurn")]
    [InlineData("who can strike again is woken", Lane, "ours b2, theirs g2, beaver e2", "fought, moved, beaver fought", "BornReady", "", "", "BornReady01 e2")]
    [InlineData("a hireling that bursts as the day ends waits for the enemy hero", Lane, "ours b2, theirs i2, snowman f2 SolsticeSnowman", "fought, moved, last of the day", "AccelerateTime", "", "", "EndTurn")]
    [InlineData("who then has the day end at once", Lane, "ours b2, theirs g2, snowman f2 SolsticeSnowman", "fought, moved, last of the day", "AccelerateTime", "", "", "AccelerateTime01 b2")]
    public void It_does_what_a_thoughtful_player_would(
        string reason, string drawing, string pieces, string state, string cards, string hirelings, string ability, string choices)
    {
        using var match = Begin(drawing, pieces, state, cards, hirelings, ability);
        // Takes the hero's set straight from the configuration, so a changed score in the HARD set
        // shows up in these cases.
        var set = match.Module<IAiModule>().Config.GetAiEntity(EUnitType.HERO, Difficulty.HARD);

        // Thirty decisions are made on the same board, each with a new blackboard, so that nothing
        // noted in one sways the next. No winning behaviour is read as EndTurn. Equal answers are
        // merged and the rest sorted, which keeps the result the same in whatever order chance
        // brings them up.
        var chosen = Enumerable.Range(0, 30)
            .Select(_ => new AiDecision([(new AiUnit(match.Entity("ours"), AiBlackboard.For(set)), set)]).Make()?.Info ?? AiBehaviorInfo.EndTurn)
            .Select(match.Tell).Distinct().Order(StringComparer.Ordinal);

        // Two different answers would be joined by a bar and fail, so a single expected choice
        // means that all thirty agreed. The reason stands on both sides only to be shown when a
        // case fails.
        Assert.Equal((reason, choices), (reason, string.Join(" | ", chosen)));
    }

    [Fact]
    public void A_blow_that_a_shield_takes_whole_uses_the_shield_up()
    {
        using var match = Begin(Lane, "ours a1, theirs e2, doll d2 PlushDoll", "night");
        // Puts the shield on the enemy hero before the doll is asked, so that its blow has
        // something to be taken by.
        match.Give("theirs", "ShieldStatus01");

        // The blow at e2 is still offered, though it ends in a 0: being taken whole by the shield,
        // it earns none of the 40 set for killing the hero.
        Assert.Equal("BasicAttack e2 0", match.Ask(new TakeBestActionAiBehaviour { CanKillHeroScore = 40 }, "doll"));
    }
}
