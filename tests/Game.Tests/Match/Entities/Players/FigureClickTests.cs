using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.World;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;

namespace Fennow.Game.Tests.Match.Entities.Players;

public sealed class FigureClickTests
{
    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void The_head_of_a_valid_choice_means_that_unit(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4").Unit("foe", "c4", "RukGolem").Begin(isOneTap: true);

        ClickHead(seat, "hero");
        Assert.Equal((EDisplayState.Combat, ""), (seat.Player.CurrentSelectionState, seat.Wait().Actions));

        ClickHead(seat, "foe");
        Assert.Equal("BasicMelee c4", seat.Wait().Actions);
    }

    [Theory]
    [MemberData(nameof(Seat.BothSides), MemberType = typeof(Seat))]
    public void While_an_empty_tile_is_asked_for_it_wins_over_a_head_but_not_over_feet(bool isRight)
    {
        using var seat = new Seat(isRight).Hero("b4", hirelings: ["MadGnome"]).Begin(isOneTap: true);

        seat.Hud.SelectMinion(0);
        seat.Match.Click("b4", height: 0.15f);
        Assert.Equal(["reset"], seat.HudCalls);

        seat.Hud.SelectMinion(0);
        var behind = ClickHead(seat, "hero");
        Assert.Equal($"MadGnome01 {behind}", seat.Wait().Actions);
    }

    [Fact]
    public void The_corner_of_a_tile_means_the_unit_on_it()
    {
        using var seat = new Seat(isRight: false).Hero("b4").Unit("foe", "c4").Begin(isOneTap: true);
        var corner = (0.6f * seat.Match.OnScreen("c4")) + (0.4f * seat.Match.OnScreen("d3"));

        seat.Match.Do(new PointerPressed(corner), new PointerReleased(corner));

        Assert.Equal("BasicMelee c4", seat.Wait().Actions);
    }

    /// <returns>The tile that the head hides there.</returns>
    private static string ClickHead(Seat seat, string unit)
    {
        var camera = seat.Match.Game.Platform.World.MainCamera!;
        var figure = seat.Match.Module<IEntityModule>().GetEntityInstance(seat.Match.Id(seat[unit]))!.Visual.Object.GetInChildren<Figure>()!;
        var head = camera.WorldToScreen(figure.Point("head")).AsVector2();
        var behind = seat.Match.NameOf(seat.Match.Grid.WorldToIndex(camera.ScreenToRay(head).Meet(new(Vector3.UnitY, 0))!.Value));
        Assert.NotEqual(seat.Match.TileOf(seat[unit]), behind);

        seat.Match.Do(new PointerPressed(head), new PointerReleased(head));
        return behind;
    }
}
