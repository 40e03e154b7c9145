/*
 * Checks statuses that act when something happens: a turn, a step into a guard zone, an attack, a
 * death, another status coming or going, a unit appearing. Each test starts from
 * StatusStories.Duel, defines a status with the effect under test, gives it to a unit, plays
 * orders and compares what the units carry or have lost. The calls change the match in place, so
 * their order is part of the test, even inside an assertion.
 */
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Status;

public sealed class EventStatusTests
{
    /// <summary>
    /// A row names a hook and the steps that must change the counter, in the order they are played.
    /// OnOwnerTurnStart gives "our turn, dawn" because turns alternate: theirs, ours, theirs at
    /// dusk, ours at dawn. "owner casts" stands in no row, so a spell must not pass for a basic
    /// attack.
    /// </summary>
    [Theory]
    [InlineData(EHookType.OnOwnerTurnStart, "our turn, dawn")]
    [InlineData(EHookType.OnAnyTurnStart, "their turn, our turn, dusk, dawn")]
    [InlineData(EHookType.OnDayBegin, "dawn")]
    [InlineData(EHookType.OnNightBegin, "dusk")]
    [InlineData(EHookType.OnDayNightBegin, "dusk, dawn")]
    [InlineData(EHookType.OnEnemyEnterGuardZone, "caster comes near")]
    [InlineData(EHookType.OnOwnerEnterGuardZone, "owner comes near")]
    [InlineData(EHookType.OnStatusCasterMove, "caster comes near")]
    [InlineData(EHookType.OnStatusCasterUseBasicAttack, "caster attacks")]
    [InlineData(EHookType.OnUseBasicAttack, "owner attacks")]
    [InlineData(EHookType.OnStatusCasterDeath, "caster dies")]
    public void A_status_answers_its_own_event_and_no_other(EHookType hook, string answered)
    {
        // Left at its default, the effect uses up a stack per answer. Nine stacks outlast the
        // busiest row, OnAnyTurnStart with four; a lone stack would be gone after the first answer
        // and hide the later ones.
        using var match = StatusStories.Duel().Hireling("owner", at: "d1").Hireling("their caster", at: "d3")
            .Define(new StatusData { Id = new("Counter"), StartingStack = 9 }, new EventStatusEffectData { Hook = hook })
            .Give("owner", "Counter", from: "their caster");
        (string Name, Action Happen)[] events =
        [
            ("their turn", () => match.NextTurn()),
            ("our turn", () => match.NextTurn()),
            ("dusk", () => match.NextTurnAt(dayStep: 8)),
            ("dawn", () => match.NextTurnAt(dayStep: 0)),
            ("caster comes near", () => match.Move("their caster", "d3 d2")),
            ("owner comes near", () => match.Move("owner", "d1 e1")),
            ("caster attacks", () => match.Attack("their caster", "owner")),
            ("owner attacks", () => match.Attack("owner", "their caster")),
            ("owner casts", () => match.Cast("FireBall", on: "f6", by: "owner")),
            ("caster dies", () => match.Hit("their caster", 1000)),
        ];

        // Where is lazy: the steps are played while string.Join below reads the names, once and in
        // list order. Reading changed a second time would play them again.
        var changed = events.Where(step =>
        {
            var before = match.StatusesOf("owner");
            step.Happen();
            return match.StatusesOf("owner") != before;
        });

        Assert.Equal(answered, string.Join(", ", changed.Select(static step => step.Name)));
    }

    /// <summary>
    /// The result lists the guard, then the gnome. The gnome is both the caster of the status and
    /// the one who enters the zone, so a single move sets off either hook. OnStatusCasterMove
    /// brings no target along, which is why the two OnTarget effects do nothing there.
    /// </summary>
    [Theory]
    [InlineData(EHookType.OnEnemyEnterGuardZone, EEventStatusEffect.CastSpellOnSelf, "hurt [Alert], []")]
    [InlineData(EHookType.OnEnemyEnterGuardZone, EEventStatusEffect.CastSpellOnOwnTile, "hurt [Alert], []")]
    [InlineData(EHookType.OnEnemyEnterGuardZone, EEventStatusEffect.CastSpellOnTarget, "[Alert], hurt []")]
    [InlineData(EHookType.OnEnemyEnterGuardZone, EEventStatusEffect.ApplyStatusOnSelf, "[Alert, SlowStatus], []")]
    [InlineData(EHookType.OnEnemyEnterGuardZone, EEventStatusEffect.ApplyStatusOnTarget, "[Alert], [SlowStatus]")]
    [InlineData(EHookType.OnEnemyEnterGuardZone, EEventStatusEffect.RemoveStatus, "[], []")]
    [InlineData(EHookType.OnStatusCasterMove, EEventStatusEffect.CastSpellOnTarget, "[Alert], []")]
    [InlineData(EHookType.OnStatusCasterMove, EEventStatusEffect.ApplyStatusOnTarget, "[Alert], []")]
    public void A_status_acts_on_its_owner_or_on_who_enters_the_guard_zone(EHookType hook, EEventStatusEffect effect, string afterwards)
    {
        using var match = StatusStories.Duel().Hireling("guard", at: "d1").Hireling("their gnome", at: "d3")
            .Define("Alert", new EventStatusEffectData { Hook = hook, Effect = effect, SpellId = new("BurnTick"), StatusId = new("SlowStatus") })
            .Give("guard", "Alert", from: "their gnome");

        match.Move("their gnome", "d3 d2");

        Assert.Equal(afterwards, string.Join(", ", new[] { "guard", "their gnome" }.Select(unit => $"{(match.DamageOf(unit) > 0 ? "hurt " : "")}[{match.StatusesOf(unit)}]")));
    }

    /// <summary>
    /// The last three values tell what ours carries once Mark has come, what is left once it is
    /// taken, and whether a spell hurt. With ApplyStatusOnSelf on removal, Mark returns at once;
    /// with RemoveStatus, Watch and Mark are both gone on arrival.
    /// </summary>
    [Theory]
    [InlineData(true, EOnStatusEffectEvent.ConsumeStack, "Watch, Mark", "Watch", false)]
    [InlineData(false, EOnStatusEffectEvent.ConsumeStack, "Watch x2, Mark", "Watch", false)]
    [InlineData(true, EOnStatusEffectEvent.RemoveStatus, "", "", false)]
    [InlineData(false, EOnStatusEffectEvent.ApplyStatusOnSelf, "Watch x2, Mark", "Watch x2, Mark", false)]
    [InlineData(true, EOnStatusEffectEvent.CastSpellOnSelf, "Watch x2, Mark", "Watch x2", true)]
    public void A_status_answers_the_coming_or_going_of_another_on_its_owner(bool onAdded, EOnStatusEffectEvent effect, string given, string taken, bool isHurt)
    {
        StatusDataId mark = new("Mark");
        using var match = StatusStories.Duel().Define("Mark").Define(
            new StatusData { Id = new("Watch"), StartingStack = 2 },
            new OnStatusEffectData { HookStatusId = mark, ApplyOnAdded = onAdded, ApplyOnRemoved = !onAdded, Effect = effect, StatusId = mark, SpellId = new("BurnTick") });
        // Mark comes and goes on the enemy first. A Watch that also answered for other units would
        // show it in the stacks checked below.
        match.Give("ours", "Watch").Give("theirs", "Mark").Take("theirs", "Mark");

        Assert.Equal(given, match.Give("ours", "Mark").StatusesOf("ours"));
        Assert.Equal((taken, isHurt), (match.Take("ours", "Mark").StatusesOf("ours"), match.DamageOf("ours") > 0));
    }

    [Fact]
    public void A_delay_holds_the_answer_back()
    {
        using var match = StatusStories.Duel().Define("Fuse", new EventStatusEffectData { Hook = EHookType.OnAnyTurnStart, EffectDelay = 1.5f }).Give("ours", "Fuse");

        match.Local.BeginTurn();
        // 14 frames of 0.1 make 1.4 seconds, just short of the delay of 1.5; the two further
        // frames make 1.6.
        match.Game.Run(frames: 14, seconds: 0.1);
        Assert.Equal("Fuse", match.StatusesOf("ours"));

        match.Game.Run(frames: 2, seconds: 0.1);
        Assert.Equal("", match.StatusesOf("ours"));
    }

    [Fact]
    public void A_banner_blesses_the_allies_that_are_there_and_those_that_come_while_it_lasts()
    {
        using var match = StatusStories.Duel().Hireling("early", at: "d1");
        var allies = match.Definitions.Spells[new SpellId("NymphSong")].Validation;
        match.Define("Banner", new ApplyStatusOnUnitSpawnData { TargetValidation = allies, StatusId = new("ToughStatus") });

        // One unit for each case: early is there beforehand, late comes under the banner, their
        // gnome is an enemy, and too late comes once the banner is gone. The blessings already
        // given must outlast it.
        match.Give("ours", "Banner").Hireling("late", at: "e1").Hireling("their gnome", at: "g4").Take("ours", "Banner").Hireling("too late", at: "f1");

        string[] units = ["ours", "early", "late", "too late", "theirs", "their gnome"];
        Assert.Equal(["ours", "early", "late"], units.Where(unit => match.StatusesOf(unit) == "ToughStatus"));
    }

    [Fact]
    public void A_last_breath_hits_enemies_that_come_near_and_takes_its_owner_along()
    {
        using var match = StatusStories.Duel().Hireling("ghost", at: "d1").Hireling("friend", at: "f1").Hireling("their gnome", at: "d4")
            .Define("Haunting", new TheLastBreathStatusEffectData { Pattern = new("Square1"), SpellToCast = new("BurnTick") })
            .Give("ghost", "Haunting");

        // Both walkers end beside the ghost on d1, at e1 and d2, so their side alone makes the
        // difference.
        match.Move("friend", "f1 e1").Move("their gnome", "d4 d3 d2");

        Assert.Equal((false, true), (match.DamageOf("friend") > 0, match.DamageOf("their gnome") > 0));
        // Taking the status away is what removes the ghost; no blow is struck.
        Assert.False(match.Take("ghost", "Haunting").Has("ghost"));
    }
}
