/*
 * Checks which unit or tile a click means when a figure, drawn in perspective, covers the tile
 * behind it. ClickHead aims at a figure's head and returns the tile hidden there, while ClickHat
 * clicks the middle of a tile after making sure that a figure covers it. The outcome is read from
 * the commands sent and from where the hero stands, so what counts is the choice made and not the
 * object first hit.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.World;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Pieces;

namespace Fennow.Game.Tests.Match.Entities.Players;

public sealed class FigureClickTests
{
    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void The_head_of_a_valid_choice_means_that_unit(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4").Unit("foe", "c4", "RukGolem").Begin(isOneTap: true);

        // Begin leaves the hero selected; clicks on its head must act on the hero and not order a
        // move to the tile behind.
        ClickHead(seat, "hero");
        ClickHead(seat, "hero");
        Assert.Equal((EDisplayState.Combat, ""), (seat.Player.CurrentSelectionState, seat.Wait().Actions));

        ClickHead(seat, "foe");
        Assert.Equal("BasicMelee c4", seat.Wait().Actions);
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void While_an_empty_tile_is_asked_for_it_wins_over_a_hat_but_not_over_a_face(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4", "Rodezuzu", hirelings: ["MadGnome"]).Begin(isOneTap: true);

        seat.Hud.SelectMinion(0);
        // The face means the hero and cancels the summoning, but the hidden tile is kept for the
        // second attempt, where a click on its middle summons there.
        var behind = ClickHead(seat, "hero");
        Assert.Equal(["reset"], seat.HudCalls);

        seat.Hud.SelectMinion(0);
        ClickHat(seat, behind);
        Assert.Equal($"MadGnome01 {behind}", seat.Wait().Actions);
    }

    /// <summary>
    /// Hats hide all three tiles. On c5 and d5 the hero walks to the tile, but e5 lies behind an
    /// enemy in reach, so the hero stays on d4 and strikes e4.
    /// </summary>
    [Theory]
    [InlineData("c5", "c5", false)]
    [InlineData("d5", "d5", false)]
    [InlineData("e5", "d4", true)]
    public void A_marked_tile_wins_over_the_hat_that_hides_it_unless_the_unit_can_be_attacked(string tapped, string end, bool strikes)
    {
        using var seat = new Seat(isRight: false).Hero("d4", "Rodezuzu").Unit("friend", "c4", "MadGnome").Unit("foe", "e4", "SniperSkunk")
            .Begin(isOneTap: true);

        ClickHat(seat, tapped);
        seat.Wait();

        Assert.Equal((end, strikes), (seat.Match.TileOf(seat["hero"]), seat.Actions.EndsWith(" e4", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("SunBolt")]
    [InlineData("FireBall")]
    public void A_target_wins_over_the_hat_of_a_friend_that_hides_its_feet(string card)
    {
        using var seat = new Seat(isRight: false).Hero("b4", cards: [card]).Unit("friend", "d4", "MadGnome").Unit("foe", "d5", "SniperSkunk").Begin(isOneTap: true);
        seat.Hud.SelectCard(seat.Match.Spell(card));
        // Confirms the setup: the pointer at d5 hits the friend's figure first, though the card
        // must go to the enemy behind it.
        var hit = seat.Match.Game.Platform.Interface.Pointer.FindInWorld!(seat.Match.OnScreen("d5"))!.Value.Target;
        Assert.Equal(seat.Match.Id(seat["friend"]), hit.GetInParents<EntityVisual>()!.Instance.Id);

        Assert.Equal($"{card}01 d5", seat.Tap("d5").Wait().Actions);
    }

    [Fact]
    public void The_corner_of_a_tile_means_the_unit_on_it()
    {
        using var seat = new Seat(isRight: false).Hero("b4").Unit("foe", "c4").Begin(isOneTap: true);
        // The point lies 40% of the way from c4 to the diagonal neighbour d3. The shared corner is
        // at 50%, so it is still on c4.
        var corner = (0.6f * seat.Match.OnScreen("c4")) + (0.4f * seat.Match.OnScreen("d3"));

        seat.Match.Do(new PointerPressed(corner), new PointerReleased(corner));

        Assert.Equal("BasicMelee c4", seat.Wait().Actions);
    }

    /// <summary>On the middle of the tile that the hat hides.</summary>
    private static void ClickHat(Seat seat, string tile)
    {
        // Without a figure under the pointer the click would prove nothing about hats.
        Assert.NotNull(seat.Match.Game.Platform.Interface.Pointer.FindInWorld!(seat.Match.OnScreen(tile))?.Target.GetInParents<EntityVisual>());
        seat.Match.Click(tile);
    }

    /// <returns>The tile that the head hides there.</returns>
    private static string ClickHead(Seat seat, string unit)
    {
        var camera = seat.Match.Game.Platform.World.MainCamera!;
        var figure = seat.Match.Module<IEntityModule>().GetEntityInstance(seat.Match.Id(seat[unit]))!.Visual.Object.GetInChildren<Figure>()!;
        var head = camera.WorldToScreen(figure.Point("head")).AsVector2();
        // Follows the ray through the head down to the ground plane at height 0; the tile met
        // there is the one the head covers.
        var behind = seat.Match.NameOf(seat.Match.Grid.WorldToIndex(camera.ScreenToRay(head).Meet(new(Vector3.UnitY, 0))!.Value));
        // If the head covered only its own tile, a click by tile and a click by figure would give
        // the same result.
        Assert.NotEqual(seat.Match.TileOf(seat[unit]), behind);

        seat.Match.Do(new PointerPressed(head), new PointerReleased(head));
        return behind;
    }
}
