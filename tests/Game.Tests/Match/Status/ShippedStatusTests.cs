/*
 * Checks the shipped statuses by their ids: what they forbid or change, how long they hold, how
 * they combine, what they cast and how they describe themselves. Most tests give a status to one
 * hero of a duel and pass turns, reading restrictions, stats, damage or remaining statuses on the
 * way. Turns alternate and the duel opens with ours, so the number of turns passed decides whose
 * turn is being looked at. The last tests define statuses of their own, for wording and for rules
 * bound to half a day.
 */
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Modifiers;
using Fennow.Game.Match.Status.Effects.Movement;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Status;

/// <summary>The statuses that cards, traps and pick-ups give. Those of abilities and hirelings are tested with their owners.</summary>
public sealed class ShippedStatusTests
{
    [Theory]
    [InlineData("HirelingSleepStatus", "NoMove NoAttack")]
    [InlineData("FreezeStatus", "NoMove")]
    [InlineData("StunStatus", "NoAbilities NoSummonHireling NoMove NoAttack")]
    [InlineData("DizzyStatus", "NoAbilities NoAttack")]
    [InlineData("WindedStatus", "NoAbilities")]
    [InlineData("SilenceStatus", "NoElementalSpell")]
    [InlineData("OffBalanceStatus", "less MoveRange")]
    [InlineData("SlowStatus", "less MoveRange")]
    [InlineData("HeavyLegsStatus", "less MoveRange")]
    [InlineData("BootsStatus", "more MoveRange")]
    [InlineData("WarCryStatus", "more AttackDamage")]
    [InlineData("BackdraftRushStatus", "more MoveRange")]
    [InlineData("DuzevaEyeStatus01", "more SpellDamageMultiplier")]
    [InlineData("DeadlyGuardStatus01", "more GuardRange")]
    [InlineData("StunningGuardStatus01", "more GuardRange")]
    public void A_status_forbids_or_changes_this_for_its_turns(string status, string changes)
    {
        using var match = StatusStories.Duel();
        // Lists the restrictions in the order of the enum's values, then the stats in the order
        // written here. The enemy hero serves as the yardstick: "more" or "less" means ours
        // differs from theirs, which works because the two are equal in these four stats when no
        // status is at work.
        string Changes() => string.Join(' ', [
            .. Enum.GetValues<EStatusRestriction>().Where(restriction => match.Module<IStatusModule>().HasRestriction(match.Id("ours"), restriction)).Select(static restriction => $"{restriction}"),
            .. new[] { EStat.AttackDamage, EStat.MoveRange, EStat.SpellDamageMultiplier, EStat.GuardRange }
                .Where(stat => match.StatOf("ours", stat) != match.StatOf("theirs", stat)).Select(stat => $"{(match.StatOf("ours", stat) > match.StatOf("theirs", stat) ? "more" : "less")} {stat}")]);

        // The turn of giving counts as the first, so Duration - 1 further turns lead to the last
        // one in which the status must still hold. With a duration of 1, no turn is passed here.
        match.Give("ours", status).NextTurn(match.Definitions.Status[new(status)].StatusData.Duration - 1);
        Assert.Equal(changes, Changes());

        match.NextTurn();
        Assert.Equal("", Changes());
    }

    [Theory]
    [InlineData("")]
    [InlineData("LightAttunementStatus")]
    public void A_burn_takes_as_much_at_the_start_of_two_own_turns_however_strong_the_victims_cards_are(string other)
    {
        using var match = StatusStories.Duel().GiveAll("theirs", other).Give("theirs", "BurnStatus");

        // The burn is reckoned as a percentage of 400, not as plain damage.
        var burn = Percentage.Of(match.DamageIn("BurnTick"), 400);
        // Damage is read after each of five turn starts, beginning with the enemy's. It grows at
        // the first and third, which are the victim's own; the fifth is also the victim's and
        // shows that the burn is over. The query passes a turn for each value it yields, so it
        // must be read once, and before the statuses are checked.
        Assert.Equal([burn, burn, 2 * burn, 2 * burn, 2 * burn], Enumerable.Range(0, 5).Select(_ => match.NextTurn().DamageOf("theirs")));
        Assert.Equal(other, match.StatusesOf("theirs"));
    }

    /// <summary>Given in each of our turns. Told is what holds the enemy in each of theirs, or "-".</summary>
    [Theory]
    [InlineData("SlowStatus", "Slow Slow Slow Slow")]
    [InlineData("HeavyLegsStatus", "HeavyLegs HeavyLegs HeavyLegs HeavyLegs")]
    [InlineData("DizzyStatus", "Dizzy Dizzy Dizzy Dizzy")]
    [InlineData("FreezeStatus", "Freeze - Freeze -")]
    [InlineData("SilenceStatus", "Silence - Silence -")]
    [InlineData("StunStatus", "Stun Steady - Stun")]
    public void Some_statuses_are_renewed_and_others_never_hold_anybody_twice_in_a_row(string status, string expected)
    {
        using var match = StatusStories.Duel();

        // One pass is a full round: give in our turn, look in theirs, return to ours. In the stun
        // row the second gift is refused and Steady shows, the third has no effect either, and the
        // fourth holds again. The rounds are played while string.Join reads them.
        var held = Enumerable.Range(0, 4).Select(_ =>
        {
            var statuses = match.Give("theirs", status).NextTurn().StatusesOf("theirs").Replace("Status", "");
            match.NextTurn();
            return statuses.Length == 0 ? "-" : statuses;
        });

        Assert.Equal(expected, string.Join(' ', held));
    }

    [Theory]
    [InlineData("FreezeStatus", "SteadyAgainstFrostStatus")]
    [InlineData("StunStatus", "SteadyStatus")]
    public void A_trap_holds_its_victim_for_the_rest_of_that_turn_and_no_longer(string status, string steady)
    {
        // The turn passed first makes it the enemy's, so the status strikes its victim in the
        // victim's own turn, as a trap does.
        using var match = StatusStories.Duel().NextTurn().Give("theirs", status);

        Assert.Equal(status, match.NextTurn().StatusesOf("theirs"));
        // This is the victim's next own turn. The hold has given way to the steady status, which
        // also turns away a second one given at once.
        Assert.Equal(steady, match.NextTurn().Give("theirs", status).StatusesOf("theirs"));
    }

    [Theory]
    [InlineData("SlowStatus HeavyLegsStatus")]
    [InlineData("HeavyLegsStatus SlowStatus")]
    public void Heavy_legs_outweigh_a_slow(string statuses)
    {
        using var match = StatusStories.Duel().GiveAll("ours", statuses);

        // Only one of the two remains, whichever came first, and the range is 1: their losses do
        // not add up.
        Assert.Equal(("HeavyLegsStatus", 1), (match.StatusesOf("ours"), match.StatOf("ours", EStat.MoveRange)));
    }

    [Fact]
    public void Who_is_slowed_and_off_balance_stands_still()
    {
        // These two do add up, unlike a slow with heavy legs: a slow alone leaves a move range of
        // 1, and being off balance takes the rest.
        using var match = StatusStories.Duel().GiveAll("ours", "SlowStatus OffBalanceStatus");

        Assert.Equal(0, new UnitOrders(match.Entity("ours")).MoveRange);
    }

    /// <summary>
    /// The deadly trick has three stacks, so one intruder leaves x2. The stunning trick has one and
    /// is used up by the same step, which stuns the intruder.
    /// </summary>
    [Theory]
    [InlineData("DeadlyGuardStatus01", "DeadlyGuardHit", "", "DeadlyGuardStatus01 x2")]
    [InlineData("StunningGuardStatus01", "StunningGuardHit", "StunStatus", "")]
    public void A_guard_trick_widens_the_zone_and_pays_a_stack_for_each_intruder(string trick, string hit, string intruder, string left)
    {
        using var match = StatusStories.Duel().Hireling("their gnome", at: "b4").Give("ours", trick);

        match.Move("their gnome", "b4 b3");

        Assert.Equal((match.DamageIn(hit), intruder, left), (match.DamageOf("their gnome"), match.StatusesOf("their gnome"), match.StatusesOf("ours")));
        // a1 lies at a corner of our hero on b2. It belongs to the guard zone just as long as the
        // trick lasts, so the flag must go when the last stack does.
        Assert.Equal(left != "", match.Grid.TileHasFlag(match["a1"], EGridFlag.Guard_Team0));
    }

    [Theory]
    [InlineData("KamikazeStatus01", true, true)]
    [InlineData("LightningLeapStatus", true, true)]
    [InlineData("ClearTerrainStatus", false, false)]
    public void Some_statuses_cast_around_their_owner_as_they_come(string status, bool hurts, bool isTrapLeft)
    {
        // The golem stands next to our hero on b2, the trap two tiles away and the enemy hero far
        // off on f6. That separates what is hurt nearby, what is cleared from the ground and what
        // must stay untouched.
        using var match = StatusStories.Duel().Hireling("their golem", at: "b3", "RukGolem").Piece("their trap", at: "d2", "FireTrap");

        match.Give("ours", status);

        Assert.Equal((hurts, 0, isTrapLeft), (match.DamageOf("their golem") > 0, match.DamageOf("theirs"), match.Has("their trap")));
        Assert.Equal("", match.NextTurn().StatusesOf("ours"));
    }

    [Theory]
    [InlineData("BurnStatus", "BurnDamage%")]
    [InlineData("ShieldStatus01", "ShieldCharge, ShieldPower")]
    [InlineData("ConfusedStatus01", "DamageBack%")]
    [InlineData("DeadlyGuardStatus01", "Damage")]
    [InlineData("AggressiveStanceStatus", "AttackDamage%, DamageReceivedModified%")]
    [InlineData("HitAndRunStatus", "Movement")]
    public void A_status_describes_itself_with_what_it_casts_and_gives(string status, string lines)
    {
        using var match = StatusStories.Duel();

        // The lines are asked for by id, so no unit has to carry the status.
        var infos = match.Module<ISpellModule>().SpellInfoSystem.GetStatusInfos(new StatusDataId(status));

        Assert.Equal(lines, string.Join(", ", infos.Select(static line => $"{line.Type}{(line.IsPercentage ? "%" : "")}")));
        Assert.DoesNotContain(infos, static line => line.Value == 0);
    }

    /// <summary>
    /// A positive multiplier is a factor, so 1.25 is told as 25%, the part above 1. A negative one
    /// is already the change, so -0.3 is told as -30%. A raw value is told as it is, without a
    /// percent sign.
    /// </summary>
    [Theory]
    [InlineData(EStat.AttackDamage, EModifierType.Multiplier, 1.25f, "25%")]
    [InlineData(EStat.AttackDamage, EModifierType.Multiplier, -0.3f, "-30%")]
    [InlineData(EStat.MoveRange, EModifierType.RawValue, 1, "1")]
    public void A_status_tells_by_how_much_it_changes_a_stat(EStat stat, EModifierType type, float value, string told)
    {
        using var match = StatusStories.Duel().Define("Mood", new StatsModifierStatusEffectData
        {
            Stat = stat,
            StatModifier = new() { Type = type, ModifierValue = value, IsNegative = value < 0, Stackable = true },
        });

        var line = Assert.Single(match.Module<ISpellModule>().SpellInfoSystem.GetStatusInfos(new StatusDataId("Mood")));

        Assert.Equal(told, $"{line.Value}{(line.IsPercentage ? "%" : "")}");
    }

    [Fact]
    public void A_restriction_or_a_passage_may_hold_in_one_half_of_the_day_only()
    {
        using var match = StatusStories.Duel().Define(
            "Nocturnal",
            new AddRestrictionStatusEffectData { ClockRestriction = EClockCycle.Day, Restrictions = [EStatusRestriction.NoMove] },
            new ModifyGridBypassFlagsStatusEffectData { CycleCondition = EClockCycle.Night, Flags = EGridFlag.Environment });
        (bool, EGridFlag) Rules(DrawnMatch after) =>
            (after.Module<IStatusModule>().HasRestriction(after.Id("ours"), EStatusRestriction.NoMove), after.Grid.FlagBypass.GetGridBypassFlag(after.Id("ours")));

        Assert.Equal((true, EGridFlag.Empty), Rules(match.Give("ours", "Nocturnal")));
        // The status stays on while night falls, so the restriction has to lift and the passage
        // has to open by the clock alone.
        Assert.Equal((false, EGridFlag.Environment), Rules(match.NextTurnAt(dayStep: 8)));
        // It is still night here, so the passage can close only because the status is gone.
        Assert.Equal((false, EGridFlag.Empty), Rules(match.Take("ours", "Nocturnal")));
    }
}
