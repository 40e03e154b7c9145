/*
 * Checks the status module itself: stacking, groups, durations, the order of work at a turn start,
 * errors, removal and what is reported to the other client. Tests define small statuses, give them
 * through the match, and then look at the texts of StatusesOf and Reports or at the module's own
 * status objects and events. Some go past the helpers to cast a spell, change a duration or ask
 * for a damage forecast directly. WardData and Ward at the end are a status effect written for the
 * forecast test.
 */
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Game.Match.Status.Effects.Modifiers;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Status;

public sealed class StatusModuleTests
{
    /// <summary>
    /// A report lists the stack of each status the unit carries, and bars part one report from the
    /// next. At the limit of 3 the fourth gift changes nothing and sends no report. In the last row
    /// the copies stand side by side, and the limit does not bound their number.
    /// </summary>
    [Theory]
    [InlineData("Group", -1, "Rage x4", "1 | 2 | 3 | 4")]
    [InlineData("Group", 3, "Rage x3", "1 | 2 | 3")]
    [InlineData("", 3, "Rage, Rage, Rage, Rage", "1 | 1 1 | 1 1 1 | 1 1 1 1")]
    public void A_status_stacks_within_its_group_and_each_stack_is_reported(string group, int maxStack, string statuses, string reports)
    {
        using var match = StatusStories.Duel()
            .Define(new StatusData { Id = new("Rage"), StatusGroupId = new(group), Stackable = true, MaxStack = maxStack });

        match.GiveAll("ours", "Rage Rage Rage Rage");

        Assert.Equal((statuses, reports), (match.StatusesOf("ours"), match.Reports()));
    }

    /// <summary>
    /// The new status wins with a priority of 0 against 5 in the first four rows, so priority
    /// counts only under HigherPriority. There it has to be truly higher: 6 wins, while 5 against 5
    /// leaves the old one in place without any event.
    /// </summary>
    [Theory]
    [InlineData(EStatusConflictResolution.Refresh, 0, "-Old +New")]
    [InlineData(EStatusConflictResolution.AddDuration, 0, "-Old +New")]
    [InlineData(EStatusConflictResolution.CancelAdd, 0, "-Old +New")]
    [InlineData(EStatusConflictResolution.Replace, 0, "-Old +New")]
    [InlineData(EStatusConflictResolution.HigherPriority, 6, "-Old +New")]
    [InlineData(EStatusConflictResolution.HigherPriority, 5, "")]
    public void The_new_status_decides_who_keeps_the_place_in_a_group(EStatusConflictResolution resolution, int priority, string news)
    {
        using var match = StatusStories.Duel()
            .Define(new StatusData { Id = new("Old"), StatusGroupId = new("Group"), Priority = 5 })
            .Define(new StatusData { Id = new("New"), StatusGroupId = new("Group"), Priority = priority, ConflictResolution = resolution })
            .Give("ours", "Old");
        List<string> heard = [];
        // The listeners join after Old was given, so they hear only the contest. The removal has
        // to be announced before the addition.
        match.Module<IStatusModule>().OnStatusAddedEvent.AddListener((status, _) => heard.Add($"+{status}"));
        match.Module<IStatusModule>().OnStatusRemovedEvent.AddListener((status, _) => heard.Add($"-{status}"));

        match.Give("ours", "New");

        Assert.Equal(news, string.Join(' ', heard));
        Assert.Equal(news == "" ? "Old" : "New", match.StatusesOf("ours"));
    }

    /// <summary>
    /// The status starts with two stacks of two turns. Taking two turns costs one stack and starts
    /// the next with its full two turns; doing so twice removes the status, which reads as 0 and 0.
    /// A status without duration ignores the change and keeps both stacks.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 2, 3)]
    [InlineData(true, -1, 2, 1)]
    [InlineData(true, -2, 1, 2)]
    [InlineData(true, -2, 0, 0, 2)]
    [InlineData(false, -2, 2, 0)]
    public void Turns_taken_from_a_status_cost_a_stack_once_they_run_out(bool isTimed, int turns, int stack, int duration, int times = 1)
    {
        using var match = StatusStories.Duel()
            .Define(new StatusData { Id = new("Spell"), StartingStack = 2, HasDuration = isTimed, AuthoredDuration = isTimed ? 2 : 0 })
            .Give("ours", "Spell");
        var status = match.Module<IStatusModule>().GetStatuses(match.Id("ours")).Single();

        for (var i = 0; i < times; i++)
        {
            status.ModifyDuration(turns);
        }

        // Looked up afresh, since the object changed above may no longer be among the unit's
        // statuses.
        var left = match.Module<IStatusModule>().GetStatuses(match.Id("ours")).SingleOrDefault();
        Assert.Equal((stack, duration), (left?.Stack ?? 0, left?.Duration ?? 0));
    }

    [Theory]
    [InlineData(1, false, false, 1)]
    [InlineData(2, false, false, 2)]
    [InlineData(2, true, false, 3)]
    [InlineData(2, false, true, 2)]
    public void A_status_lasts_its_turns_and_no_longer_for_a_further_stack(int duration, bool addsApplyTurn, bool isStacked, int turns)
    {
        // Three turns pass first, so the status starts at a turn other than 0 and its end must be
        // counted from there.
        using var match = StatusStories.Duel().NextTurn(3).Define(new StatusData
        {
            Id = new("Timed"),
            StatusGroupId = new("Timed"),
            Stackable = true,
            HasDuration = true,
            AuthoredDuration = duration,
            AddApplyTurnToDuration = addsApplyTurn,
        });

        // This leads to the last turn in which the status must hold. A second stack given there
        // must not lengthen it, so the next turn ends both.
        match.Give("ours", "Timed").NextTurn(turns - 1).GiveAll("ours", isStacked ? "Timed" : "");

        Assert.StartsWith("Timed", match.StatusesOf("ours"));
        Assert.Equal("", match.NextTurn().StatusesOf("ours"));
    }

    [Fact]
    public void A_status_counts_from_the_turn_that_is_shown_even_when_the_room_is_ahead()
    {
        using var match = StatusStories.Duel();
        // The room already says turn 1 while this client still shows turn 0. Counting from the
        // room's number would make the status last a turn too long.
        match.Local.Client.Set(RoomProperties.TimerState, new() { turnNumber = 1, remainingTime = 45_000 });

        match.Give("theirs", "StunStatus");

        Assert.Equal(0, match.Module<IStatusModule>().GetStatuses(match.Id("theirs"))[0].CreateTurn);
    }

    [Fact]
    public void A_turn_start_ends_no_status_before_all_have_answered()
    {
        using var match = StatusStories.Duel().Give("theirs", "BurnStatus");
        var burn = match.NextTurn().DamageOf("theirs");
        // Half of it goes into a shadow that ends with this very turn start.
        match.Give("ours", "BurnStatus").Define(
            new StatusData { Id = new("Brief"), HasDuration = true, AuthoredDuration = 1 }, new ModifyDamageReceivedStatusEffectData { Percentage = -50 });
        // At this turn start the burn strikes and Brief runs out. Were Brief removed first, the
        // burn would land in full.
        match.Give("ours", "Brief").NextTurn();
        Assert.Equal((burn / 2, "BurnStatus"), (match.DamageOf("ours"), match.StatusesOf("ours")));
    }

    [Theory]
    [InlineData("three stacks", "Mark", "Mark, Mark, Rage x3")]
    [InlineData("no stack", "Mark", "Mark, Mark")]
    [InlineData("on the caster", "Mark, Rage", "Mark, Mark")]
    [InlineData("only at the centre", "Mark", "Mark, Mark")]
    [InlineData("remove one", "Mark", "Mark")]
    [InlineData("remove what is not there", "Mark", "Mark, Mark")]
    [InlineData("remove all", "Mark", "")]
    [InlineData("remove from the caster", "", "Mark, Mark")]
    public void Spells_give_and_take_statuses(string spell, string ours, string theirs)
    {
        StatusDataId rage = new("Rage"), mark = new("Mark");
        // One effect for each row, with the last arm serving "remove from the caster". The spell
        // made from it has no other effect, so any change in the statuses comes from here.
        BaseSpellEffectData effect = spell switch
        {
            "three stacks" => new ApplyStatusEffectData { StatusId = rage, StackToAdd = 3 },
            "no stack" => new ApplyStatusEffectData { StatusId = rage, StackToAdd = 0 },
            "on the caster" => new ApplyStatusEffectData { StatusId = rage, ApplyOnSource = true },
            "only at the centre" => new ApplyStatusEffectData { StatusId = rage, OnlyAtCenter = true },
            "remove one" => new RemoveStatusEffectData { StatusId = mark },
            "remove what is not there" => new RemoveStatusEffectData { StatusId = rage },
            "remove all" => new RemoveStatusEffectData { RemoveAll = true },
            _ => new RemoveStatusEffectData { StatusId = mark, FromCaster = true },
        };
        // Mark has no group, so the enemy can carry two separate copies and "remove one" can be
        // told from "remove all". Rage has one and stacks.
        using var match = StatusStories.Duel().Define(new StatusData { Id = mark }).Define(new StatusData { Id = rage, StatusGroupId = new("Rage"), Stackable = true });
        match.Definitions.Add(new SpellId("Test"), new SpellDefinition { SpellEffects = [effect] });
        match.Give("ours", "Mark").GiveAll("theirs", "Mark Mark");

        // The cast is centred on f5 while its target stands on f6. That is why the effect limited
        // to the centre gives nothing.
        match.Module<ISpellModule>().Cast(new SpellId("Test"), [new SpellTarget(match["f5"], match.Id("theirs"))], match.Id("ours"));

        // Settle has to run before either side is read; the tuple is built from left to right, so
        // it does.
        Assert.Equal((ours, theirs), (match.Settle().StatusesOf("ours"), match.StatusesOf("theirs")));
    }

    [Fact]
    public void A_failing_status_or_listener_is_logged_and_holds_up_nothing()
    {
        // Broken names a status that does not exist, once for each turn start and once for a hit,
        // so both of its effects fail when they are called on.
        using var match = StatusStories.Duel().Define(
            "Broken",
            new EventStatusEffectData { Hook = EHookType.OnAnyTurnStart, Effect = EEventStatusEffect.ApplyStatusOnSelf, StatusId = new("Unknown") },
            new BackdraftStatusEffectData { StatusToApplyOnFirstMeleeHit = new("Unknown") });
        match.Define("Half", new ModifyDamageReceivedStatusEffectData { Percentage = -50 }).GiveAll("theirs", "HirelingSleepStatus BurnStatus Broken");
        match.Module<IStatusModule>().OnStatusAddedEvent.AddListener(static (_, _) => throw new InvalidOperationException());

        Assert.Equal(5, match.Give("theirs", "Half").Hit("theirs", 10).DamageOf("theirs"));
        Assert.True(match.NextTurn().DamageOf("theirs") > 5);

        // One error comes from the listener when Half is added, one from Broken at the hit and one
        // from Broken at the turn start. In spite of them the hit was halved to 5, the burn struck
        // and the sleep ended.
        Assert.Equal(3, match.TakeErrors().Length);
        Assert.Equal("BurnStatus, Broken, Half", match.StatusesOf("theirs"));
    }

    [Fact]
    public void Statuses_go_without_a_word_with_their_owner_and_with_the_match()
    {
        using var match = StatusStories.Duel().Hireling("their snowman", at: "c2", "SolsticeSnowman");
        var statuses = match.Module<IStatusModule>();
        // Clearing what was sent so far leaves only later reports for the check at the end.
        match.GiveAll("their snowman", "StunStatus").Give("ours", "StunStatus").Sent.Clear();
        statuses.OnStatusRemovedEvent.AddListener(static (status, _) => Assert.Fail($"{status} was announced."));

        // The snowman stood next to our hero and would burst at dusk, so damage there would mean
        // that a dead unit's status still answers.
        match.Hit("their snowman", 1000).NextTurnAt(dayStep: 8);
        Assert.Empty(statuses.GetStatuses(match.Id("their snowman")));
        Assert.Equal(0, match.DamageOf("ours"));

        match.Local.End();
        Assert.Empty(statuses.GetStatuses(match.Id("ours")));
        Assert.Equal("", match.Reports());
    }

    [Fact]
    public void The_blow_that_kills_gives_no_status()
    {
        using var match = StatusStories.Duel().Hireling("their golem", at: "c2", "RukGolem").SetHealth("their golem", 1);
        // With 1 health left the golem dies of the spell's damage, so any status announced from
        // here on would have gone to a dead unit.
        match.Module<IStatusModule>().OnStatusAddedEvent.AddListener(static (status, _) => Assert.Fail($"{status} was announced."));

        Assert.False(match.Cast("RimeKingsBite", on: "c2").Has("their golem"));
    }

    [Fact]
    public void Asking_what_a_blow_would_take_changes_no_status_whatever_its_kind_does()
    {
        using var match = StatusStories.Duel().Define("Rage").Define(new StatusData { Id = new("Ward"), StartingStack = 2 }, new WardData()).GiveAll("theirs", "Ward");
        var (reports, health) = (match.Reports(), match.HealthOf("ours"));

        // Foresee runs the ward's own code, which reflects, gives a status and spends a stack. It
        // has to return the damage of 10 that the ward sets while none of those acts takes effect.
        var foreseen = match.Module<IEntityModule>().EntitySystem<ReceiveDamageEntitySystem>().Foresee(
            new HitInfo { Source = match.Id("ours"), Target = match.Id("theirs"), Damage = 40, SpellId = match.Spell("BasicMelee") });
        // Lets anything still waiting play out, so that a delayed effect of the question would
        // show as well.
        match.Settle();
        Assert.Equal((10, "Ward x2", reports, health), (foreseen, match.StatusesOf("theirs"), match.Reports(), match.HealthOf("ours")));

        match.Hit("theirs", 40);
        // The real blow does what the question did not: half of 40 goes back to the attacker, a
        // stack is spent and Rage arrives.
        Assert.Equal(("Ward, Rage", health - 20), (match.StatusesOf("theirs"), match.HealthOf("ours")));
    }

    [Fact]
    public void Both_clients_have_the_same_statuses_and_only_the_speaker_reports_them()
    {
        // The same arrangement is built on both clients, so each can be compared with the other
        // after orders given on the first alone.
        var clients = DrawnMatch.OnTwoClients("flat 5x5", static match =>
            match.Hero("ours", at: "b2", abilities: ["StingOfZIkverel", "Sunburn"]).Hero("theirs", at: "b3", "Vorira", abilities: ["WingedStrike", "RukSolid"]).Begin());
        using DrawnMatch first = clients.First, second = clients.Second;

        first.Cast("StingOfZIkverel", on: "b3").NextTurn();

        Assert.Equal(first.Board, second.Board);
        Assert.Equal("SunburnStatus, ToughStatus, BurnStatus", second.StatusesOf("theirs"));
        // There is no bar in either text, so each client sent one report. The second's matches the
        // three single stacks seen above; the first's still has a 2 in last place.
        Assert.Equal(("1 1 2", "1 1 1"), (first.Reports(), second.Reports()));
    }

    /// <summary>As somebody writes it who has never heard of questions.</summary>
    private sealed class WardData : BaseStatusEffectData
    {
        internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new Ward(status);
    }

    private sealed class Ward(CompositeStatus status) : BaseStatusEffect(status)
    {
        public override void OnDamageReceived(HitInfo hit)
        {
            // Reflecting comes before the damage is set to 10, so it works on the incoming 40 and
            // returns 20.
            Reflect(hit, percentage: 50, hit.Source);
            GiveStatus(new StatusDataId("Rage"), OwnerEntityId);
            Status.ConsumeStack();
            hit.Damage = 10;
        }
    }
}
