/*
 * Plays hero abilities in small drawn matches and checks when an active one may be used and what
 * passive ones do as day and night alternate. A test draws the board, calls Begin, moves the clock
 * with NextTurnAt and reads statuses or attacks from that same, changing match, so its steps
 * cannot be reordered. The last test leaves the clock alone and hands its arguments straight to an
 * effect handler.
 */
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Spells.Abilities;

public sealed class InGameAbilityTests
{
    private const int Day = 0, Night = 8;

    /// <summary>
    /// The rows also fix which refusal wins. SunBall at night answers SunpopOnly, with DizzyStatus
    /// added StatusPrevent, and with the combat action spent as well NoCombatAction.
    /// </summary>
    [Theory]
    [InlineData("StingOfZIkverel", Night, "", true, EUserActionError.None)]
    [InlineData("SunBall", Day, "", true, EUserActionError.None)]
    [InlineData("SunBall", Night, "", true, EUserActionError.SunpopOnly)]
    [InlineData("ShadowTraveler", Day, "", true, EUserActionError.NightOnly)]
    [InlineData("SunBall", Night, "DizzyStatus", true, EUserActionError.StatusPrevent)]
    [InlineData("SunBall", Night, "DizzyStatus", false, EUserActionError.NoCombatAction)]
    [InlineData("StingOfZIkverel", Night, "FreezeStatus", true, EUserActionError.None)]
    [InlineData("ShadowTraveler", Night, "FreezeStatus", true, EUserActionError.StatusPrevent)]
    public void The_active_ability_needs_the_action_a_clear_head_and_its_time_of_day(
        string ability, int dayStep, string statuses, bool hasAction, EUserActionError answer)
    {
        using var match = DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "b2", abilities: ["FireWielder", ability]).Begin(dayStep).GiveAll("ours", statuses);
        if (!hasAction)
        {
            match.Module<IGameActionModule>().RegisterAction(match.Id("ours"), EPlayerActionType.Combat);
        }

        var abilities = match.Settle().Module<IInGameAbilityModule>();

        // The spell is expected in the refused rows too: GetActivatedSpell names it whether or not
        // it may be cast now.
        Assert.Equal((answer, match.Spell(ability)), (abilities.CanActivateAbility(LocalMatch.First), abilities.GetActivatedSpell(LocalMatch.First)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Passive_abilities_follow_the_day_and_reach_new_units_in_one_order_on_either_client(int localPlayer)
    {
        using var match = DrawnMatch.OnBoard("flat 7x7", localPlayer)
            .Hero("ours", at: "b2", "ZirovoviRiroz", abilities: ["WarCry", "Fearsome", "LightAttunement"])
            .Hero("theirs", at: "f6", "Veredaro", abilities: ["GasGrenade", "NightRangers", "ComingThru"])
            .Hireling("their gnome", at: "f4").Begin();
        string Statuses(DrawnMatch after) => $"{after.StatusesOf("ours")} | {after.StatusesOf("theirs")} | {after.StatusesOf("their gnome")}";

        Assert.Equal("LightAttunementStatus | ComingThruStatus | ", Statuses(match));
        // LightAttunementStatus ends with the day, while the gnome gains one status from the hero
        // opposite and one from its own. Ours comes first in the list on both clients.
        Assert.Equal(" | ComingThruStatus | FearsomeStatus, NightRangersStatus", Statuses(match.NextTurnAt(Night)));

        // The bear arrives after the night's statuses were handed out. It must catch up in the
        // same order, and the gnome must not get its two a second time.
        match.Hireling("their bear", at: "d6", "PlushDoll").Resync().NextTurnAt(Night);
        Assert.Equal(" | ComingThruStatus | FearsomeStatus, NightRangersStatus", Statuses(match));
        Assert.Equal("FearsomeStatus, NightRangersStatus", match.StatusesOf("their bear"));
        Assert.Equal("LightAttunementStatus | ComingThruStatus | ", Statuses(match.NextTurnAt(Day)));
    }

    [Fact]
    public void At_dusk_the_statuses_answer_before_the_passive_abilities_of_the_night_begin()
    {
        // Mark is applied by Watch at OnNightBegin, so it can stand before BerserkerStatus in the
        // list only if that hook runs ahead of the passive ability.
        using var match = DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "b2", abilities: ["SunBall", "VivarIradsBerserker"]).Begin()
            .Define("Mark")
            .Define("Watch", new EventStatusEffectData { Hook = EHookType.OnNightBegin, Effect = EEventStatusEffect.ApplyStatusOnSelf, StatusId = new("Mark") })
            .Give("ours", "Watch");

        Assert.Equal("Watch, Mark, BerserkerStatus", match.NextTurnAt(Night).StatusesOf("ours"));
    }

    [Fact]
    public void A_wiped_passive_status_returns_with_the_next_turn_and_not_by_a_resynchronisation()
    {
        using var match = DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "b2", "Veredaro", abilities: ["GasGrenade", "ComingThru"]).Begin();

        // The gap has to be seen between Resync and NextTurn, because the new turn fills it.
        Assert.Equal("", match.Take("ours", "ComingThruStatus").Resync().StatusesOf("ours"));
        Assert.Equal("ComingThruStatus", match.NextTurn().StatusesOf("ours"));
    }

    [Theory]
    [InlineData("OwlVision", "FieryWand")]
    [InlineData("FieryWand", "OwlVision")]
    public void The_attack_of_the_day_makes_way_for_that_of_the_night(string first, string second)
    {
        using var match = DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "b2", abilities: ["SunBall", first, second]).Begin();
        static string Attack(DrawnMatch after) => after.Module<IEntityModule>().GetEntityBasicAttack(after.Id("ours"), isRanged: true).Name;

        // The elements are evaluated from left to right on one match: day, night, then day again.
        // Both rows expect the same, so the order of the abilities must not matter.
        Assert.Equal(["FieryWandBolt", "OwlStrike", "FieryWandBolt"], [Attack(match), Attack(match.NextTurnAt(Night)), Attack(match.NextTurnAt(Day))]);
    }

    [Theory]
    [InlineData(EClockCycle.Night, false, true)]
    [InlineData(EClockCycle.Night, true, false)]
    [InlineData(EClockCycle.None, false, false)]
    public void A_passive_ability_casts_only_when_the_time_of_day_has_really_changed(EClockCycle cycle, bool isResynch, bool casts)
    {
        using var match = StatusStories.Duel();

        // The handler gets the cycle and the resynchronisation flag directly. Night casts, but not
        // when it is only being restored, and None never does.
        new AutoCastSpellAbilityEffectData { Spell = new SpellId("BurnTick") }.GetHandler().ApplyEffect(new AbilityEffectArgs(LocalMatch.First, cycle, isResynch));

        Assert.Equal(casts, match.Settle().DamageOf("ours") > 0);
    }
}
