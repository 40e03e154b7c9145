/*
 * Checks the stats of units: how modifiers combine, how hit points keep within their bounds, how
 * regeneration is applied, and what the time of day changes. Most tests register a small pack of
 * their own with Define, create an instance with CreateStatsPack, and change it through the stats
 * module of a running match. Read turns short texts such as "+8" into modifiers. The last test
 * uses the real units on the board instead.
 */
using System.Globalization;
using Fennow.Engine;
using Fennow.Engine.World;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Entities;

public sealed class StatsTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each case, so no case sees packs or modifiers
    /// of another, and Dispose ends the match after each.
    /// </summary>
    private readonly DrawnMatch match = DrawnMatch.OnBoard("flat 2x1").Hero("ours", at: "a1").Hireling("gnome", at: "b1", level: 2).Begin();

    private IStatsModule Stats => match.Module<IStatsModule>();

    public void Dispose() => match.Dispose();

    /// <param name="modifiers">"+8" adds and "x1.5" multiplies; one that ends in "!" does not stack.</param>
    [Theory]
    [InlineData("+8 +-3", 15)]
    [InlineData("x1.5 x1.5", 20)]
    [InlineData("x-0.5 +1", 6)]
    [InlineData("x1.25", 12)]
    [InlineData("x0.5! +8", 18)]
    [InlineData("x0.5! +3! +1", 15)]
    [InlineData("+-5!", 10)]
    public void Modifiers_that_stack_act_together_and_any_other_only_where_it_beats_them(string modifiers, int expected)
    {
        var pack = Stats.CreateStatsPack(Define("ten", Single(EStat.AttackDamage, 10)));

        var ids = Array.ConvertAll(modifiers.Split(' '), modifier => Stats.AddModifier(pack, EStat.AttackDamage, Read(modifier)));
        Assert.Equal(expected, Stats.GetStatValue(pack, EStat.AttackDamage));

        // Removing by the returned identifiers has to restore the base, which shows that modifiers
        // are kept apart from the value.
        Array.ForEach(ids, id => Stats.RemoveModifier(pack, id));
        Assert.Equal(10, Stats.GetStatValue(pack, EStat.AttackDamage));
    }

    [Fact]
    public void Hit_points_keep_their_value_between_bounds_that_move_and_each_pack_is_its_own()
    {
        var definition = Define("forty", Health(40));
        var (pack, twin) = (Stats.CreateStatsPack(definition), Stats.CreateStatsPack(definition));
        List<string> told = [];
        Stats.RegisterStatModifiedEvent(pack, EStat.HitPoints, (value, _, max) => told.Add($"{value}/{max}"));

        Stats.AddToStatValue(pack, EStat.HitPoints, -10);
        var bonus = Stats.AddModifier(pack, EStat.HitPoints, Read("+10", EModifierTarget.Max));
        Stats.RemoveModifier(pack, bonus);
        // Removing the same modifier again must do nothing: six calls follow the registration, but
        // five changes are told.
        Stats.RemoveModifier(pack, bonus);
        // The listener outlives the switch, and the 30 points are cut to the new maximum of 20.
        // The loss of 30 that follows stops at 0 instead of going to -10.
        Stats.SwitchStatsPack(pack, Define("twenty", Health(20), Single(EStat.MoveRange, 3)));
        Stats.AddToStatValue(pack, EStat.HitPoints, -30);

        Assert.Equal(["30/40", "30/50", "30/40", "20/20", "0/20"], told);
        Assert.Equal((3, 40), (Stats.GetStatValue(pack, EStat.MoveRange), Stats.GetStatValue(twin, EStat.HitPoints)));
    }

    [Theory]
    [InlineData("+3 x0.1", 17)]
    [InlineData("+3 x0.25!", 20)]
    public void Regeneration_counts_only_when_it_is_applied(string modifiers, int expected)
    {
        var pack = Stats.CreateStatsPack(Define("forty", Health(40)));
        Stats.SetStatValue(pack, EStat.HitPoints, 10);
        Array.ForEach(modifiers.Split(' '), modifier => Stats.AddModifier(pack, EStat.HitPoints, Read(modifier, isRegen: true)));

        // Shares are taken of 40, not of the current 10: 10 + 3 + 4 = 17 with x0.1. In the other
        // case x0.25! is worth 10, beats +3 and replaces it, giving 20.
        Stats.ApplyRegen(pack);

        Assert.Equal(expected, Stats.GetStatValue(pack, EStat.HitPoints));
    }

    [Fact]
    public void A_stat_that_a_pack_lacks_is_0_with_one_warning_and_an_unknown_pack_needs_none()
    {
        var pack = Stats.CreateStatsPack(Define("forty", Health(40)));
        match.Game.Log.Clear();

        // The same pack is asked twice to show that the warning is not repeated. The log was
        // cleared after the pack was made, so the one entry left comes from these reads.
        Assert.All(new[] { pack, pack, Stats.CreateStatsPack(new StatsPackId("unknown")) }, id => Assert.Equal(0, Stats.GetStatValue(id, EStat.MoveRange)));
        Assert.Equal(LogLevel.Warning, Assert.Single(match.Game.Log).Level);
    }

    [Fact]
    public void Night_and_day_change_stats_attacks_and_looks_and_leave_wounds_and_modifiers()
    {
        match.SetHealth("ours", 100);
        Stats.AddModifier(match.Entity("ours").StatsPackId, EStat.AttackDamage, Read("+5"));

        Assert.Equal((Attack("ours", 1, EClockCycle.Day) + 5, 100, Attack("gnome", 2, EClockCycle.Day), "BasicFireBolt", "rodezuzuday"), State());
        TurnTo(dayStep: 8);
        Assert.Equal((Attack("ours", 1, EClockCycle.Night) + 5, 100, Attack("gnome", 2, EClockCycle.Night), "BasicMelee", "rodezuzunight"), State());
        TurnTo(dayStep: 0);
        Assert.Equal((Attack("ours", 1, EClockCycle.Day) + 5, 100, Attack("gnome", 2, EClockCycle.Day), "BasicFireBolt", "rodezuzuday"), State());

        // Takes the expected damage from the definition for the given level and half of the day,
        // so the test holds when the balance of the units changes.
        int Attack(string unit, int level, EClockCycle half) =>
            CharacterInfo.Of((CharacterDefinition)match.Entity(unit).Definition!, level, half)[ECharacterInfoType.Damage];

        // The looks change when the new light has reached the hero.
        void TurnTo(int dayStep)
        {
            match.NextTurnAt(dayStep);
            match.Game.Run(frames: 120);
        }

        (int, int, int, string, string) State()
        {
            var entities = match.Module<IEntityModule>();
            return (match.StatOf("ours", EStat.AttackDamage), match.HealthOf("ours"), match.StatOf("gnome", EStat.AttackDamage),
                entities.GetEntityBasicAttack(match.Id("ours"), isRanged: true).ToString(),
                Assert.Single(entities.GetEntityInstance(match.Id("ours"))!.GetComponentsInChildren<Figure>()).Model);
        }
    }

    /// <summary>
    /// Leaves RangeType at its default, unlike Health, which needs the range of minimum and maximum
    /// for its value to be held within bounds.
    /// </summary>
    private static Stat Single(EStat type, int value) => new() { StatType = type, DefaultValue = value };

    private static Stat Health(int max) => new() { StatType = EStat.HitPoints, RangeType = EStatRangeType.MinMax, DefaultValue = max, DefaultMax = max };

    /// <summary>
    /// The first character gives the type, a minus in second place sets IsNegative and stays part
    /// of the parsed value, and a final "!" is cut off before parsing. So "+-3" becomes a raw -3
    /// that stacks. The invariant culture keeps "1.5" readable where a comma is the decimal sign.
    /// </summary>
    private static StatModifier Read(string text, EModifierTarget target = EModifierTarget.Value, bool isRegen = false) => new()
    {
        Type = text[0] == 'x' ? EModifierType.Multiplier : EModifierType.RawValue,
        ModifierValue = float.Parse(text[1..].TrimEnd('!'), CultureInfo.InvariantCulture),
        IsNegative = text[1] == '-',
        Stackable = !text.EndsWith('!'),
        Target = target,
        IsRegen = isRegen,
    };

    /// <summary>
    /// Registers the definition with the match under the given name; this has to happen before a
    /// pack is created from it or switched to it.
    /// </summary>
    private StatsPackId Define(string name, params Stat[] stats)
    {
        match.Definitions.Add(new StatsPackId(name), new StatsPack { Stats = stats });
        return new StatsPackId(name);
    }
}
