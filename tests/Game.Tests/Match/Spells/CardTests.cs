/*
 * Plays cards on the Arena board and compares the result with a short sentence. Arena.Begin sets
 * out the pieces, with our three units wounded so that healing can show; Outline looks at them,
 * runs the step it is given and tells the differences, with amounts reduced to "hurt" and
 * "healed". What is to be observed must therefore happen inside that step, and preparations before
 * it. Where the board does not tell enough, tests also read the clock, the permitted actions or
 * the messages sent.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>
/// Each card does what its text says; at its first level, in the <see cref="Arena"/>. <see cref="EverySpellTests"/> holds
/// the amounts against the cards' own, so that tuning them changes nothing here.
/// </summary>
public sealed class CardTests
{
    /// <summary>
    /// A piece that the sentence leaves out must be unchanged, so the rows fix the edge of an area
    /// too: FireBall on d4 spares the bear on f3, on e4 it does not. The order is that of the
    /// Arena's pieces, not that of the effects. Where two tiles are given, the first is the
    /// victim's and the second its destination.
    /// </summary>
    [Theory]
    [InlineData("SunBolt", "d4", "theirs hurt")]
    [InlineData("VovAvoVunBolt", "d4", "theirs hurt")]
    [InlineData("VivarIradSunBolt", "d4", "theirs hurt +BurnStatus")]
    [InlineData("DuzevaLightning", "d4", "theirs hurt")]
    [InlineData("SunPopDuzevaLightning", "d4", "theirs hurt")]
    [InlineData("VivarIradsDuzevaLightning", "d4", "theirs hurt +StunStatus")]
    [InlineData("DistantStun", "h3", "their gnome hurt +StunStatus")]
    [InlineData("RimeKingsBite", "d4", "theirs hurt +FreezeStatus")]
    [InlineData("SunPopRimeKingsBite", "d4", "theirs hurt +FreezeStatus")]
    [InlineData("VivarIradsRimeKingsBite", "d4", "ours healed; theirs hurt +FreezeStatus")]
    [InlineData("Dizzy", "d4", "theirs hurt +DizzyStatus")]
    [InlineData("FireBall", "d4", "theirs hurt; their golem hurt")]
    [InlineData("FireBall", "e4", "theirs hurt; their golem hurt; their bear hurt")]
    [InlineData("SunPopFireBall", "d4", "theirs hurt; their golem hurt")]
    [InlineData("VivarIradsFireBall", "d4", "theirs hurt +BurnStatus; their golem hurt +BurnStatus")]
    [InlineData("HeavyLegs", "d4", "theirs hurt +HeavyLegsStatus; their golem hurt +HeavyLegsStatus")]
    [InlineData("Snowstorm", "d4", "theirs hurt +SlowStatus; their golem hurt +SlowStatus; their bear hurt +SlowStatus")]
    [InlineData("VovAvoVnowStorm", "d4", "theirs hurt +SlowStatus; their golem hurt +SlowStatus; their bear hurt +SlowStatus")]
    [InlineData("VivarIradsSnowStorm", "d4", "theirs hurt +FreezeStatus; their golem hurt +FreezeStatus; their bear hurt +FreezeStatus")]
    [InlineData("FrostBitterSBreath", "d4", "theirs hurt +FreezeStatus; their golem hurt +FreezeStatus; their bear hurt +FreezeStatus")]
    [InlineData("FrostBitterSBreath", "d5", "their golem hurt +FreezeStatus")]
    [InlineData("ChainLightning", "d4", "theirs hurt; their golem hurt; their bear hurt; their gnome hurt")]
    [InlineData("SunPopChainLightning", "d4", "theirs hurt; their golem hurt; their bear hurt; their gnome hurt")]
    [InlineData("VivarIradsChainLightning", "d4", "theirs hurt +SlowStatus; their golem hurt +SlowStatus; their bear hurt +SlowStatus; their gnome hurt +SlowStatus")]
    [InlineData("HealingTouch", "c4", "ours healed")]
    [InlineData("HealingTouch", "c3", "friend healed")]
    [InlineData("HealingAura", "c4", "ours healed; friend healed")]
    [InlineData("DuzevaShove", "d4 d6", "ours +OffBalanceStatus; theirs hurt to d6")]
    [InlineData("PullOfTheNewMoon", "f3", "ours +OffBalanceStatus; their bear hurt to e3")]
    [InlineData("TroopSwap", "c4", "friend healed to a6; scout healed to c3")]
    [InlineData("ProtectTheGate", "c3", "friend healed to a4")]
    [InlineData("ProtectTheGate", "c4", "ours healed to a4")]
    [InlineData("Kamikaze", "c3", "friend gone; theirs hurt")]
    [InlineData("PickItUp", "c4", "ours healed +BootsStatus; boots gone")]
    [InlineData("ClearTerrain", "c4", "ours healed +ClearTerrainStatus; their near trap gone")]
    public void A_card_changes_the_board_as_it_says(string card, string on, string expected)
    {
        using var match = Arena.Begin();
        Assert.Equal(expected, match.Outline(() => match.Cast(card, on)));
    }

    [Theory]
    [InlineData("DragonFangTrap", "theirs hurt to d5")]
    [InlineData("FireTrap", "theirs hurt +BurnStatus to d5")]
    [InlineData("LastingFireTrap", "theirs hurt +BurnStatus to d5")]
    [InlineData("SunPopFireTrap", "theirs hurt +BurnStatus to d5; SunPopFireTrap on d5")]
    [InlineData("VivarIradsFireTrap", "theirs hurt +BurnStatus to d5; VivarIradsFireTrap on d5")]
    [InlineData("LightningTrap", "theirs hurt +StunStatus to d5")]
    [InlineData("LastingLightningTrap", "theirs hurt +StunStatus to d5")]
    [InlineData("SunPopLightningTrap", "theirs hurt +StunStatus to d5; SunPopLightningTrap on d5")]
    [InlineData("VivarIradsLightningTrap", "theirs hurt +StunStatus to d5; VivarIradsLightningTrap on d5")]
    [InlineData("IceShardTrap", "theirs hurt +FreezeStatus to d5; their golem hurt +FreezeStatus")]
    [InlineData("LastingIceShardTrap", "theirs hurt +FreezeStatus to d5; their golem hurt +FreezeStatus")]
    [InlineData("SunPopIceShardTrap", "theirs hurt +FreezeStatus to d5; their golem hurt +FreezeStatus; SunPopIceShardTrap on d5")]
    [InlineData("VivarIradsIceShardTrap", "theirs hurt +FreezeStatus to d5; their golem hurt +FreezeStatus; VivarIradsIceShardTrap on d5")]
    public void A_trap_hits_who_steps_on_it_and_only_those_of_day_and_night_stay(string card, string expected)
    {
        using var match = Arena.Begin(Arena.HalfOf(card));
        // The trap is laid inside the step, so it is unknown to the look taken before. One that is
        // used up leaves no trace in the sentence, while one that stays is reported as a new
        // piece, as in "SunPopFireTrap on d5".
        Assert.Equal(expected, match.Outline(() => match.Cast(card, on: "d5").Move("theirs", "d4 d5")));
    }

    /// <summary>
    /// The number of blows decides what is left of the status: after four nothing remains of
    /// Shield, while after a single one BacklashStatus01 is still there.
    /// </summary>
    [Theory]
    [InlineData("Shield", "c3", 4, "friend hurt")]
    [InlineData("Backlash", "c3", 1, "friend hurt +BacklashStatus01; theirs hurt")]
    [InlineData("ConfusedStrike", "d4", 3, "friend hurt; theirs hurt")]
    public void A_ward_or_a_curse_spares_an_ally_part_of_the_next_blows(string card, string on, int blows, string expected)
    {
        using var match = Arena.Begin();
        var unharmed = match.HealthOf("friend");
        Assert.Equal(expected, match.Outline(() =>
        {
            match.Cast(card, on);
            for (var i = 0; i < blows; i++)
            {
                match.Attack("theirs", "friend");
            }
        }));
        // Outline hides the amounts, so the sparing is checked here. Four blows of 40 would cost
        // 160, and the friend must have lost less than the unweakened sum.
        Assert.True(unharmed - match.HealthOf("friend") < blows * match.StatOf("theirs", EStat.AttackDamage));
    }

    [Theory]
    [InlineData("DeadlyGuard", "friend +DeadlyGuardStatus01; their bear hurt to e3")]
    [InlineData("StunningGuard", "their bear hurt +StunStatus to e3")]
    public void A_secret_guard_strikes_one_tile_further(string card, string expected)
    {
        using var match = Arena.Begin();
        // The bear stops on e3, two tiles from the friend on c3. DeadlyGuardStatus01 is still
        // there after its strike, whereas StunningGuard leaves nothing on the friend.
        Assert.Equal(expected, match.Outline(() => match.Cast(card, on: "c3").Move("their bear", "f3 e3")));
    }

    [Theory]
    [InlineData("AccelerateTime", 6, 9, "ours healed")]
    [InlineData("BackToTheFuture", 1, 14, "ours healed")]
    [InlineData("InTheDarkOfDay", 2, 10, "ours healed")]
    [InlineData("MidnightSun", 10, 2, "ours healed")]
    [InlineData("LightShiftFlip", 2, 10, "ours healed +WarCryStatus")]
    public void A_card_moves_the_day(string card, int from, int to, string expected)
    {
        using var match = Arena.Begin(dayStep: from);
        Assert.Equal(expected, match.Outline(() => match.Cast(card, on: "c4")));
        // The step is read from the room's property, so the change must have reached the shared
        // state and not just the local board. LightShiftFlip goes from 2 to 10 like
        // InTheDarkOfDay, and differs by WarCryStatus.
        Assert.Equal(to, match.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.ClockCycle)!.effectiveCycle);
    }

    [Theory]
    [InlineData("AdrenalSurge", "friend", "friend healed -HirelingSleepStatus may move may act; scout healed")]
    [InlineData("BornReady", "friend", "friend healed -HirelingSleepStatus may move may act")]
    [InlineData("BornReady", "ours", "")]
    public void A_card_gives_a_unit_its_turn_again_and_the_room_knows(string card, string unit, string expected)
    {
        using var match = Arena.Begin().Give("friend", "HirelingSleepStatus");
        // Both actions are spent before Outline takes its first look; otherwise "may move" and
        // "may act" could not appear as changes. The scout still has its own, so AdrenalSurge only
        // heals it.
        match.Module<IGameActionModule>().RegisterAction(match.Id(unit), EPlayerActionType.MoveAndCombat);

        Assert.Equal(expected, match.Settle().Outline(() => match.Cast(card, match.TileOf(unit))));

        // After the resynchronisation the regained actions must still be there. For our hero, on
        // whom BornReady does nothing, both must still be refused.
        match.Run(match.Local.Resync());
        var actions = match.Module<IGameActionModule>();
        Assert.Equal(
            (expected.Contains("may move"), expected.Contains("may act")),
            (actions.CanDoAction(match.Id(unit), EPlayerActionType.Move), actions.CanDoAction(match.Id(unit), EPlayerActionType.Combat)));
    }

    [Theory]
    [InlineData("theirs", "theirs hurt -ShieldStatus01 -BurnStatus")]
    [InlineData("ours", "ours healed -ShieldStatus01 -BurnStatus")]
    [InlineData("friend", "")]
    public void Clean_Slate_wipes_good_and_bad_before_it_hurts_or_heals(string unit, string expected)
    {
        using var match = Arena.Begin().Give(unit, "ShieldStatus01").Give(unit, "BurnStatus");
        // Both statuses are given before the step, so their loss shows with a minus. On the friend
        // the card has no effect, and the two must stay.
        Assert.Equal(expected, match.Outline(() => match.Cast("DuzevaalBlank", match.TileOf(unit))));
    }

    /// <summary>
    /// Without the frost, ProtectTheGate carries the friend to a4; here it only heals. TroopSwap
    /// removes FreezeStatus, so the exchange of places goes through.
    /// </summary>
    [Theory]
    [InlineData("TroopSwap", "c4", "friend healed +SteadyAgainstFrostStatus -FreezeStatus to a6; scout healed to c3")]
    [InlineData("ProtectTheGate", "c3", "friend healed")]
    public void A_frozen_ally_moves_only_when_the_card_thaws_it(string card, string on, string expected)
    {
        using var match = Arena.Begin().Give("friend", "FreezeStatus");
        Assert.Equal(expected, match.Outline(() => match.Cast(card, on)));
    }

    [Fact]
    public void Third_Eye_shows_the_traps_and_strengthens_the_cards_of_this_turn()
    {
        using var match = Arena.Begin();
        Assert.Equal("ours +DuzevaEyeStatus01; friend +DuzevaEyeStatus01; scout +DuzevaEyeStatus01; their near trap shows; their far trap shows", match.Tell(() => match.Cast("DuzevaEye", on: "c4")));
        var strengthened = Bolt();
        // After two turns it is our turn again and the strengthening must be over, so the same
        // card now has to hurt less.
        match.NextTurn(2);
        Assert.True(strengthened > Bolt());

        int Bolt()
        {
            // Taking the difference around the cast keeps the damage of the earlier bolt out of
            // the second measurement.
            var before = match.HealthOf("theirs");
            return before - match.Cast("SunBolt", on: "d4").HealthOf("theirs");
        }
    }

    [Fact]
    public void Amnesia_locks_three_cards_for_two_of_the_enemys_turns()
    {
        using var match = Arena.Begin().NextTurn(2);

        Assert.Equal("theirs hurt", match.Outline(() => match.Cast("Amnesia", on: "c4")));

        // Single also fails on a second message, so one cast must lock the cards exactly once. The
        // board shows nothing of the lock, which is why the sent messages are searched.
        var request = Assert.Single(match.Sent.OfType<LockDeckCardDto>());
        Assert.Equal((3, 6, LocalMatch.Second), (request.lockCount, request.unlockTurn, request.deckOwner));
    }
}
