/*
 * Checks how taps, key presses and HUD buttons turn into the orders of a unit. A test sets up a
 * Seat with its units, calls Begin, feeds it input and compares seat.Actions, where a move lists
 * its tiles from the start and an attack in the same order follows after "and". Other tests read
 * what the player sees before anything is sent: zones, marks and targets. Input does not wait for
 * the game by itself, so Wait is called where an order has to play out first.
 */
using Fennow.Engine.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Entities.Players;

public sealed class UnitOrderTests
{
    /// <summary>
    /// Names for the isOneTap argument of Begin. With two taps the first one prepares an order and
    /// the second confirms it; with one tap the order goes out without a second, but a quick
    /// further tap can still change or cancel it, as "d6 i4" shows.
    /// </summary>
    private const bool OneTap = true, TwoTaps = false;

    /// <summary>The hero on b4 walks three tiles and strikes its neighbours. Enemies stand on a2, e4 and, out of reach, i4.</summary>
    private static readonly (bool IsOneTap, string Taps, string Sent)[] stories =
    [
        (TwoTaps, "d6", ""),
        (TwoTaps, "d6 d6", "move b4 c5 d6"),
        (OneTap, "d6", "move b4 c5 d6"),
        (TwoTaps, "b5 d5 d5", "move b4 b5 c5 d5"),
        (OneTap, "b5 d5 b5", "move b4 b5 c5 d5"),

        // By way of the first tile it would be too far, so the unit goes straight to the last.
        (TwoTaps, "b6 d6 d6", "move b4 c5 d6"),
        (OneTap, "b6 d6 b6", "move b4 b5 b6"),
        (TwoTaps, "e4", ""),
        (TwoTaps, "e4 e4", "move b4 c4 d4 and BasicMelee e4"),
        (OneTap, "e4", "move b4 c4 d4 and BasicMelee e4"),
        (TwoTaps, "b4 e4 e4", "move b4 c4 d4 and BasicMelee e4"),
        (TwoTaps, "b5 e4 e4", "move b4 b5 c4 d4 and BasicMelee e4"),
        (TwoTaps, "b6 e4 e4", "move b4 c4 d4 and BasicMelee e4"),

        // A change of mind leaves nothing of the attack that was prepared.
        (TwoTaps, "a2 e4 e4", "move b4 c4 d4 and BasicMelee e4"),
        (OneTap, "e4 d6", "move b4 c5 d6"),
        (OneTap, "d6 i4", ""),

        // A tile out of reach cancels, as does a place beside the board; then the unit has to be selected again.
        (OneTap, "d6 h1", ""),
        (OneTap, "d6 a0", ""),

        // The turn opens with the hero in hand, so that the first tap on it only chooses it. The next one shows its attack,
        // from which a tile cancels, and the third lets it go.
        (TwoTaps, "b4 d6 d6", "move b4 c5 d6"),
        (TwoTaps, "b4 b4 d6 d6", ""),
        (TwoTaps, "b4 b4 e4 e4", "move b4 c4 d4 and BasicMelee e4"),
        (TwoTaps, "b4 b4 b4 e4 e4", ""),
        (TwoTaps, "b6 h1 b4 d6 d6", "move b4 c5 d6"),
    ];

    /// <summary>
    /// Crosses the stories with both sides of the board. The values must stay in the order of the
    /// parameters of Taps_become_one_order, since xUnit passes them by position.
    /// </summary>
    public static IEnumerable<object[]> Stories =>
        from story in stories
        from isRight in (bool[])[false, true]
        select new object[] { isRight, story.IsOneTap, story.Taps, story.Sent };

    [Theory]
    [MemberData(nameof(Stories))]
    public void Taps_become_one_order(bool isRight, bool isOneTap, string taps, string sent)
    {
        using var seat = new Seat(isRight).Hero("b4").Unit("foe", "e4").Unit("foe near", "a2").Unit("foe far", "i4").Begin(isOneTap);

        seat.Tap(taps).Wait();

        Assert.Equal(sent, seat.Actions);
        // The blow in these stories falls on e4, so the damage of that foe tells whether the
        // attack was really carried out and not just sent.
        Assert.Equal(sent.Contains("Melee"), seat.Match.DamageOf(seat["foe"]) > 0);

        // Who has only moved is in hand again for its attack.
        Assert.True(sent.Length == 0 || (seat.Marks, seat.Player.CurrentSelectionState) == ("", sent.Contains("Melee") ? EDisplayState.None : EDisplayState.Combat));
    }

    /// <summary>
    /// The neighbour on c5 is struck in melee even though she can shoot. A foe on e4, three tiles
    /// along the row, is hit from b4; one on f4 is a tile too far, so she takes a single step to c4
    /// and no more.
    /// </summary>
    [Theory]
    [InlineData(false, "c5", "BasicMelee c5")]
    [InlineData(true, "c5", "BasicMelee c5")]
    [InlineData(false, "e4", "BasicFireBolt e4")]
    [InlineData(true, "f4", "move b4 c4 and BasicFireBolt f4")]
    public void A_shooter_strikes_a_neighbour_and_walks_no_farther_than_it_must(bool isRight, string foe, string sent)
    {
        using var seat = new Seat(isRight).Hero("b4", "Rodezuzu").Unit("foe", foe).Begin();

        seat.Tap($"{foe} {foe}").Wait();

        Assert.Equal(sent, seat.Actions);
    }

    /// <summary>From b4 and from c5 the foe on d2 is in range, and each is a step away.</summary>
    [Theory]
    [InlineData("a3", "move b5 c5 and BasicFireBolt d2")]
    [InlineData("d6", "move b5 b4 and BasicFireBolt d2")]
    public void Of_two_tiles_as_near_an_attack_is_made_from_the_one_that_no_guard_holds(string guard, string sent)
    {
        // The guard on a3 touches b4, which leaves c5, and the guard on d6 touches c5, which
        // leaves b4. Swapping the guard swaps the tile, so a fixed preference for one of them
        // would fail a case.
        using var seat = new Seat(isRight: false).Hero("b5", "Rodezuzu").Unit("foe", "d2").Unit("foe guard", guard, "MadGnome").Begin();

        Assert.Equal(sent, seat.Tap("d2 d2").Wait().Actions);
    }

    /// <summary>With the goggles she flies by day.</summary>
    [Theory]
    [InlineData("RukSolid", "####/..../#...", "d2", "move a2 b1 c1 and BasicMelee d2")]
    [InlineData("RukSolid", "####/..../####", "d2", "move a2 b2 c2! and BasicMelee d2")]
    [InlineData("FlightGoggles", "####/..../#...", "d2", "move a2 b1 c1 and BasicMelee d2")]
    [InlineData("FlightGoggles", "####/..../####", "d2", "move a2 b2 c2! and BasicMelee d2")]
    [InlineData("FlightGoggles", "#####/...../#...#", "e2", "move a2 b2 c2! d2 and BasicMelee e2")]
    public void An_attack_is_made_from_a_trap_that_the_player_sees_only_where_there_is_no_other_tile(string ability, string board, string foe, string sent)
    {
        // Boards are written from the top row down, so the last group is row 1: "#..." leaves b1
        // to d1 open as a way round the trap on c2, while "####" closes it. In these orders "!"
        // follows a tile held by an enemy's trap or guard. The last case shows that only the end
        // of the walk counts: she flies over c2 and strikes from d2.
        using var seat = new Seat(isRight: true, board).Hero("a2", abilities: ["WingedStrike", ability]).Unit("foe", foe).Unit("foe trap", "c2", "LastBreathTrap").Begin();

        Assert.Equal(sent, seat.Tap($"{foe} {foe}").Wait().Actions);
    }

    /// <summary>After each step the player waits until it has played out.</summary>
    [Theory]
    [InlineData("c4 | b5", "move b4 c4, BasicMelee b5")]
    [InlineData("b5 | c4", "BasicMelee b5, move b4 c4")]
    [InlineData("b5 c4 |", "BasicMelee b5, move b4 c4")]
    [InlineData("SunBolt b5 | c4", "SunBolt01 b5, move b4 c4")]
    [InlineData("PlushDoll c3 | c4", "PlushDoll01 c3, move b4 c4")]
    [InlineData("WingedStrike b5 | c4", "WingedStrikeSpell b5, move b4 c4")]
    [InlineData("b4 c4", "move b4 c4")]
    [InlineData("b5 | b4 c4", "BasicMelee b5, move b4 c4")]
    [InlineData("c4 | c4 b5", "move b4 c4, BasicMelee b5")]
    [InlineData("c4 | c4 c4 b5", "move b4 c4")]
    [InlineData("b5 | i7 c4", "BasicMelee b5")]
    [InlineData("b5 | Escape c4", "BasicMelee b5")]
    [InlineData("SunBolt Escape c4", "move b4 c4")]
    [InlineData("SunBolt Escape Escape c4", "")]
    [InlineData("b5 SunBolt Escape b5", "BasicMelee b5")]
    public void The_unit_stays_in_hand_until_it_can_do_no_more_or_is_let_go(string steps, string sent)
    {
        using var seat = new Seat(isRight: false).Hero("b4", abilities: ["WingedStrike"], cards: ["SunBolt"], hirelings: ["PlushDoll"]).Unit("foe", "b5").Begin(isOneTap: true);

        // Steps follow each other at once unless "|" stands between them, so "b5 c4 |" taps c4
        // while the blow is still being played and expects the move to follow it. Any word without
        // a case of its own is taken for a tile. Escape takes back one thing at a time: the first
        // press drops the card, the second lets the hero go.
        foreach (var step in steps.Split(' '))
        {
            _ = step switch
            {
                "|" => seat.Wait(),
                "Escape" => seat.PressKey(Key.Escape),
                "SunBolt" => seat.Press(hud => hud.SelectCard(seat.Match.Spell(step))),
                "PlushDoll" => seat.Press(static hud => hud.SelectMinion(0)),
                "WingedStrike" => seat.Press(static hud => hud.SelectAbility()),
                _ => seat.Tap(step),
            };
        }

        Assert.Equal(sent, seat.Wait().Actions);
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void Each_unit_moves_once_and_attacks_once_and_the_action_points_follow(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4").Unit("gnome", "b1", "MadGnome").Unit("foe", "e4").Begin();
        List<string> spent = [];
        // Keeps the reports about the hero that are marked as done. It must be attached before the
        // first tap, or the move would be missed.
        MovementControllerComponent.selectUnit.AddListener((_, unit, type, isDone) => spent.AddRange(isDone && unit == seat.Match.Id(seat["hero"]) ? [$"{type}"] : []));

        // A second way is refused, and the hero stays in hand.
        seat.Tap("d4 d4 d6 d6").Wait();
        // The move to d4 is spent, so the taps on d6 have sent nothing and what remains for the
        // hero is its attack.
        Assert.Equal(EDisplayState.Combat, seat.Player.CurrentSelectionState);
        seat.Tap("e4 e4").Wait();

        // Neither directly nor by way of another unit does the hero get a second move.
        seat.Tap("d4 d6 d6").Wait().Tap("b1 d4 d6 d6").Wait().Tap("b1 c1 c1").Wait();

        Assert.Equal("move b4 c4 d4, BasicMelee e4, move b1 c1", seat.Actions);
        // Distinct lets a report come more than once and keeps the order of first appearance, so
        // the move still has to be reported before the attack.
        Assert.Equal([nameof(EPlayerActionType.Move), nameof(EPlayerActionType.Combat)], spent.Distinct());
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void The_board_shows_reach_guards_and_what_a_tap_would_do(bool isRight)
    {
        using var seat = new Seat(isRight, "flat 6x3").Hero("a1", "Rodezuzu").Unit("foe", "f3", "MadGnome").Begin();
        // She walks two tiles, yet f3 is in the attack zone, because the zone counts what can be
        // hit after a walk and not just from a1.
        Assert.Equal("a1 a2 a3 b1 b2 b3 c1 c2 c3", seat.Zone(EGridHighlightType.MoveRange));
        Assert.Equal("f3", seat.Zone(EGridHighlightType.AttackZone));
        Assert.Contains("e2", seat.Zone(EGridHighlightType.GuardZone));

        seat.Point("c2");
        Assert.Equal("FX_SelectedTile c2, arrow", seat.Marks);
        seat.Point("f3");
        Assert.Equal("FX_AttackSelectedTile f3, arrow", seat.Marks);
        // e1 is beyond her reach and holds no foe, so pointing at it has to remove the marks left
        // by f3.
        seat.Point("e1");
        Assert.Equal("", seat.Marks);

        // With one hit point left the coming blow would kill, which changes the mark. The tap
        // prepares the attack, and pointing at c2 afterwards must not take the mark away from f3;
        // without a second tap nothing is sent.
        seat.Match.SetHealth(seat["foe"], 1);
        seat.Tap("f3").Point("c2");
        Assert.Equal("FX_AttackKillSelectedTile f3, arrow", seat.Marks);
        Assert.Equal("", seat.Wait().Actions);
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void Who_is_behind_a_guard_cannot_be_attacked_but_the_guard_can(bool isRight)
    {
        using var seat = new Seat(isRight, "flat 6x3").Hero("a2").Unit("foe guard", "c2", "MadGnome").Unit("foe", "e2").Begin();
        // The guard is in the zone from the start, but Targets stays empty until the pointer rests
        // on a foe.
        Assert.Equal(("c2", ""), (seat.Zone(EGridHighlightType.AttackZone), seat.Targets));
        seat.Point("c2");
        Assert.Equal("c2", seat.Targets);

        // The refused attack leaves the hero in hand, which is why the next taps can give an order
        // without choosing it again.
        Assert.Equal("", seat.Tap("e2 e2").Wait().Actions);

        // The tile that was tapped first is guarded, so the blow falls from there.
        Assert.Equal("move a2 b1! and BasicMelee c2", seat.Tap("b1 c2 c2").Wait().Actions);
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void A_tile_behind_a_guard_is_neither_marked_nor_taken_except_by_who_flies(bool isRight)
    {
        using var seat = new Seat(isRight, "flat 6x3").Hero("a2").Unit("bee", "a3").Unit("foe guard", "c2", "MadGnome").Begin();
        // b1, b2 and b3 all touch the guard on c2. The hero may step onto them but not past them,
        // so they are the farthest tiles marked.
        Assert.Equal("a1 a2 b1 b2 b3", seat.Zone(EGridHighlightType.MoveRange));

        // As any tile out of reach it cancels, so that the second tap orders nobody about.
        Assert.Equal("", seat.Tap("d1 b1").Wait().Actions);

        // A guard on the way to a second waypoint leaves the second.
        Assert.Equal("move a2 a1", seat.Tap("a2 b1 a1 a1").Wait().Actions);

        // The bee flies, so it sees no guard zone and d1, closed to the hero, is open to it. Only
        // the end of the actions is compared, because the hero's move stands before it.
        seat.Tap("a3");
        Assert.Contains("d1", seat.Zone(EGridHighlightType.MoveRange));
        Assert.Equal("", seat.Zone(EGridHighlightType.GuardZone));
        Assert.EndsWith("d1", seat.Tap("d1 d1").Wait().Actions);
    }

    /// <summary>
    /// The marked tiles and the sent order have to agree. LastBreathTrap is seen from the start, so
    /// without a way round d2 is neither marked nor taken; FireTrap is hidden, so d2 stays marked
    /// and the hero walks over c2. Once shown, it blocks like the other. A trap of the hero's own
    /// side hinders nobody.
    /// </summary>
    [Theory]
    [InlineData("foe", "LastBreathTrap", "####/..../####", "a2 b2 c2", "")]
    [InlineData("foe", "LastBreathTrap", "####/..../#...", "a2 b1 b2 c1 c2 d1 d2", "move a2 b2 c1 d2")]
    [InlineData("foe", "FireTrap", "####/..../####", "a2 b2 c2 d2", "move a2 b2 c2! d2")]
    [InlineData("foe", "FireTrap, shown", "####/..../####", "a2 b2 c2", "")]
    [InlineData("own", "LastBreathTrap", "####/..../####", "a2 b2 c2 d2", "move a2 b2 c2 d2")]
    public void Behind_a_trap_on_c2_no_tile_is_marked_nor_taken_if_the_player_sees_it_and_has_no_way_round(
        string side, string trap, string board, string marked, string sent)
    {
        // The text before the comma is the kind of the trap; "shown" after it only asks for the
        // spell below.
        using var seat = new Seat(isRight: true, board).Hero("a2").Unit($"{side} trap", "c2", trap.Split(',')[0]).Begin();
        if (trap.EndsWith("shown", StringComparison.Ordinal))
        {
            // The spell reveals the trap. Two turns bring the hero's side back to its turn, and
            // clearing Sent keeps the spell out of the actions compared at the end.
            seat.Match.Cast("DuzevaEye", on: "a2", by: seat["hero"]).NextTurn(2).Sent.Clear();
        }

        Assert.Equal(marked, seat.Zone(EGridHighlightType.MoveRange));
        Assert.Equal(sent, seat.Tap("d2 d2").Wait().Actions);
    }

    [Theory]
    [InlineData(OneTap, "c1")]
    [InlineData(TwoTaps, "d1 c1 c1")]
    public void Only_the_direct_way_may_be_longer_than_the_range(bool isOneTap, string taps)
    {
        // b1 and b2 are blocked, so the way to c1 takes four steps, one more than the hero's usual
        // three. By way of d1 it would be longer still, so that waypoint is dropped and both cases
        // send the same way.
        using var seat = new Seat(isRight: false, "..../.#../.#..").Hero("a1").Begin(isOneTap);

        Assert.Equal("move a1 a2 b3 c2 c1", seat.Tap(taps).Wait().Actions);
    }

    /// <summary>
    /// In the first case the status stops the golem on an open board; in the second there is no
    /// status and blocked tiles enclose a2. Either way tapping it must open its attack, as there is
    /// no tile to walk to.
    /// </summary>
    [Theory]
    [InlineData("flat 4x3", "SlowStatus")]
    [InlineData("##../.#../##..", "")]
    public void Who_is_too_slow_or_hemmed_in_opens_with_its_attack(string board, string status)
    {
        using var seat = new Seat(isRight: false, board).Hero("d2").Unit("golem", "a2", "RukGolem").Begin();
        _ = status.Length > 0 ? seat.Match.Give(seat["golem"], status) : seat.Match;

        Assert.Equal((EDisplayState.Combat, ""), (seat.Tap("a2").Player.CurrentSelectionState, seat.Zone(EGridHighlightType.MoveRange)));
    }

    [Theory]
    [InlineData("f2", "SniperShot f2")]
    [InlineData("h2", "")]
    [InlineData("g2", "")]
    public void The_sniper_can_shoot_farther_from_where_it_stands_but_not_after_a_walk(string foe, string sent)
    {
        // In a straight row f2 is five tiles from the skunk, g2 six and h2 seven. One step would
        // bring g2 within five, so the empty result there shows that the long shot is not combined
        // with a walk.
        using var seat = new Seat(isRight: false, "flat 9x3").Hero("a1").Unit("skunk", "a2", "SniperSkunk").Unit("foe", foe).Begin();
        seat.Match.NextTurn(4);

        Assert.Equal(sent, seat.Tap($"a2 {foe} {foe}").Wait().Actions);
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void A_portrait_takes_command_of_the_hero_and_lets_it_go(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4").Begin();
        var (hero, entities) = (seat.Match.Id(seat["hero"]), seat.Match.Module<IEntityModule>());
        Assert.Equal((hero, hero), (seat.Player.SelectedEntity, entities.SelectedEntityId));

        // The turn has opened with the hero in hand: the first press only chooses it.
        seat.Hud.SelectHero(seat.Player.PlayerId);
        Assert.False(seat.IsBoardClear);

        // Unlike a tap on the hero's tile, which first goes on to show its attack, the second
        // press on the portrait lets the hero go at once.
        seat.Hud.SelectHero(seat.Player.PlayerId);
        Assert.True(seat.IsBoardClear);
        Assert.False(entities.SelectedEntityId.IsValid);

        // A press with nothing in hand selects the hero again, so the taps on c4 move it without a
        // tap on b4.
        seat.Hud.SelectHero(seat.Player.PlayerId);
        Assert.Equal("move b4 c4", seat.Tap("c4 c4").Wait().Actions);
    }
}
