/*
 * Plays the summoning of hirelings from the seat of one player: the tests select a slot in the
 * HUD, tap tiles, and compare the orders that went out, joined into one string in seat.Actions,
 * along with marks and zones on the board. The last two tests need no seat and ask the hirelings
 * module for the numbers it gives to the screens. A slot has to be selected before its tile is
 * tapped, and Wait lets an order play out before the result is read.
 */
using Fennow.Engine.Input;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Entities.Players;

public sealed class SummoningTests
{
    /// <summary>
    /// The index here is the slot that SelectMinion takes, so MadGnome has to stay first for the
    /// tests that expect MadGnome01 from slot 0.
    /// </summary>
    private static readonly string[] hirelings = ["MadGnome", "PlushDoll"];

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void A_hireling_comes_asleep_and_its_slot_leads_to_it_from_then_on(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4", hirelings: hirelings).Begin();

        seat.Hud.SelectMinion(0);
        Assert.Equal("FX_SummonSelectedTile d4", seat.Tap("d4").Marks);
        seat.Tap("d4").Wait().Match.Name("gnome", at: "d4");
        Assert.Equal((seat.Player.PlayerId, "HirelingSleepStatus"), (seat.Match.Entity("gnome").OwnerId, seat.Match.StatusesOf("gnome")));
        // The gnome sleeps in the turn of its arrival, so these taps must send nothing; otherwise
        // the string at the end would hold one more move.
        seat.Tap("d4 e4 e4").Wait();

        seat.Match.NextTurn(2);
        // With the gnome on the board, the same slot selects the unit instead of starting another
        // summons, and the taps on f4 move it from d4.
        seat.Hud.SelectMinion(0);
        seat.Tap("f4 f4").Wait();

        Assert.Equal("MadGnome01 d4, move d4 e4 f4", seat.Actions);
    }

    [Theory]
    [InlineData("c5", null)]
    [InlineData("c5", 0.1)]
    [InlineData("c5", 0.6)]
    [InlineData("d4", null)]
    [InlineData("d4", 0.1)]
    [InlineData("d4", 0.6)]
    public void In_the_close_up_of_a_new_hireling_the_hero_goes_where_the_player_clicks_and_stays_in_hand_after_a_click_on_that_one(string tile, double? secondAfter)
    {
        using var seat = new Seat(isRight: false).Hero("b4", hirelings: hirelings).Begin(isOneTap: true);
        seat.Hud.SelectMinion(0);
        seat.Tap("d4");
        // Waits until the close-up has come to rest; the limit of 300 frames keeps the loop from
        // running forever if it never does.
        for (var frame = 0; frame < 300 && seat.Match.Game.Platform.World.MainCamera is not { ShowsCloseUp: true, IsUnderWay: false }; frame++)
        {
            seat.Match.Game.Run();
        }

        // The point is taken once, under the close-up camera, and the second click reuses it even
        // if the camera has moved in between.
        var place = seat.Match.OnScreen(tile);
        seat.Match.Do(new PointerPressed(place), new PointerReleased(place));
        if (secondAfter is { } seconds)
        {
            seat.Match.Game.Run(seconds: seconds);
            seat.Match.Do(new PointerPressed(place), new PointerReleased(place));
        }

        // After a click on d4 the hero is still in hand and this tap moves it. After a click on c5
        // it has already gone there and the tap adds nothing, so one expected string serves both.
        seat.Wait().Wait().Tap("c5");

        Assert.Equal("MadGnome01 d4, move b4 c5", seat.Wait().Actions);
    }

    /// <summary>
    /// The words in the state are looked up one by one, so they can be combined: "alive acted"
    /// shows that a living hireling is reported before a spent attack.
    /// </summary>
    [Theory]
    [InlineData("", EUserActionError.None)]
    [InlineData("acted", EUserActionError.NoCombatAction)]
    [InlineData("stunned", EUserActionError.StatusPrevent)]
    [InlineData("alive", EUserActionError.MinionAlreadyAlive)]
    [InlineData("alive acted", EUserActionError.MinionAlreadyAlive)]
    public void A_summons_needs_the_attack_of_a_hero_that_may_summon_and_a_hireling_that_is_not_there(string state, EUserActionError error)
    {
        using var seat = new Seat(isRight: true).Hero("b4", hirelings: hirelings).Unit("foe", "a4", "MadGnome").Begin();
        if (state.Contains("alive"))
        {
            seat.Unit("gnome", "h1", "MadGnome");
        }

        if (state.Contains("acted"))
        {
            seat.Tap("a4 a4").Wait();
        }

        if (state.Contains("stunned"))
        {
            seat.Match.Give(seat["hero"], "StunStatus");
        }

        seat.Hud.SelectMinion(0);

        Assert.Equal(error, seat.Match.Module<IInGameHirelingsModule>().CanSummonHireling(seat.Player.PlayerId, seat.Match.Spell("MadGnome")));
        Assert.Equal(error == EUserActionError.None, seat.Zone(EGridHighlightType.PowerRange).Length > 0);
    }

    [Fact]
    public void The_screens_get_the_numbers_of_the_level_and_the_time_of_day()
    {
        using var match = DrawnMatch.OnBoard("flat 2x1").Hireling("young", at: "a1").Hireling("old", at: "b1", level: 2).Begin();
        var (module, spell) = (match.Module<IInGameHirelingsModule>(), match.Definitions.Spells[match.Spell("MadGnome")]);
        // Lists the values in the order of GetHirelingInfo; the third is expected to be 1 and is
        // not read from the unit. The young one has to be compared before the turn to night,
        // because the stats on the board change with it.
        int[] OnTheBoard(string unit) =>
            [match.HealthOf(unit), match.StatOf(unit, EStat.MoveRange), 1, match.StatOf(unit, EStat.AttackDamage), match.StatOf(unit, EStat.GuardRange)];

        Assert.Equal(OnTheBoard("young"), module.GetHirelingInfo(spell, level: 1, EClockCycle.Day).Values);
        match.NextTurnAt(dayStep: 8);
        Assert.Equal(OnTheBoard("old"), module.GetHirelingInfo(spell, level: 2, EClockCycle.Night).Values);
        Assert.Equal([ECharacterInfoType.Damage], Enum.GetValues<ECharacterInfoType>().Where(stat => module.IsMainStat(spell, stat)));
    }

    [Theory]
    [InlineData(1, 5, 2)]
    [InlineData(15, 0, 0)]
    public void An_upgrade_adds_what_the_next_level_has_more_and_nothing_at_the_highest(int level, int health, int damage)
    {
        using var game = RunningGame.InMenu();
        _ = new GamePlayEngine();
        var gnome = IdMapping.GetSpellGroupIdFromSpellId(new SpellId("MadGnome01"));

        // The places are those of GetHirelingInfo, health first and damage fourth: from level 1 to
        // 2 the gnome gains 5 and 2.
        Assert.Equal([health, 0, 0, damage, 0], new InGameHirelingsModule().GetHirelingUpgradeInfo(gnome, level, EClockCycle.Day).Values);
    }
}
