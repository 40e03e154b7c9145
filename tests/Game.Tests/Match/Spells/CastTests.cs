/*
 * Runs spells in small drawn matches and compares the board, the clock, the logged errors and the
 * spell module's answers with what is expected. Each test opens its own match through Arena, and
 * many put a made-up spell named Test into it. DrawnMatch.Cast plays a cast out before it returns,
 * while ISpellModule.Cast only starts a task, which leaves a test room to act before frames are
 * run. Tell wraps an action and gives the changes it made as text, so a unit that is not mentioned
 * was not changed.
 */
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>Whether a spell may be cast, and how a cast runs.</summary>
public sealed class CastTests
{
    /// <summary>
    /// At 10 a hit, the expected texts show how often a unit was struck: -10 is once, -20 is twice.
    /// </summary>
    private static readonly ApplyDamageEffectData hit = new() { Damage = 10 };

    /// <summary>
    /// FireBall passes with 3 mana and fails with 2, so the mana that counts is that of the
    /// caster's own player. VovAvoVnowStorm at night is refused for the hour when the caster is
    /// free and for the status when it is silenced, which shows that silence is looked at first.
    /// BasicMelee passes even under silence.
    /// </summary>
    [Theory]
    [InlineData("FireBall", "ours", Arena.Day, null, EUserActionError.None)]
    [InlineData("Snowstorm", "ours", Arena.Day, null, EUserActionError.NotEnoughtMana)]
    [InlineData("FireBall", "theirs", Arena.Day, null, EUserActionError.NotEnoughtMana)]
    [InlineData("SunBolt", "their golem", Arena.Night, null, EUserActionError.None)]
    [InlineData("VovAvoVnowStorm", "ours", Arena.Night, null, EUserActionError.SunpopOnly)]
    [InlineData("MidnightSun", "ours", Arena.Day, null, EUserActionError.NightOnly)]
    [InlineData("MidnightSun", "ours", Arena.Night, null, EUserActionError.None)]
    [InlineData("VovAvoVnowStorm", "ours", Arena.Night, "SilenceStatus", EUserActionError.StatusPrevent)]
    [InlineData("BasicMelee", "ours", Arena.Day, "SilenceStatus", EUserActionError.None)]
    public void Silence_refuses_first_then_the_time_of_day_then_the_owners_mana(string card, string caster, int dayStep, string? status, EUserActionError expected)
    {
        using var match = Arena.Begin(dayStep);
        match.Local.Room.SetMana(LocalMatch.First, 3);
        match.Local.Room.SetMana(LocalMatch.Second, 2);
        // The status has to be in place before the question is asked; without one the match is
        // only settled.
        _ = status is null ? match.Settle() : match.Give(caster, status);

        Assert.Equal(expected, match.Module<ISpellModule>().CanCastSpell(new SpellCostInfo(match.Id(caster), match.Definitions.Spells[match.Spell(card)])));
    }

    [Fact]
    public void Only_cards_leave_the_combat_action_unspent()
    {
        using var match = Arena.Begin();
        // The order counts: SunBolt is the one that costs None, the other three cost Combat.
        Assert.Equal(
            [EPlayerActionType.None, EPlayerActionType.Combat, EPlayerActionType.Combat, EPlayerActionType.Combat],
            "SunBolt MadGnome Hook BasicMelee".Split().Select(spell => match.Module<ISpellModule>().GetSpellActionCost(match.Spell(spell))));
    }

    /// <summary>
    /// The damage is measured in one match and then tried on both sides of the limit in two fresh
    /// ones. If a spell takes 40, a target with 40 health must be foreseen dead and one with 41
    /// alive, and the real cast must bear out both.
    /// </summary>
    [Theory]
    [InlineData("SunBolt", "d4", "")]
    [InlineData("SunBolt", "d4", "ShieldStatus01")]
    [InlineData("BasicMelee", "d4", "")]
    [InlineData("BasicMelee", "d4", "ArgonautHideStatus")]
    [InlineData("BasicMelee", "d4", "ShadowStatus")]
    [InlineData("BasicMelee", "d4", "BacklashStatus01")]
    [InlineData("FireBall", "d4", "")]
    [InlineData("FireBall", "e4", "")]
    public void A_kill_is_foreseen_with_attack_area_and_statuses_and_asking_uses_nothing_up(string spell, string on, string status)
    {
        using var measured = Begin();
        var unharmed = measured.HealthOf("theirs");
        var damage = unharmed - measured.Cast(spell, on).HealthOf("theirs");
        // The target has to survive the measuring, since a hit that emptied its health would show
        // only what was left and not the full damage. A hit of 0 would give no limit to test.
        Assert.InRange(damage, 1, unharmed - 1);

        foreach (var kills in new[] { true, false })
        {
            using var match = Begin().SetHealth("theirs", kills ? damage : damage + 1);
            // Taken before the question, so that a status used up by merely asking would show as a
            // difference.
            var before = match.Board;

            Assert.Equal(kills, match.Module<ISpellModule>().WillKillUnit(match.Spell(spell), match[on], match.Id("ours"), match.Id("theirs")));
            Assert.Equal(before, match.Board);
            Assert.Equal(kills, match.Cast(spell, on).HealthOf("theirs") == 0);
        }

        // Gives a new match at each call, which the caller disposes of. An empty status stands for
        // none.
        DrawnMatch Begin() => status.Length > 0 ? Arena.Begin().Give("theirs", status) : Arena.Begin();
    }

    [Fact]
    public void Targets_are_found_after_the_base_effects_and_play_side_by_side()
    {
        // The base effect moves the caster to e4, and the area is then taken around that tile, so
        // the three expected hits depend on the move coming first.
        using var match = Arena.Begin().WithSpell(new SpellDefinition
        {
            TargetComputation = ESpellTargetComputation.ValidTargetsInAoeFromSource,
            CastPattern = new("Range1"),
            BaseSpellEffects = [new TeleportEntityEffectData()],
            SpellEffects = [new WaiterEffectData { TimeToWait = 1 }, hit],
        });
        var (spells, clock) = (match.Module<ISpellModule>(), match.Game.Platform.Clock);
        var start = clock.GameTime;

        var changes = match.Tell(() =>
        {
            var cast = spells.Cast(new SpellId("Test"), [match["e4"]], match.Id("ours"));
            // Holds as soon as the cast has started, before the game is run any further.
            Assert.True(spells.IsCasting);
            match.Game.Run(until: cast);
        });

        Assert.Equal("ours to e4; theirs -10; their golem -10; their bear -10", changes);
        // The three targets share one second of waiting; waits played one after another would come
        // to about 3.
        Assert.InRange(clock.GameTime - start, 1, 1.5);
        Assert.False(spells.IsCasting);
    }

    [Fact]
    public void An_error_in_a_listener_an_effect_or_a_whole_cast_is_logged_and_the_match_goes_on()
    {
        // Two effects that fail stand before the hit, which must still land.
        using var match = Arena.Begin().WithSpell(new ApplyStatusEffectData { StatusId = new("Unknown") }, new RotateEffectData { RotateTo = (EEffectTarget)3 }, hit);
        var spells = match.Module<ISpellModule>();
        List<(SpellId, EntityId)> heard = [];
        // Added first, so that the second listener hears of the cast only if this exception is
        // contained.
        spells.SpellCast.AddListener((_, _) => throw new InvalidOperationException("A listener's own fault."));
        spells.SpellCast.AddListener((spell, caster) => heard.Add((spell, caster)));

        spells.Cast(new SpellId("Unknown"), [match["d4"]], match.Id("ours"));

        Assert.Equal("theirs -10", match.Tell(() => match.Cast("Test", on: "d4")));
        // A single entry, so the cast of the unknown spell was not announced.
        Assert.Equal([(new SpellId("Test"), match.Id("ours"))], heard);
        // One for the unknown spell, one for each of the two failing effects and one for the
        // listener.
        Assert.Equal(4, match.TakeErrors().Length);
    }

    [Theory]
    [InlineData("SunBolt", "d4", "theirs")]
    [InlineData("ChainLightning", "e5", "their golem")]
    [InlineData("FireBall", "d4", "friend")]
    [InlineData("FrostBitterSBreath", "d4", "friend")]
    [InlineData("PullOfTheNewMoon", "f3", "friend")]
    public void A_cast_ends_quietly_when_its_caster_or_target_leaves_the_board(string card, string on, string leaver)
    {
        using var match = Arena.Begin();

        var changes = match.Tell(() =>
        {
            // Only started here, so that the removal comes while the cast is still under way.
            // Where the leaver is the friend it is the caster that goes, otherwise a unit the
            // spell is aimed at.
            var cast = match.Module<ISpellModule>().Cast(match.Spell(card), [match[on]], match.Id("friend"));
            match.Module<IEntityModule>().RemoveEntity(match.Id(leaver));
            match.Settle();
            // Completed means that the task has neither failed nor been left hanging.
            Assert.Equal(FrameTaskState.Completed, cast.State);
        });

        Assert.Equal(leaver + " gone", changes);
    }

    [Fact]
    public void Two_chains_at_once_each_hit_everybody()
    {
        using var match = WithJumps(EAdditionalTargets.Chain);
        var changes = match.Tell(() =>
        {
            // Not waited for, so that the cast on d4 begins while this one is still running. Each
            // takes 10 from every enemy; if the two shared their record of units already hit, some
            // would end at -10.
            match.Module<ISpellModule>().Cast(new SpellId("Test"), [match["h3"]], match.Id("friend"));
            match.Cast("Test", on: "d4");
        });

        Assert.Equal("theirs -20; their golem -20; their bear -20; their gnome -20", changes);
    }

    /// <summary>
    /// From d4 the chain gets to all four enemies, but with the rock on g3 it finds nobody beyond
    /// h3. A ricochet from h3 adds one unit, and one that is given two targets adds none.
    /// </summary>
    [Theory]
    [InlineData(EAdditionalTargets.Chain, "d4", false, "theirs -10; their golem -10; their bear -10; their gnome -10")]
    [InlineData(EAdditionalTargets.Chain, "h3", true, "their gnome -10")]
    [InlineData(EAdditionalTargets.Ricochet_1, "h3", false, "their bear -10; their gnome -10")]
    [InlineData(EAdditionalTargets.Ricochet_1, "h3 d4", false, "theirs -10; their gnome -10")]
    public void A_chain_jumps_as_far_as_it_sees_and_a_ricochet_until_two_are_hit(EAdditionalTargets kind, string on, bool hasRock, string expected)
    {
        using var match = WithJumps(kind);
        _ = hasRock ? match.Piece("rock", at: "g3", "Rock") : match;

        Assert.Equal(expected, match.Tell(() => match.Cast("Test", on)));
    }

    [Fact]
    public void A_chain_does_not_jump_from_a_unit_that_is_gone()
    {
        using var match = Arena.Begin();
        var stats = match.Module<IStatsModule>();
        // The gnome is removed by the very hit it takes, so the chain has lost its starting point
        // when it would go on.
        stats.RegisterStatModifiedEvent(match.Entity("their gnome").StatsPackId, EStat.HitPoints, (_, _, _) => match.Module<IEntityModule>().RemoveEntity(match.Id("their gnome")));

        Assert.Equal("their gnome gone", match.Tell(() => match.Cast("ChainLightning", on: "h3")));
    }

    /// <summary>The spell "Test" goes on from its target to others.</summary>
    private static DrawnMatch WithJumps(EAdditionalTargets kind)
    {
        // Not disposed of here, since the caller goes on using the match and owns it.
        var match = Arena.Begin();
        // Borrowing SunBolt's validation lets Test be aimed at whatever SunBolt may be aimed at;
        // only the kind of jump differs between callers.
        return match.WithSpell(new SpellDefinition
        {
            TargetComputation = ESpellTargetComputation.ValidTargets,
            Validation = match.Definitions.Spells[match.Spell("SunBolt")].Validation,
            AdditionalTargets = kind,
            AoePattern = new("Range2"),
            SpellEffects = [hit],
        });
    }
}
