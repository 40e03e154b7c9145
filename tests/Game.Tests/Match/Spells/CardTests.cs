using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>Each card does what its text says; at its first level, in the <see cref="Arena"/>.</summary>
public sealed class CardTests
{
    [Theory]
    [InlineData("SunBolt", "d4", "theirs -52")]
    [InlineData("VovAvoVunBolt", "d4", "theirs -65")]
    [InlineData("VivarIradSunBolt", "d4", "theirs -43 +BurnStatus")]
    [InlineData("DuzevaLightning", "d4", "theirs -74")]
    [InlineData("SunPopDuzevaLightning", "d4", "theirs -105")]
    [InlineData("VivarIradsDuzevaLightning", "d4", "theirs -64 +StunStatus")]
    [InlineData("DistantStun", "h3", "their gnome -30 +StunStatus")]
    [InlineData("RimeKingsBite", "d4", "theirs -32 +FreezeStatus")]
    [InlineData("SunPopRimeKingsBite", "d4", "theirs -57 +FreezeStatus")]
    [InlineData("VivarIradsRimeKingsBite", "d4", "ours +20; theirs -41 +FreezeStatus")]
    [InlineData("Dizzy", "d4", "theirs -33 +DizzyStatus")]
    [InlineData("FireBall", "d4", "theirs -66; their golem -35")]
    [InlineData("FireBall", "e4", "theirs -35; their golem -35; their bear -35")]
    [InlineData("SunPopFireBall", "d4", "theirs -83; their golem -44")]
    [InlineData("VivarIradsFireBall", "d4", "theirs -56 +BurnStatus; their golem -31 +BurnStatus")]
    [InlineData("HeavyLegs", "d4", "theirs -8 +HeavyLegsStatus; their golem -8 +HeavyLegsStatus")]
    [InlineData("Snowstorm", "d4", "theirs -36 +SlowStatus; their golem -36 +SlowStatus; their bear -36 +SlowStatus")]
    [InlineData("VovAvoVnowStorm", "d4", "theirs -56 +SlowStatus; their golem -56 +SlowStatus; their bear -56 +SlowStatus")]
    [InlineData("VivarIradsSnowStorm", "d4", "theirs -46 +FreezeStatus; their golem -46 +FreezeStatus; their bear -46 +FreezeStatus")]
    [InlineData("FrostBitterSBreath", "d4", "theirs -34 +FreezeStatus; their golem -34 +FreezeStatus; their bear -34 +FreezeStatus")]
    [InlineData("FrostBitterSBreath", "d5", "their golem -34 +FreezeStatus")]
    [InlineData("ChainLightning", "d4", "theirs -41; their golem -41; their bear -41; their gnome -41")]
    [InlineData("SunPopChainLightning", "d4", "theirs -60; their golem -60; their bear -60; their gnome -60")]
    [InlineData("VivarIradsChainLightning", "d4", "theirs -50 +SlowStatus; their golem -50 +SlowStatus; their bear -50 +SlowStatus; their gnome -50 +SlowStatus")]
    [InlineData("HealingTouch", "c4", "ours +65")]
    [InlineData("HealingTouch", "c3", "friend +65")]
    [InlineData("HealingAura", "c4", "ours +58; friend +58")]
    [InlineData("DuzevaShove", "d4 d6", "theirs -40 to d6")]
    [InlineData("PullOfTheNewMoon", "f3", "their bear -63 to e3")]
    [InlineData("TroopSwap", "c4", "friend +20 to a6; scout +20 to c3")]
    [InlineData("ProtectTheGate", "c3", "friend +51 to a4")]
    [InlineData("ProtectTheGate", "c4", "ours +51 to a4")]
    [InlineData("Kamikaze", "c3", "friend gone; theirs -109")]
    [InlineData("PickItUp", "c4", "ours +20 +BootsStatus; boots gone")]
    [InlineData("ClearTerrain", "c4", "ours +22 +ClearTerrainStatus; their near trap gone")]
    public void A_card_changes_the_board_as_it_says(string card, string on, string expected)
    {
        using var match = Arena.Begin();
        Assert.Equal(expected, match.Tell(() => match.Cast(card, on)));
    }

    [Theory]
    [InlineData("DragonFangTrap", "theirs -40 to d5")]
    [InlineData("FireTrap", "theirs -60 +BurnStatus to d5")]
    [InlineData("LastingFireTrap", "theirs -61 +BurnStatus to d5")]
    [InlineData("SunPopFireTrap", "theirs -51 +BurnStatus to d5; SunPopFireTrap on d5")]
    [InlineData("VivarIradsFireTrap", "theirs -51 +BurnStatus to d5; VivarIradsFireTrap on d5")]
    [InlineData("LightningTrap", "theirs -38 +StunStatus to d5")]
    [InlineData("LastingLightningTrap", "theirs -39 +StunStatus to d5")]
    [InlineData("SunPopLightningTrap", "theirs -28 +StunStatus to d5; SunPopLightningTrap on d5")]
    [InlineData("VivarIradsLightningTrap", "theirs -28 +StunStatus to d5; VivarIradsLightningTrap on d5")]
    [InlineData("IceShardTrap", "theirs -43 +FreezeStatus to d5; their golem -43 +FreezeStatus")]
    [InlineData("LastingIceShardTrap", "theirs -44 +FreezeStatus to d5; their golem -44 +FreezeStatus")]
    [InlineData("SunPopIceShardTrap", "theirs -36 +FreezeStatus to d5; their golem -36 +FreezeStatus; SunPopIceShardTrap on d5")]
    [InlineData("VivarIradsIceShardTrap", "theirs -36 +FreezeStatus to d5; their golem -36 +FreezeStatus; VivarIradsIceShardTrap on d5")]
    public void A_trap_hits_who_steps_on_it_and_only_those_of_day_and_night_stay(string card, string expected)
    {
        using var match = Arena.Begin(Arena.HalfOf(card));
        Assert.Equal(expected, match.Tell(() => match.Cast(card, on: "d5").Move("theirs", "d4 d5")));
    }

    [Theory]
    [InlineData("Shield", "c3", 4, "friend -85")]
    [InlineData("Backlash", "c3", 1, "friend -32 +BacklashStatus01; theirs -18")]
    [InlineData("ConfusedStrike", "d4", 3, "friend -88; theirs -32")]
    public void A_ward_or_a_curse_changes_the_next_blows_of_40(string card, string on, int blows, string expected)
    {
        using var match = Arena.Begin();
        Assert.Equal(expected, match.Tell(() =>
        {
            match.Cast(card, on);
            for (var i = 0; i < blows; i++)
            {
                match.Attack("theirs", "friend");
            }
        }));
    }

    [Theory]
    [InlineData("DeadlyGuard", "friend +DeadlyGuardStatus01; their bear -38 to e3")]
    [InlineData("StunningGuard", "their bear -20 +StunStatus to e3")]
    public void A_secret_guard_strikes_one_tile_further(string card, string expected)
    {
        using var match = Arena.Begin();
        Assert.Equal(expected, match.Tell(() => match.Cast(card, on: "c3").Move("their bear", "f3 e3")));
    }

    [Theory]
    [InlineData("AccelerateTime", 6, 9, "ours +18")]
    [InlineData("BackToTheFuture", 1, 14, "ours +18")]
    [InlineData("InTheDarkOfDay", 2, 10, "ours +44")]
    [InlineData("MidnightSun", 10, 2, "ours +44")]
    [InlineData("LightShiftFlip", 2, 10, "ours +42")]
    public void A_card_moves_the_day(string card, int from, int to, string expected)
    {
        using var match = Arena.Begin(dayStep: from);
        Assert.Equal(expected, match.Tell(() => match.Cast(card, on: "c4")));
        Assert.Equal(to, match.Module<IGameplayProtocolModule>().Properties.GetRoomProperty(RoomProperties.ClockCycle)!.effectiveCycle);
    }

    [Theory]
    [InlineData("AdrenalSurge", "ours", "ours +26 may act")]
    [InlineData("AdrenalSurge", "friend", "friend +26 -HirelingSleepStatus may act")]
    [InlineData("BornReady", "friend", "friend +10 -HirelingSleepStatus may act")]
    [InlineData("BornReady", "ours", "")]
    [InlineData("LightShiftFlip", "ours", "ours +42 may act")]
    public void A_card_gives_a_unit_its_turn_again_and_the_room_knows(string card, string unit, string expected)
    {
        using var match = Arena.Begin().Give("friend", "HirelingSleepStatus");
        match.Module<IGameActionModule>().RegisterAction(match.Id(unit), EPlayerActionType.MoveAndCombat);

        Assert.Equal(expected, match.Settle().Tell(() => match.Cast(card, match.TileOf(unit))));

        match.Run(match.Local.Resync());
        Assert.Equal(expected.Length > 0, match.Module<IGameActionModule>().CanDoAction(match.Id(unit), EPlayerActionType.MoveAndCombat));
    }

    [Theory]
    [InlineData("theirs", "theirs -49 -ShieldStatus01 -BurnStatus")]
    [InlineData("friend", "friend +49 -ShieldStatus01 -BurnStatus")]
    public void Clean_Slate_wipes_good_and_bad_before_it_hurts_or_heals(string unit, string expected)
    {
        using var match = Arena.Begin().Give(unit, "ShieldStatus01").Give(unit, "BurnStatus");
        Assert.Equal(expected, match.Tell(() => match.Cast("DuzevaalBlank", match.TileOf(unit))));
    }

    [Theory]
    [InlineData("TroopSwap", "c4", "friend +20 +SteadyAgainstFrostStatus -FreezeStatus to a6; scout +20 to c3")]
    [InlineData("ProtectTheGate", "c3", "friend +51")]
    public void A_frozen_ally_moves_only_when_the_card_thaws_it(string card, string on, string expected)
    {
        using var match = Arena.Begin().Give("friend", "FreezeStatus");
        Assert.Equal(expected, match.Tell(() => match.Cast(card, on)));
    }

    [Fact]
    public void Third_Eye_shows_the_traps_and_strengthens_the_cards_of_this_turn()
    {
        using var match = Arena.Begin();
        Assert.Equal("ours +DuzevaEyeStatus01; their near trap shows; their far trap shows", match.Tell(() => match.Cast("DuzevaEye", on: "c4")));
        Assert.Equal("theirs -67", match.Tell(() => match.Cast("SunBolt", on: "d4")));
        Assert.Equal("theirs -52", match.NextTurn(2).Tell(() => match.Cast("SunBolt", on: "d4")));
    }

    [Fact]
    public void Amnesia_locks_three_cards_for_two_of_the_enemys_turns()
    {
        using var match = Arena.Begin().NextTurn(2);

        Assert.Equal("theirs -18", match.Tell(() => match.Cast("Amnesia", on: "c4")));

        var request = Assert.Single(match.Sent.OfType<LockDeckCardDto>());
        Assert.Equal((3, 6, LocalMatch.Second), (request.lockCount, request.unlockTurn, request.deckOwner));
    }
}
