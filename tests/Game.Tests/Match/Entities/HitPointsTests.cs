/*
 * Drives the damage and healing systems directly, without a spell or an attack, and compares the
 * hit points on the board with the commands sent to the room. Death takes two steps: hit points
 * reach zero at once, but the unit stays until a destroy command is carried out. The speaker's
 * client sends that command itself, while another client waits for it to arrive.
 */
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Entities;

/// <summary>Hits, heals and death. The gnome has 100 hit points.</summary>
public sealed class HitPointsTests
{
    [Theory]
    [InlineData(30, EEffectNumberType.FixedValue, 30, "70")]
    [InlineData(50, EEffectNumberType.Percentage, 50, "50")]
    [InlineData(0, EEffectNumberType.FixedValue, 0, "")]
    [InlineData(-5, EEffectNumberType.FixedValue, 0, "")]
    [InlineData(120, EEffectNumberType.FixedValue, 120, "-20")]
    public void A_hit_answers_with_its_damage_and_reports_what_is_left(int amount, EEffectNumberType type, int damage, string reported)
    {
        using var match = WithGnome();

        Assert.Equal(damage, Hit(match, "gnome", amount, type));
        // The stat stops at 0 while the report carries the uncapped remainder: 120 damage on 100
        // leaves 0 here and sends -20. Hits of 0 or less change nothing and send no report.
        Assert.Equal((Math.Max(100 - damage, 0), reported), (match.HealthOf("gnome"), ReportedHealth(match)));
    }

    /// <summary>
    /// The percentage is taken from the maximum: 20 percent on 50 of 100 heals 20 and ends at 70,
    /// where a share of the current 50 would end at 60.
    /// </summary>
    [Theory]
    [InlineData(50, 10, EEffectNumberType.FixedValue, 60, "60")]
    [InlineData(50, 20, EEffectNumberType.Percentage, 70, "70")]
    [InlineData(95, 10, EEffectNumberType.FixedValue, 100, "100")]
    [InlineData(100, 10, EEffectNumberType.FixedValue, 100, "")]
    [InlineData(0, 10, EEffectNumberType.FixedValue, 0, "")]
    public void A_heal_ends_at_the_maximum_and_raises_no_dead(int before, int amount, EEffectNumberType type, int after, string reported)
    {
        using var match = WithGnome();
        // Writing the stat directly sends no health report, so the text compared below comes from
        // the heal alone.
        match.Module<IStatsModule>().SetStatValue(match.Entity("gnome").StatsPackId, EStat.HitPoints, before);

        match.Module<IEntityModule>().EntitySystem<ReceiveHealingEntitySystem>()
            .ReceiveHealing(new HealInfo { Source = EntityId.Invalid, Target = match.Id("gnome"), Heal = amount, HealType = type });

        Assert.Equal((after, reported), (match.HealthOf("gnome"), ReportedHealth(match)));
    }

    [Fact]
    public void A_unit_dies_once_however_often_it_is_hit_and_the_command_comes()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1", hirelings: ["MadGnome", "PlushDoll"])
            .Hireling("gnome", at: "b1").Hireling("doll", at: "c1", "PlushDoll").Begin().Give("ours", "LastBreathStatus");
        // The hero's status casts a spell when a hireling dies, so the number of casts shows how
        // many deaths were counted.
        var casts = 0;
        match.Module<ISpellModule>().SpellCast.AddListener((_, _) => casts++);

        Hit(match, "gnome", 500);
        Hit(match, "gnome", 500);
        Hit(match, "doll", 500);
        // Names both dying units again, and an id that no piece on this board has; neither may
        // cause a second death or an error in the log, which would fail the test on disposal.
        match.Local.Announce(new DestroyEntityCommandDto { ids = [match.Id("doll"), match.Id("gnome"), new EntityId(99)] });
        match.Settle();

        // Ids are compared in order and across all destroy commands, so a unit reported twice
        // would show up here.
        Assert.Equal([match.Id("gnome"), match.Id("doll")], match.Sent.OfType<DestroyEntityCommandDto>().SelectMany(static command => command.ids!));
        Assert.Equal((false, false, 2), (match.Has("gnome"), match.Has("doll"), casts));
    }

    [Theory]
    [InlineData("gnome", true)]
    [InlineData("gnome doll", false)]
    [InlineData("ours", true)]
    public void The_queue_waits_for_the_death_of_a_hero_or_of_one_hireling_but_several_fall_together(string victims, bool waits)
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1").Hireling("gnome", at: "b1").Hireling("doll", at: "c1", "PlushDoll").Begin();

        Array.ForEach(victims.Split(' '), victim => Hit(match, victim, 1000));
        // Long enough for the deaths to begin but too short for them to end, which is why the
        // victims must still be found below.
        match.Game.Run(seconds: 0.3);

        Assert.Equal(waits, match.Module<ICommandModule>().HasActiveCommand);
        Assert.All(victims.Split(' '), victim => Assert.True(match.Has(victim)));
        Assert.All(victims.Split(' '), victim => Assert.False(match.Settle().Has(victim)));
    }

    [Fact]
    public void Who_is_not_the_speaker_reports_nothing_and_buries_the_unit_when_the_command_comes()
    {
        // The gnome is player 2's own, yet its client stays silent because player 1 has the turn:
        // owning the unit does not make it the one to report.
        using var match = DrawnMatch.OnBoard("flat 1x1", localPlayer: 2).Hireling("their gnome", at: "a1").Begin();

        Hit(match, "their gnome", 500);
        // Settling changes nothing here; the dead unit remains on the board until the command
        // comes.
        Assert.True(match.Settle().Has("their gnome"));

        match.Local.Announce(new DestroyEntityCommandDto { ids = [match.Id("their gnome")] }, sender: LocalMatch.First.Id);
        Assert.False(match.Settle().Has("their gnome"));
        Assert.Empty(match.Sent);
    }

    private static DrawnMatch WithGnome() =>
        DrawnMatch.OnBoard("flat 1x1").WithFigures("MadGnome", hitPoints: 100, attack: 30).Hireling("gnome", at: "a1").Begin();

    /// <summary>
    /// The hit names no source piece and returns the damage as the system answers it. It does not
    /// settle the match, so callers can look at the moment before the death has played out.
    /// </summary>
    private static int Hit(DrawnMatch match, string unit, int amount, EEffectNumberType type = EEffectNumberType.FixedValue) =>
        match.Module<IEntityModule>().EntitySystem<ReceiveDamageEntitySystem>()
            .ReceiveDamage(new HitInfo { Source = EntityId.Invalid, Target = match.Id(unit), Damage = amount, DamageType = type });

    /// <summary>
    /// Joins every report, so one comparison checks number and value: no report gives an empty
    /// text, and two would give two figures.
    /// </summary>
    private static string ReportedHealth(DrawnMatch match) => string.Join(' ', match.Sent.OfType<UpdateEntityHealthDto>().Select(static report => report.health));
}
