/*
 * Checks statuses that alter numbers: damage taken, thrown back or healed, stats and spell prices.
 * WithWards builds the duel with the common shields and reflections, and tests add their own
 * statuses where they need others. A test then hits, casts or passes turns, and reads damage,
 * health, stats and remaining stacks from the same match. The age of a status matters to the
 * result, so the order in which statuses are given is part of the input.
 */
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Modifiers;

namespace Fennow.Game.Tests.Match.Status;

public sealed class ModifierStatusTests
{
    /// <summary>
    /// The numbers are damage dealt out, damage back on the attacker, and damage on the target. A
    /// shield spends a stack even on a hit of 0. The halves fit a cut rounded to the even number: 5
    /// loses 2 and leaves 3, 7 loses 4 and leaves 3, 75 loses 38 and leaves 37. With Muddle against
    /// Thorns, 40 goes back and 60 on; Thorns then return 27 and let 48 through.
    /// </summary>
    [Theory]
    [InlineData("", "Shield", 100, 0, 75, "Shield x2")]
    [InlineData("", "Shield", 10, 0, 0, "Shield x2")]
    [InlineData("", "Shield", 0, 0, 0, "Shield x2")]
    [InlineData("", "Half", 5, 0, 3, "Half")]
    [InlineData("", "Half", 7, 0, 3, "Half")]
    [InlineData("", "Immune", 100, 0, 0, "Immune")]
    [InlineData("", "Thorns", 100, 45, 80, "Thorns")]
    [InlineData("Muddle", "", 100, 40, 60, "")]
    [InlineData("", "Backfire", 100, 20, 100, "Backfire, Haste")]
    [InlineData("", "NightThorns", 100, 0, 100, "NightThorns")]

    // The oldest status works first, each on what the others have left.
    [InlineData("", "Shield Half", 100, 0, 37, "Shield x2, Half")]
    [InlineData("", "Half Shield", 100, 0, 25, "Half, Shield x2")]
    [InlineData("", "Shield Thorns", 100, 34, 60, "Shield x2, Thorns")]
    [InlineData("", "Thorns Shield", 100, 45, 55, "Thorns, Shield x2")]

    // The attacker's statuses come before all of the target's.
    [InlineData("Muddle", "Thorns", 100, 40 + 27, 48, "Thorns")]

    // What is thrown back meets shields, but is not thrown back again. A backfire leaves nothing for the next to answer.
    [InlineData("Shield Thorns", "Thorns", 100, 20, 80, "Thorns")]
    [InlineData("", "Backfire Thorns", 100, 20, 100, "Backfire, Thorns, Haste")]
    public void A_hit_goes_through_shields_and_reflections(string attacker, string target, int damage, int taken, int dealt, string left)
    {
        // The target gets its statuses first, yet the attacker's still work first in the Muddle
        // row: age counts only among the statuses of one unit.
        using var match = WithWards()
            .Define("Half", new ModifyDamageReceivedStatusEffectData { Percentage = -50 })
            .Define("Immune", new ModifyDamageReceivedStatusEffectData { Percentage = -150 })
            .Define("NightThorns", new ReflectDamageOnDefenseStatusEffectData { CycleCondition = EClockCycle.Night, PercentageOfDamageReflected = 50 })
            .GiveAll("theirs", target).GiveAll("ours", attacker);

        match.Hit("theirs", damage);

        Assert.Equal((taken, dealt, left), (match.DamageOf("ours"), match.DamageOf("theirs"), match.StatusesOf("theirs")));
    }

    [Fact]
    public void Shields_and_muddles_wear_off_with_their_last_stack()
    {
        using var match = WithWards().Give("theirs", "Shield").Give("ours", "Muddle");

        // Muddle lasts two hits: 20 goes back, 30 goes on, and the shield leaves 5. The third hit
        // meets only the last shield stack and leaves 25, the fourth lands with its full 50.
        match.Hit("theirs", 50).Hit("theirs", 50).Hit("theirs", 50).Hit("theirs", 50);

        Assert.Equal((20 + 20, 5 + 5 + 25 + 50), (match.DamageOf("ours"), match.DamageOf("theirs")));
        Assert.Equal(("", ""), (match.StatusesOf("ours"), match.StatusesOf("theirs")));
    }

    /// <summary>
    /// The full 100 must land in each row. Thorns that merely threw nothing back would still cut it
    /// to 80, so they have to stay out of it altogether.
    /// </summary>
    [Theory]
    [InlineData("Thorns", "trap", "BasicMelee")]
    [InlineData("Thorns", "theirs", "BurnTick")]
    [InlineData("Backfire", "ours", "Amnesia")]
    public void Nothing_is_thrown_back_at_a_trap_or_at_oneself_and_a_backfire_answers_only_attacks(string status, string by, string spell)
    {
        using var match = WithWards().Piece("trap", at: "d4", "FireTrap").Give("theirs", status);

        match.Hit("theirs", 100, by, spell);

        Assert.Equal((0, 100, status), (match.DamageOf("ours"), match.DamageOf("theirs"), match.StatusesOf("theirs")));
    }

    /// <summary>
    /// The hit itself takes nothing, as health stays at 100 even when the healing is cursed. Half
    /// of 20 is 10, and 10 percent of a full health of 400 gives the 40. Blessed adds half to make
    /// 60; Cursed stops at 0 instead of turning the healing into harm.
    /// </summary>
    [Theory]
    [InlineData("", 40)]
    [InlineData("Blessed", 60)]
    [InlineData("Cursed", 0)]
    public void A_hit_that_heals_gives_percent_of_the_full_health_which_statuses_change(string target, int healed)
    {
        using var match = StatusStories.Duel().SetHealth("theirs", 100)
            .Define("Mercy", new ApplyHealingOnAttackStatusEffectData { PercentageOfDamageHealedOnTarget = 50, ConsumeStack = true })
            .Define("Blessed", new ModifyHealingReceivedStatusEffectData { Percentage = 50 })
            .Define("Cursed", new ModifyHealingReceivedStatusEffectData { Percentage = -150 })
            .Give("ours", "Mercy").GiveAll("theirs", target);

        match.Hit("theirs", 20);

        Assert.Equal((100 + healed, ""), (match.HealthOf("theirs"), match.StatusesOf("ours")));
    }

    [Fact]
    public void A_stat_changes_once_for_each_stack_also_across_nightfall()
    {
        using var match = StatusStories.Duel().Define(
            new StatusData { Id = new("Rage"), StatusGroupId = new("Rage"), Stackable = true, StartingStack = 2 },
            new StatsModifierStatusEffectData { Stat = EStat.AttackDamage, StatModifier = new() { ModifierValue = 10, Stackable = true } },
            new ShieldStatusEffectData());
        int Attack(DrawnMatch after) => after.StatOf("ours", EStat.AttackDamage);

        Assert.Equal(60, Attack(match.Give("ours", "Rage")));
        // The attack is 40 without Rage. The first gift brings the two starting stacks, 60, but a
        // second one adds a single stack, 70. The shield effect is there to lose a stack to the
        // hit, back to 60.
        Assert.Equal(70, Attack(match.Give("ours", "Rage")));
        Assert.Equal(60, Attack(match.Hit("ours", 1, by: "theirs")));
        Assert.Equal(60, Attack(match.NextTurnAt(dayStep: 8)));
        Assert.Equal(40, Attack(match.Take("ours", "Rage")));
    }

    // The fireball costs 3.
    [Theory]
    [InlineData(-1, 0, -1, 2)]
    [InlineData(-5, 0, -1, 0)]
    [InlineData(1, 2, 4, 4)]
    [InlineData(-1, 3, -1, 3)]
    [InlineData(-1, 0, 3, 3)]
    public void A_price_changes_within_its_bounds_and_only_the_cast_takes_the_stack(int change, int minCost, int maxCost, int price)
    {
        using var match = StatusStories.Duel()
            .Define("Bargain", new SpellCostModifierEffectData { CostModifier = change, MinCost = minCost, MaxCost = maxCost })
            .Give("ours", "Bargain");
        int PriceFor(string caster) => new SpellCostInfo(match.Id(caster), match.Definitions.Spells[match.Spell("FireBall")]).CostQuantity;

        // Asked twice for ours, so that a price query which used up the stack would show 3 the
        // second time. The enemy's price stays at 3.
        Assert.Equal((price, price, 3), (PriceFor("ours"), PriceFor("ours"), PriceFor("theirs")));
        Assert.Equal("Bargain", match.Attack("ours", "theirs").Cast("FireBall", on: "b2", by: "theirs").StatusesOf("ours"));
        // A cast whose price comes out at the usual 3 leaves the stack alone; one at a changed
        // price spends it.
        Assert.Equal(price == 3 ? "Bargain" : "", match.Cast("FireBall", on: "f6").StatusesOf("ours"));
    }

    /// <summary>A shield takes 25 three times. Thorns throw 45 % back and let 80 % through; the muddled take 40 % and deal 60 %, twice.</summary>
    private static DrawnMatch WithWards() => StatusStories.Duel()
        .Define(new StatusData { Id = new("Shield"), StartingStack = 3 }, new ShieldStatusEffectData { DamageReduction = 25 })
        .Define("Thorns", new ReflectDamageOnDefenseStatusEffectData { PercentageOfDamageDone = 80, PercentageOfDamageReflected = 45 })
        .Define(
            new StatusData { Id = new("Muddle"), StartingStack = 2 },
            new ReflectDamageOnAttackStatusEffectData { PercentageOfDamageDone = 60, PercentageOfDamageReflected = 40, ConsumeStack = true })
        .Define("Haste")
        .Define("Backfire", new BackdraftStatusEffectData { DamageReflectPercentage = 20, StatusToApplyOnFirstMeleeHit = new("Haste") });
}
