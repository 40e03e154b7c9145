/*
 * Plays each shipped hireling in a small duel and compares its reach, damage, healing and statuses
 * with what is expected of it. The tests place the hireling where neighbours and distant units
 * tell its effect apart, then attack, move or pass turns. Damage adds up over a match, so a second
 * blow is measured by subtracting what was there before. Day and night come from NextTurnAt, which
 * starts the next turn at a given step of the day.
 */
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Tests.Match.Spells.Abilities;

namespace Fennow.Game.Tests.Match.Status;

/// <summary>Every hireling does what its card says.</summary>
public sealed class ShippedHirelingTests
{
    /// <summary>
    /// Steps of the day for NextTurnAt. Night is the step at which dusk falls, so going there also
    /// sets off what happens at nightfall.
    /// </summary>
    private const int Day = 0, Night = 8;

    [Theory]
    [InlineData("MadGnome", 1, "night", "")]
    [InlineData("PlushDoll", 1, "day", "")]
    [InlineData("SherpaBee", 1, "", "")]
    [InlineData("RukGolem", 1, "", "")]
    [InlineData("SniperSkunk", 3, "", "")]
    [InlineData("SprayerSkunk", 2, "", "")]
    [InlineData("Nymph", 2, "day", "")]
    [InlineData("Argonaut", 1, "night", "")]
    [InlineData("WhiteBeaver", 2, "day", "")]
    [InlineData("Snowman", 3, "night", "SlowStatus")]
    [InlineData("SolsticeSnowman", 2, "night", "")]
    [InlineData("PolarRuk", 1, "night", "")]
    public void A_hireling_reaches_so_far_and_hits_harder_in_its_half_of_the_day(string kind, int range, string stronger, string status)
    {
        // From d4 the SolsticeSnowman's burst at dusk does not reach the enemy on f6. Closer by,
        // it would add to the night damage and leave a SlowStatus.
        using var match = StatusStories.Duel().Hireling("hireling", at: "d4", kind);

        var byDay = match.Attack("hireling", "theirs", isRanged: true).DamageOf("theirs");
        var byNight = match.NextTurnAt(Night).Attack("hireling", "theirs", isRanged: true).DamageOf("theirs") - byDay;

        // The stat is read at night, so it already holds the bonus or the loss of that half of the
        // day.
        Assert.Equal(match.StatOf("hireling", EStat.AttackDamage), byNight);
        Assert.Equal((range, stronger, status), (ShippedAbilityTests.RangeOf(match, "hireling"), byDay > byNight ? "day" : byDay < byNight ? "night" : "", match.StatusesOf("theirs")));
        Assert.Equal(kind == "SherpaBee" ? EMovementType.FLY : EMovementType.WALK, match.Module<IEntityModule>().GetEntityMovementType(match.Id("hireling")));
    }

    [Fact]
    public void The_sniper_aims_better_after_a_whole_turn_awake_in_one_place()
    {
        using var match = StatusStories.Duel().Hireling("sniper", at: "d2", "SniperSkunk");
        static int Range(DrawnMatch after) => ShippedAbilityTests.RangeOf(after, "sniper");

        // The entries are worked out from left to right and each plays on. NextTurn(2) is one full
        // round: the first leaves the range at 3, the second raises it to 5.
        Assert.Equal([3, 3, 5], [Range(match), Range(match.NextTurn(2)), Range(match.NextTurn(2))]);
        Assert.True(match.Attack("sniper", "theirs", isRanged: true).DamageOf("theirs") > match.StatOf("sniper", EStat.AttackDamage));
        // A step drops the range to 3 at once, and the round in which it was made does not count
        // as a whole one, so it again takes two.
        Assert.Equal([3, 3, 5], [Range(match.Move("sniper", "d2 d3")), Range(match.NextTurn(2)), Range(match.NextTurn(2))]);
    }

    [Fact]
    public void The_spray_also_hits_the_enemies_beside_its_target()
    {
        using var match = StatusStories.Duel().Hireling("skunk", at: "f4", "SprayerSkunk").Hireling("their gnome", at: "e6").Hireling("friend", at: "g6");

        match.Attack("skunk", "theirs", isRanged: true);

        var spray = match.StatOf("skunk", EStat.AttackDamage);
        Assert.Equal((spray, spray, 0), (match.DamageOf("theirs"), match.DamageOf("their gnome"), match.DamageOf("friend")));
    }

    [Fact]
    public void The_nymph_heals_the_allies_next_to_her_when_our_turn_starts()
    {
        // Ours on b2 touches the nymph's c3 at a corner. Far is an ally two tiles off, and their
        // skunk is next to her but an enemy.
        using var match = StatusStories.Duel().Hireling("nymph", at: "c3", "Nymph").Hireling("far", at: "e3").Hireling("their skunk", at: "c4", "SniperSkunk");
        string[] units = ["ours", "far", "their skunk"];
        Array.ForEach(units, unit => match.SetHealth(unit, 50));

        // The first turn to start is the enemy's and must heal nobody.
        Assert.Equal(50, match.NextTurn().HealthOf("ours"));
        match.NextTurn();
        Assert.Equal([true, false, false], units.Select(unit => match.HealthOf(unit) > 50));
    }

    [Fact]
    public void The_argonaut_takes_less_damage()
    {
        using var match = StatusStories.Duel().Hireling("argonaut", at: "d4", "Argonaut");

        Assert.InRange(match.Hit("argonaut", 50, by: "theirs").DamageOf("argonaut"), 1, 49);
    }

    [Fact]
    public void The_solstice_snowman_bursts_at_dusk_and_dawn_with_the_strength_of_the_new_half()
    {
        using var match = StatusStories.Duel().Hireling("snowman", at: "e5", "SolsticeSnowman").Hireling("their gnome", at: "c5");

        // The turn in daylight comes first so that dusk falls at the start of our turn and dawn at
        // the start of theirs.
        var atDusk = match.NextTurnAt(Day + 1).NextTurnAt(Night).DamageOf("theirs");
        Assert.Equal("SlowStatus", match.StatusesOf("theirs"));

        // It is stronger by night.
        Assert.InRange(match.NextTurnAt(Day).DamageOf("theirs") - atDusk, 1, atDusk - 1);
        Assert.Equal(0, match.DamageOf("their gnome"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_burst_slows_for_one_enemy_turn_whoever_begins_the_new_half(int turnsBefore)
    {
        // With 0 turns before, dusk opens the enemy's turn; with 1, it opens ours. Passing the
        // same number again reaches the first enemy turn after the burst either way, where the
        // move range is 1. Two turns later, in their next turn, it is back at 2.
        using var match = StatusStories.Duel().Hireling("snowman", at: "e5", "SolsticeSnowman").NextTurn(turnsBefore).NextTurnAt(Night);

        match.NextTurn(turnsBefore);
        Assert.Equal([1, 2], new[] { match.StatOf("theirs", EStat.MoveRange), match.NextTurn(2).StatOf("theirs", EStat.MoveRange) });
    }

    [Fact]
    public void The_glacier_golem_bites_enemies_that_step_next_to_it()
    {
        using var match = StatusStories.Duel().Hireling("golem", at: "d4", "PolarRuk");

        // Both heroes end at a corner of d4, so only the side they are on can explain the
        // difference.
        match.Move("ours", "b2 c3").Move("theirs", "f6 e5");

        Assert.Equal((false, true), (match.DamageOf("ours") > 0, match.DamageOf("theirs") > 0));
    }
}
