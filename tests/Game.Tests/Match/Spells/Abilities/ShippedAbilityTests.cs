/*
 * Uses abilities in drawn matches and holds the outcome against their English lines. AbilitiesOf
 * lists a hero's abilities for the sweeping test, which passes the active ones to Use; WithPassive
 * sets up a match for one passive ability and hands back its line. NumberIn takes percentages and
 * distances out of such a line, so line and game data have to be changed together. Tiles, shapes
 * and the stats concerned are written out in the test rows instead.
 */
using System.Text.RegularExpressions;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Spells.Abilities;

/// <summary>Every ability does what its English line says. Where a line names a number, the tests read it there.</summary>
public sealed class ShippedAbilityTests
{
    private const int Night = 8;

    /// <summary>
    /// AbilitiesOf adds "Definition" to these names. A hero missing here is left out of the sweep
    /// over whole heroes.
    /// </summary>
    public static TheoryData<string> Heroes => ["Rodezuzu", "Vorira", "Veredaro", "DudiZodar", "Zora", "ZirovoviRiroz"];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Each_ability_names_its_time_of_day_and_an_active_one_reaches_hurts_and_heals_as_it_says(string hero)
    {
        foreach (var (name, ability, line) in AbilitiesOf(hero))
        {
            // A line that opens with neither phrase must belong to an ability without a clock
            // cycle. The name is in both tuples so that a failure tells which ability it was.
            Assert.Equal((name, line.StartsWith("By day") ? EClockCycle.Day : line.StartsWith("By night") ? EClockCycle.Night : EClockCycle.None), (name, ability.ClockCycle));
            if (ability.ActivationType == ESpellActivationType.Active)
            {
                Use(hero, name, ability, line);
            }
        }
    }

    // The hero stands on e5.
    [Theory]
    [InlineData("Veredaro", "FoulHomerun", "e6", "e6", "e9", "OffBalanceStatus")]
    [InlineData("DudiZodar", "WindsOfWhiteFangs", "f6", "e5", "h8", "OffBalanceStatus")]
    [InlineData("DudiZodar", "Puppeteer", "e8", "e8 c8", "c8", "OffBalanceStatus")]
    [InlineData("Zora", "HeadButt", "d5", "d5", "c5", "OffBalanceStatus")]
    [InlineData("Zora", "Hook", "e9", "e9", "e6", "")]
    public void An_ability_moves_its_victim_and_whoever_pushes_is_off_balance(string hero, string ability, string from, string aim, string to, string status)
    {
        // Puppeteer's aim has two tiles, the victim's e8 and its destination c8. WindsOfWhiteFangs
        // is aimed at the hero's own tile and still drives the enemy from f6 to h8. Hook pulls
        // from e9 to e6, beside the hero, and is the one row without a status.
        using var match = DrawnMatch.OnBoard("flat 9x9").Hero("ours", at: "e5", hero).Hero("theirs", at: from).Begin();

        // The cast happens inside the first element, so TileOf has to stay ahead of StatusesOf;
        // otherwise the status would be read before the push.
        Assert.Equal((to, status), (match.Cast(ability, on: aim).TileOf("theirs"), match.StatusesOf("ours")));
    }

    // The hero stands on e2, and enemies on e3, e4, e5, e6, e7, d4, d5 and g4.
    [Theory]
    [InlineData("Rodezuzu", "BeamOfVovAvov", "e3", "e3 e4 e5 e6")]
    [InlineData("Veredaro", "PiercingSmellOfHell", "e3", "e3 e4 e5 e6")]
    [InlineData("Zora", "Ram", "e3", "e3 e4 e5")]
    [InlineData("Vorira", "SonicHammer", "e3", "e3 e4 e5 d4 d5")]
    [InlineData("Veredaro", "PungentBlast", "e3", "e3 e4 e5 d4 d5")]
    [InlineData("Veredaro", "PewPewPew", "e2", "e3 e4 d4 g4")]
    [InlineData("Vorira", "PawsOfFury", "e2", "e3")]
    [InlineData("Rodezuzu", "SunBall", "e4", "e3 e4 e5 d4 d5")]
    [InlineData("DudiZodar", "FrostBittersDuzEva", "e4", "e3 e4 e5 d4")]
    [InlineData("Veredaro", "SeekAndFumigate", "e7", "e7")]
    public void An_ability_hits_its_area(string hero, string ability, string aim, string hit)
    {
        // The expected strings follow this order, with d4, d5 and g4 after the e file. Tiles left
        // out of a string count as well: PewPewPew must hit g4 and spare e5.
        string[] tiles = ["e3", "e4", "e5", "e6", "e7", "d4", "d5", "g4"];
        using var match = tiles.Aggregate(DrawnMatch.OnBoard("flat 9x9").Hero("ours", at: "e2", hero), static (board, tile) => board.Hireling($"their {tile}", tile, "RukGolem")).Begin();

        match.Cast(ability, on: aim);

        Assert.Equal(hit, string.Join(' ', tiles.Where(tile => match.DamageOf($"their {tile}") > 0)));
    }

    [Theory]
    [InlineData("Rodezuzu", "FireWielder", "ours, gnome", EStat.SpellDamageMultiplier)]
    [InlineData("Rodezuzu", "VivarIradsBerserker", "ours", EStat.AttackDamage)]
    [InlineData("Vorira", "WereBearRage", "ours", EStat.AttackDamage)]
    [InlineData("Vorira", "NoneShallPass", "ours", EStat.GuardRange)]
    [InlineData("Vorira", "WindberRush", "ours", EStat.MoveRange)]
    [InlineData("Veredaro", "NightRangers", "gnome", EStat.AttackDamage)]
    [InlineData("Veredaro", "SmellsLikeTrouble", "ours", EStat.GuardRange)]
    [InlineData("DudiZodar", "WindSpeed", "ours", EStat.MoveRange)]
    [InlineData("Zora", "Guardians", "gnome", EStat.GuardRange)]
    [InlineData("Zora", "AggressiveStance", "ours", EStat.AttackDamage)]
    [InlineData("ZirovoviRiroz", "LightAttunement", "ours, gnome", EStat.SpellDamageMultiplier)]
    [InlineData("ZirovoviRiroz", "Fearsome", "their gnome", EStat.AttackDamage)]
    public void A_passive_ability_changes_a_stat_of_those_that_it_names(string hero, string ability, string changed, EStat stat)
    {
        using var match = WithPassive(hero, ability, out var line);

        foreach (var unit in new[] { "ours", "gnome", "theirs", "their gnome" })
        {
            var (usual, percent) = (match.Module<IStatsModule>().GetStatInfo(match.Entity(unit).StatsPackId, stat).DefaultValue, NumberIn(line, @"(\d+)%"));
            // A unit outside the row's list must keep its usual value. For the others "one tile
            // further" adds 1, and anything else is a percentage, downwards if the line says
            // "weaker": a usual 40 with 25% becomes 50, or 30 when weaker.
            var expected = !changed.Split(", ").Contains(unit) ? usual : line.Contains("one tile further") ? usual + 1 : usual * (100 + (line.Contains("weaker") ? -percent : percent)) / 100d;
            // Dividing by 100d keeps the fraction, and the tolerance accepts it rounded either
            // way: 34.5 agrees with 34 and with 35.
            Assert.Equal(expected, match.StatOf(unit, stat), tolerance: 0.5);
        }
    }

    [Theory]
    [InlineData("Rodezuzu", "PelucheJuggernaut", "gnome")]
    [InlineData("Rodezuzu", "Sunburn", "theirs, their gnome")]
    [InlineData("Vorira", "RukSolid", "ours")]
    [InlineData("Zora", "Unyielding", "ours")]
    [InlineData("Zora", "AggressiveStance", "ours")]
    public void A_passive_ability_changes_the_damage_to_those_that_it_names(string hero, string ability, string changed)
    {
        using var match = WithPassive(hero, ability, out var line);
        // A phrase that is absent counts as 0, so the sign comes out by itself: "20% less damage"
        // gives 0 - 20 = -20, and the blow of 50 is then changed by that share of 50.
        var percent = NumberIn(line, @"(\d+)% more damage") - NumberIn(line, @"(\d+)% less damage");

        foreach (var unit in new[] { "ours", "gnome", "theirs", "their gnome" })
        {
            Assert.Equal(changed.Split(", ").Contains(unit) ? 50 + Percentage.Of(percent, 50) : 50, match.Hit(unit, 50, by: unit).DamageOf(unit));
        }
    }

    [Theory]
    [InlineData("Rodezuzu", "FieryWand", "BurnStatus x2", 3)]
    [InlineData("DudiZodar", "FrostsTouch", "SlowStatus", 3)]
    [InlineData("Rodezuzu", "OwlVision", "", 2)]
    public void A_passive_ability_changes_the_attack_from_near_and_far(string hero, string ability, string status, int range)
    {
        using var match = WithPassive(hero, ability, out _);

        match.Attack("ours", "theirs", isRanged: true).Attack("ours", "their gnome");

        Assert.Equal((status, status, range), (match.StatusesOf("theirs"), match.StatusesOf("their gnome"), RangeOf(match, "ours")));
        // No turn passes after the attack, so a burn just applied must not have added to the
        // damage yet.
        Assert.Equal(match.StatOf("ours", EStat.AttackDamage), match.DamageOf("theirs"));
    }

    [Theory]
    [InlineData("Veredaro", "SmellsLikeTrouble")]
    [InlineData("ZirovoviRiroz", "LightningGuard")]
    public void A_passive_ability_hits_who_enters_the_guard_zone(string hero, string ability)
    {
        using var match = WithPassive(hero, ability, out var line).Hireling("their intruder", at: "b4");

        match.Move("their intruder", "b4 b3");

        // These are whole numbers, multiplied before they are divided: an attack of 40 at 50%
        // gives 2000 / 100 = 20. Dividing first would turn percentages below 100 into 0.
        Assert.Equal(match.StatOf("ours", EStat.AttackDamage) * NumberIn(line, @"(\d+)% attack") / 100, match.DamageOf("their intruder"));
    }

    // The hero wants from a1 along the first row, past what lies on b1, or past the guard on b2.
    [Theory]
    [InlineData("Vorira", "FlightGoggles", "Rock", "b1")]
    [InlineData("Vorira", "FlightGoggles", "SniperSkunk", "b1")]
    [InlineData("Vorira", "SightOfUnveil", "FireTrap", "b1")]
    [InlineData("Veredaro", "ComingThru", "PolarRuk", "b2")]
    [InlineData("DudiZodar", "WraithOfTheWhiteFangs", "PolarRuk", "b1")]
    [InlineData("DudiZodar", "HitAndRun", "PolarRuk", "b2")]
    public void A_passive_ability_opens_a_way(string hero, string ability, string obstacle, string at)
    {
        // The attack comes before the walk because HitAndRun has no effect until its hero has
        // attacked.
        using var match = DrawnMatch.OnBoard("....R/L..../.....").Hero("ours", at: "a1", hero, abilities: [ability]).Hero("theirs", at: "e2").Piece("their obstacle", at, obstacle)
            .Begin(ability == "WraithOfTheWhiteFangs" ? Night : 0).Attack("ours", "theirs");
        var steps = match.Definitions.GridPaterns[new GridPatternId("Step8")].TileOffsetFromOrigin;

        var path = match.Write(match.Grid.Pathfinder.Pathfind(match["a1"], match["c1"], steps, 2, match.Id("ours"), [match["a1"], match["b1"], match["c1"]], tryToAvoidDanger: false));
        match.Move("ours", path);

        // Finding the way is not enough: the move must also be carried out to c1, and neither trap
        // nor guard may hurt the hero on it.
        Assert.Equal(("a1 b1 c1", "c1", 0), (path, match.TileOf("ours"), match.DamageOf("ours")));
    }

    [Fact]
    public void Hit_and_run_lasts_from_the_attack_to_the_end_of_the_turn()
    {
        using var match = WithPassive("DudiZodar", "HitAndRun", out _);
        static int Range(DrawnMatch after) => after.StatOf("ours", EStat.MoveRange);

        // Each element moves the same match on. FireBall leaves the range at 2, since a spell is
        // no attack; the attack raises it to 3, and the next turn takes that back.
        Assert.Equal([2, 2, 3, 2], [Range(match), Range(match.Cast("FireBall", on: "f6")), Range(match.Attack("ours", "theirs")), Range(match.NextTurn())]);
    }

    [Fact]
    public void Joy_of_battle_heals_with_each_attack()
    {
        using var match = WithPassive("Zora", "HappySlayer", out var line).SetHealth("ours", 100);

        match.Attack("ours", "theirs").Attack("gnome", "theirs").Attack("ours", "theirs");

        // Health plus damage is the full health, whatever has been healed so far. The gnome's
        // attack in between must heal nothing, hence the factor 2: with 400 points and 5% the
        // result is 100 + 2 * 20 = 140.
        Assert.Equal(100 + (2 * Percentage.Of(NumberIn(line, @"(\d+)%"), match.HealthOf("ours") + match.DamageOf("ours"))), match.HealthOf("ours"));
    }

    [Fact]
    public void A_backfire_answers_an_attack_and_quickens_the_next_turn_only()
    {
        using var match = WithPassive("Veredaro", "Backdraft", out var line).NextTurn();

        match.Hit("ours", 100, by: "theirs");

        // The blow was 100, so the percentage in the line is the damage itself.
        Assert.Equal(NumberIn(line, @"(\d+)%"), match.DamageOf("theirs"));
        Assert.Equal([3, 2], [match.NextTurn().StatOf("ours", EStat.MoveRange), match.NextTurn(2).StatOf("ours", EStat.MoveRange)]);
    }

    [Fact]
    public void A_thick_skull_shakes_off_one_stun_a_day_and_one_a_night_whatever_happens_between()
    {
        using var match = WithPassive("Zora", "StunResistant", out _);
        static bool IsStunned(DrawnMatch after) => after.NextTurn(6).Give("ours", "StunStatus").StatusesOf("ours").Split(", ").Contains("StunStatus");

        Assert.False(IsStunned(match));
        // Neither a new unit nor a resynchronisation may renew the resistance already used up this
        // day; only the coming of night does, in the next step.
        Assert.True(IsStunned(match.Hireling("bear", at: "a7", "PlushDoll").Resync()));
        Assert.False(IsStunned(match.NextTurn().NextTurnAt(Night)));
        Assert.True(IsStunned(match));
    }

    [Fact]
    public void A_parting_gift_is_left_by_our_hirelings_only_and_hurts_who_steps_on_it()
    {
        using var match = WithPassive("Veredaro", "LastBreath", out var line);

        match.Hit("gnome", 1000, by: "theirs").Hit("their gnome", 1000);

        Assert.Empty(match.Grid.GetEntitiesOnTile(match["f4"]));
        // The bee's health is read before it steps on d1, where our gnome fell, because the gift
        // takes its share of the unhurt amount.
        var health = match.Hireling("their bee", at: "e1", "SherpaBee").HealthOf("their bee");
        Assert.Equal(Percentage.Of(NumberIn(line, @"(\d+)%"), health), match.Move("their bee", "e1 d1").DamageOf("their bee"));
    }

    [Fact]
    public void A_shock_trap_a_mana_bite_a_shadow_step_and_a_war_cry_do_the_rest_of_what_they_say()
    {
        using var match = StatusStories.Duel().Hireling("gnome", at: "d1");
        int PercentIn(string ability, string what) => NumberIn(LineOf(match, ability), what);

        match.Cast("BrainShockTrap", on: "f5").Move("theirs", "f6 f5");
        Assert.Equal((Percentage.Of(PercentIn("BrainShockTrap", @"(\d+)%"), 400), "StunStatus"), (match.DamageOf("theirs"), match.StatusesOf("theirs")));

        var mana = match.Module<IManaModule>();
        match.Local.Room.SetMana(match.Local.LocalPlayer, 1);
        match.Cast("ManaBite", on: "f5");
        Assert.Equal((1, 4), (mana.Mana, mana.OpponentMana));

        match.Cast("ShadowTraveler", on: "a4").NextTurn().Hit("ours", 100, by: "theirs").NextTurn().Hit("ours", 100, by: "theirs");
        // Only the first of the two blows is weakened. With "30% less damage" the sum is 70 + 100
        // = 170.
        Assert.Equal(100 - PercentIn("ShadowTraveler", @"(\d+)% less damage") + 100, match.DamageOf("ours"));

        var gnome = match.StatOf("gnome", EStat.AttackDamage);
        // The hero has stood on a4 since ShadowTraveler, so the cry is aimed there. Two turns
        // later it is our turn again, and the turn after that must bring the attack back to 40.
        match.Cast("WarCry", on: "a4").NextTurn(2);
        var cry = Percentage.Of(PercentIn("WarCry", @"(\d+)% harder"), 40);
        Assert.Equal((40 + cry, 40), (match.StatOf("ours", EStat.AttackDamage), match.StatOf("theirs", EStat.AttackDamage)));
        Assert.True(match.StatOf("gnome", EStat.AttackDamage) > gnome);
        Assert.Equal(40, match.NextTurn().StatOf("ours", EStat.AttackDamage));
    }

    internal static int RangeOf(DrawnMatch match, string unit) =>
        match.Definitions.GridPaterns[match.Definitions.Spells[match.Module<IEntityModule>().GetEntityBasicAttack(match.Id(unit), isRanged: true)].CastPattern].RangeInfo;

    private static string LineOf(DrawnMatch match, string ability) => match.Game.Platform.Texts[$"Abilities/{ability}/line"];

    /// <summary>
    /// Returns the first match only, and 0 if there is none, which callers read as no damage, no
    /// healing or no change. The pattern needs a first group that holds digits alone, or int.Parse
    /// throws.
    /// </summary>
    private static int NumberIn(string line, string pattern) => Regex.Match(line, pattern) is { Success: true } found ? int.Parse(found.Groups[1].Value) : 0;

    private static (string Name, AbilityDefinition Ability, string Line)[] AbilitiesOf(string hero)
    {
        // Nothing is played here; the match only gives access to definitions and texts. The array
        // is filled before the match is disposed.
        using var match = DrawnMatch.OnBoard("flat 2x2");
        return
        [
            .. match.Definitions.Abilities.GetAbilitiesforHero(new EntityDefinitionId(hero + "Definition"))
                .Select(entry => (entry.Id.Name, entry.Ability, match.Game.Platform.Texts[entry.Ability.AbilityDesc])),
        ];
    }

    /// <summary>Each side has a hero and a gnome, and it is the ability's time of day.</summary>
    private static DrawnMatch WithPassive(string hero, string ability, out string line)
    {
        var match = DrawnMatch.OnBoard("flat 7x7").Hero("ours", at: "b2", hero, abilities: [ability], hirelings: ["PlushDoll", "MadGnome"]).Hero("theirs", at: "f6")
            .Hireling("gnome", at: "d1").Hireling("their gnome", at: "f4");
        // The line is read before Begin because its opening decides the clock step. The caller
        // owns the returned match and disposes it.
        line = LineOf(match, ability);
        return match.Begin(line.StartsWith("By night") ? Night : 0);
    }

    /// <summary>On the enemy hero next to ours, on ours, or on the free tile next to both.</summary>
    private static void Use(string hero, string name, AbilityDefinition ability, string line)
    {
        using var match = DrawnMatch.OnBoard("flat 9x9").Hero("ours", at: "e5", hero).Hero("theirs", at: "e6", "DudiZodar")
            .Begin(ability.ClockCycle == EClockCycle.Night ? Night : 0).SetHealth("ours", 100);
        var spell = match.Definitions.Spells[ability.ActiveAbilitySpell];
        var (attack, fullHealth) = (match.StatOf("ours", EStat.AttackDamage), 100 + match.DamageOf("ours"));
        // The first phrase that fits wins, so a line with "free tile" is aimed at d5 even if it
        // also speaks of an ally. The two tiles "e6 e7" name the enemy and then a place for it.
        var aim = line.Contains("free tile") || line.Contains("hidden trap") ? "d5" : spell.AutoCastOnSelf || line.Contains("or an ally") ? "e5" : line.Contains("wherever you like") || line.Contains("you choose") ? "e6 e7" : "e6";

        match.Cast(name, on: aim);

        // A spell that casts itself on the hero reaches as far as its area, if it has one;
        // otherwise the cast pattern counts.
        var reach = match.Definitions.GridPaterns[spell.AutoCastOnSelf && spell.AoePattern.IsValid ? spell.AoePattern : spell.CastPattern].RangeInfo;
        // A hidden trap is tested first: its line may name a status, but nobody has stepped on it
        // yet.
        var status = line.Contains("hidden trap") ? ""
            : line.Contains("burning") ? "BurnStatus x2" : line.Contains("stuns") ? "StunStatus" : line.Contains("slows") ? "SlowStatus"
            : line.Contains("freezes") ? "FreezeStatus" : line.Contains("cannot play cards") ? "SilenceStatus" : "";
        // Without "within" or "adjacent" the spell's own reach is put in, so the comparison then
        // says nothing about it. The healing pattern ignores case and takes the first percentage
        // after the verb: "Regain 20%" of 400 points gives 80.
        var said = (
            name,
            Reach: line.Contains("within") ? NumberIn(line, @"within (\d)") : line.Contains("adjacent") ? 1 : reach,
            Damage: attack * NumberIn(line, @"(\d+)% attack") / 100,
            Healing: Percentage.Of(NumberIn(line, @"(?i)(?:regain|recover|heal).*?(\d+)%"), fullHealth),
            status,
            Tile: line.Contains("free tile") ? "d5" : "e5");
        // Our hero began with 100 points, so what exceeds them is the healing.
        Assert.Equal(said, (name, reach, match.DamageOf("theirs"), match.HealthOf("ours") - 100, match.StatusesOf("theirs"), match.TileOf("ours")));
    }
}
