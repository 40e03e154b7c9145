/*
 * Aims spell cards by tapping tiles and checks what goes to the room, which tiles light up and
 * what the HUD is told. Some tests start from Holding, which sets up one shared board with the
 * card already selected; those that need rocks, other figures or another hand build a Seat
 * themselves. Taps are real clicks, so Wait has to follow wherever a single tap must confirm
 * itself or a cast must play out. Zones and marks are read while the card is still aimed, because
 * a cast leaves no marks behind.
 */
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Entities.Players;

public sealed class AimingTests
{
    /// <summary>
    /// Values for isOneTap. Begin stores the opposite as TileConfirmationSetting: with TwoTaps a
    /// second tap on the same tile casts, with OneTap the first confirms itself after
    /// TimeSelectionTimer.
    /// </summary>
    private const bool OneTap = true, TwoTaps = false;

    /// <summary>The hero stands on b4, an enemy on d4, the enemy's hero on i7. The area is what the board shows in red while the card is aimed.</summary>
    private static readonly (string Card, bool IsOneTap, string Taps, string Sent, string Area)[] stories =
    [
        ("SunBolt", TwoTaps, "d4", "", "d4"),
        ("SunBolt", TwoTaps, "d4 d4", "SunBolt01 d4", ""),
        ("SunBolt", OneTap, "d4", "SunBolt01 d4", ""),

        ("FireBall", TwoTaps, "c3 e4", "", "d3 d4 d5 e3 e4 e5 f3 f4 f5"),
        ("FireBall", TwoTaps, "c3 e4 e4", "FireBall01 e4", ""),

        ("FrostBitterSBreath", TwoTaps, "c4", "", "c4 d3 d4 d5 e3 e4 e5"),
        ("FrostBitterSBreath", OneTap, "c4", "FrostBitterSBreath01 c4", ""),
        ("FrostBitterSBreath", OneTap, "d4", "FrostBitterSBreath01 c4", ""),
        ("FrostBitterSBreath", TwoTaps, "d4 d4", "FrostBitterSBreath01 c4", ""),

        ("Lance", TwoTaps, "c4", "", "d4 e4 f4"),
        ("Lance", TwoTaps, "c4 c4", "Lance c4", ""),

        ("DuzevaShove", TwoTaps, "d4 f4 d6 d6", "DuzevaShove01 d4 d6", ""),
        ("DuzevaShove", OneTap, "d4 f4", "DuzevaShove01 d4 f4", ""),
        ("DuzevaShove", TwoTaps, "d4 f4 i1 d4 f4 f4", "DuzevaShove01 d4 f4", ""),

        ("DuzevaEye", OneTap, "", "DuzevaEye01 b4", ""),
        ("DuzevaEye", TwoTaps, "", "", ""),
        ("DuzevaEye", TwoTaps, "b4", "DuzevaEye01 b4", ""),
    ];

    /// <summary>
    /// Plays each story from the left and from the right, so 17 rows give 34 cases. The values must
    /// stay in the order of the parameters of Taps_aim_a_card, as xUnit matches them by position.
    /// </summary>
    public static IEnumerable<object[]> Stories =>
        from story in stories
        from isRight in (bool[])[false, true]
        select new object[] { isRight, story.Card, story.IsOneTap, story.Taps, story.Sent, story.Area };

    /// <summary>
    /// A tap elsewhere moves the aim: FireBall with c3 e4 shows the nine tiles around e4, and a
    /// repeated e4 casts. DuzevaShove takes a unit and then a goal, so in d4 f4 i1 d4 f4 f4 the tap
    /// on i1 drops both but keeps the card, and the last three taps pick, aim and confirm.
    /// FrostBitterSBreath tapped on d4 sends c4, the tile beside the hero on that side.
    /// </summary>
    [Theory]
    [MemberData(nameof(Stories))]
    public void Taps_aim_a_card(bool isRight, string card, bool isOneTap, string taps, string sent, string area)
    {
        using var seat = Holding(card, isRight, isOneTap);

        // The wait matters for stories that send nothing too: with TwoTaps, time alone must not
        // confirm an aim.
        seat.Tap(taps).Wait();

        Assert.Equal(sent, seat.Actions);
        // The lists must match exactly, so a reset next to the cast would fail as well.
        Assert.Equal(sent.Length > 0 ? ["cast"] : [], seat.HudCalls);
        if (sent.Length > 0)
        {
            Assert.Equal((EDisplayState.Movement, ""), (seat.Player.CurrentSelectionState, seat.Marks));
        }
        else
        {
            Assert.Equal(area, seat.Zone(EGridHighlightType.AttackZone));
        }
    }

    /// <summary>
    /// Red is AttackZone, gold is PowerHit. DuzevaalBlank turns d4 red, where the enemy stands, but
    /// b4 gold, where the hero stands. Rows with an empty tap click nothing, so their zone comes
    /// from selecting the card alone.
    /// </summary>
    [Theory]
    [InlineData("DuzevaalBlank", "d4", "d4", "")]
    [InlineData("DuzevaalBlank", "b4", "", "b4")]
    [InlineData("HealingAura", "", "", "a3 a4 a5 b3 b4 b5 c3 c4 c5")]
    [InlineData("FireTrap", "c4", "", "c4")]
    [InlineData("Amnesia", "", "", "b4")]
    public void The_board_turns_red_only_where_an_enemy_would_be_hit(string card, string tap, string red, string gold)
    {
        using var seat = Holding(card, isRight: false, TwoTaps);

        seat.Tap(tap);

        Assert.Equal((red, gold), (seat.Zone(EGridHighlightType.AttackZone), seat.Zone(EGridHighlightType.PowerHit)));
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void A_push_shows_no_way_where_the_pushers_trap_holds_the_unit_and_may_be_cast_all_the_same(bool isRight)
    {
        // The name "trap" does not begin with "foe", so the indexer gives it to the pusher's side,
        // which is the case under test.
        using var seat = new Seat(isRight).Hero("b4", cards: ["DuzevaShove"]).Unit("foe", "d4", "RukGolem").Unit("trap", "e4", "FireTrap").Begin();
        seat.Hud.SelectCard(seat.Match.Spell("DuzevaShove"));

        seat.Tap("d4 d6");
        Assert.Equal("d6", seat.ArrowHead);
        // The way from d4 to f4 leads over the trap on e4; the one to d6 did not, and had its
        // arrow.
        seat.Tap("f4");
        Assert.DoesNotContain("arrow", seat.Marks);

        seat.Tap("f4").Wait();
        // The command keeps f4 as the goal although the unit ends where it started.
        Assert.Equal(("DuzevaShove01 d4 f4", "d4"), (seat.Actions, seat.Match.TileOf(seat["foe"])));
    }

    [Theory]
    [InlineData("SunBolt", "d4")]
    [InlineData("FireBall", "d4")]
    [InlineData("DuzevaShove", "d4")]
    [InlineData("Shield", "b4")]
    [InlineData("HealingAura", "b4")]
    public void Whom_a_card_can_be_aimed_at_is_framed(string card, string framed)
    {
        using var seat = Holding(card, isRight: false, TwoTaps);
        seat.Match.Game.Run();
        Assert.Equal(framed, seat.Targets);

        // Once the card is put back, tapping the hero twice must not bring any frame back.
        seat.Hud.DeselectCard();
        seat.Tap("b4 b4");
        Assert.Equal("", seat.Targets);
    }

    /// <summary>
    /// A cancelling tap needs no confirmation even with TwoTaps: SunBolt on c4 is a single tap.
    /// DuzevaShove needs two, since the first tap on i1 only gives up the unit on d4 and the second
    /// gives up the card.
    /// </summary>
    [Theory]
    [InlineData("SunBolt", "c4")]
    [InlineData("SunBolt", "d4 b4")]
    [InlineData("FireBall", "b6")]
    [InlineData("FrostBitterSBreath", "a4")]
    [InlineData("FrostBitterSBreath", "a0")]
    [InlineData("DuzevaShove", "d4 i1 i1")]
    [InlineData("DuzevaShove", "d4 a0 a0")]
    public void A_tap_where_the_card_would_hit_nobody_cancels_and_the_hero_takes_orders_again(string card, string taps)
    {
        using var seat = Holding(card, isRight: true, TwoTaps);

        seat.Tap(taps).Wait();

        Assert.Equal(("", false, EDisplayState.Movement), (seat.Actions, seat.Player.AimedSpell.IsValid, seat.Player.CurrentSelectionState));
        Assert.Equal(["reset"], seat.HudCalls);
    }

    [Fact]
    public void A_rock_hides_a_target_and_pointing_chooses_nothing()
    {
        // The rock is on c2, right between the hero on b2 and the enemy on d2; a3 touches the
        // hero's tile diagonally and stays in view.
        using var seat = new Seat(isRight: false, "..../..#./....").Hero("b2", cards: ["SunBolt"]).Unit("foe", "d2").Unit("foe seen", "a3").Begin(OneTap);

        seat.Hud.SelectCard(seat.Match.Spell("SunBolt"));
        seat.Point("a3");

        Assert.Equal(("a3", "FX_SpellCardSelectedTile a3"), (seat.Zone(EGridHighlightType.PowerRange), seat.Marks));
        Assert.Contains("d2", seat.Zone(EGridHighlightType.UnlimitedRange));
        // Even with OneTap the time that would confirm a tap passes without a cast, because the
        // pointer only moved.
        Assert.Equal("", seat.Wait().Actions);
    }

    [Fact]
    public void An_area_reaches_behind_a_rock()
    {
        // The rock on d2 stands between the aimed tile c2 and the enemy on e2, and the area must
        // still take in e2.
        using var seat = new Seat(isRight: false, "......./...#.../.......").Hero("a2", cards: ["Snowstorm"]).Unit("foe", "e2").Begin();

        seat.Hud.SelectCard(seat.Match.Spell("Snowstorm"));
        seat.Match.Game.Run();
        Assert.Equal("e2", seat.Targets);
        seat.Tap("c2");
        Assert.Contains("e2", seat.Zone(EGridHighlightType.AttackZone));

        seat.Tap("c2").Wait();
        Assert.Equal("Snowstorm01 c2", seat.Actions);
    }

    [Fact]
    public void Who_is_surrounded_aims_an_area_at_its_own_tile_and_sees_a_skull_over_each_who_would_fall()
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: ["FireBall"]).Unit("foe", "c5").Unit("foe golem", "b5", "RukGolem").Begin(OneTap);
        // With 1 health the enemy on c5 would fall, while the golem on b5 is in the same area and
        // must get no skull.
        seat.Match.SetHealth(seat["foe"], 1);
        seat.Hud.SelectCard(seat.Match.Spell("FireBall"));

        seat.Point("b4");
        Assert.Equal("FX_SpellCardSelectedTile b4, FX_AttackKillSelectedTile c5", seat.Marks);

        Assert.Equal("FireBall01 b4", seat.Tap("b4").Wait().Actions);
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void A_tap_on_a_framed_enemy_out_of_range_aims_the_area_where_it_does_most(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4", cards: ["FireBall"]).Unit("foe", "g4").Unit("foe near", "f5", "RukGolem").Begin(OneTap);

        seat.Hud.SelectCard(seat.Match.Spell("FireBall"));
        seat.Match.Game.Run();
        Assert.Equal("f5 g4", seat.Targets);

        // From f5 the area spans e4 to g6, so it hits the tapped enemy on g4 and the golem on f5
        // together.
        Assert.Equal("FireBall01 f5", seat.Tap("g4").Wait().Actions);
    }

    /// <summary>
    /// Each row fails for one reason: VivarIradSunBolt is in the hand with 5 mana, SunBolt is in
    /// the hand with only 1, and FireBall has 5 mana but is not in the hand.
    /// </summary>
    [Theory]
    [InlineData("VivarIradSunBolt", 5)]
    [InlineData("SunBolt", 1)]
    [InlineData("FireBall", 5)]
    public void A_card_of_the_night_too_dear_or_not_in_the_hand_is_not_aimed(string card, int mana)
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: ["SunBolt", "VivarIradSunBolt"]).Unit("foe", "d4").Begin();
        seat.Match.Local.Room.SetMana(seat.Player.PlayerId, mana);
        seat.Match.Settle();

        seat.Hud.SelectCard(seat.Match.Spell(card));

        Assert.Equal("", seat.Zone(EGridHighlightType.PowerRange));
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void The_ability_takes_the_place_of_the_attack_and_a_card_does_not(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4", abilities: ["WingedStrike"], cards: ["SunBolt"]).Unit("foe", "d4", "RukGolem").Begin(OneTap);

        seat.Hud.SelectCard(seat.Match.Spell("SunBolt"));
        seat.Tap("d4").Wait();
        // The second round must send nothing, since the ability has used up the attack; the card
        // cast before it had not.
        for (var i = 0; i < 2; i++)
        {
            seat.Hud.SelectAbility();
            seat.Tap("d4").Wait();
        }

        Assert.Equal("SunBolt01 d4, WingedStrikeSpell d4", seat.Actions);
    }

    /// <summary>
    /// Expects a card name known to the match and returns a seat whose turn has begun with that
    /// card selected. Definitions and pieces are added before Begin, health is set after it, and
    /// the card is selected last, which is why DuzevaEye with OneTap can cast without any tap.
    /// </summary>
    private static Seat Holding(string card, bool isRight, bool isOneTap)
    {
        var seat = new Seat(isRight);

        // No shipped spell turns its area at the aimed tile.
        seat.Match.Definitions.Add(new SpellId("Lance"), new SpellDefinition
        {
            SpellType = ESpellType.Card,
            CastPattern = new GridPatternId("Range2"),
            AoePattern = new GridPatternId("Beam3"),
            TargetingMethod = ETargetingMode.OrientedAoeFromTile,
            TargetComputation = ESpellTargetComputation.ValidTargetsInOrientedAoe,
        });
        // Seat.Hero places only the player's own hero, so the opponent's goes through the match
        // under its "foe" name.
        seat.Match.Hero(seat["foe hero"], "i7");
        seat.Hero("b4", cards: [card]).Unit("foe", "d4").Begin(isOneTap).Match.SetHealth(seat["hero"], 50);
        seat.Hud.SelectCard(seat.Match.Spell(card));
        return seat;
    }
}
