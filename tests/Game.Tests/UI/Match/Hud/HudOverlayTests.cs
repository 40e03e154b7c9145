/*
 * Checks that HUD overlay elements stay where they are told to be, first in a running practice
 * match and then in a two-player match whose HUD is not yet revealed. Modules are fetched from the
 * static GamePlayEngine, so a fixture or driver has to set up the match before anything is looked
 * up. Both tests build their element from a small template registered with the game's own assets.
 */
using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.UI.Match.Hud;

public sealed class HudOverlayTests
{
    [Fact]
    public void An_element_follows_its_point_of_the_board_until_it_is_removed_or_the_match_ends()
    {
        using var hud = new HudFixture();
        var (overlays, grid) = (GamePlayEngine.Module<IHudOverlayModule>(), GamePlayEngine.Module<IGridModule>());
        var point = grid.GridToWorld(new Point(1, 1));
        var hand = overlays.AddOverlayElement(Hand(hud.Game), () => point);
        var other = overlays.AddOverlayElement(Hand(hud.Game), () => point);

        // The lambdas capture the variable, not its value, so this assignment moves the target of
        // both elements. The next Run has to carry the element there, to within one unit of the
        // projected point.
        point = grid.GridToWorld(new Point(6, 3));
        hud.Game.Run();
        Assert.InRange(Vector2.Distance(hud.Game.Platform.World.MainCamera!.WorldToScreen(point).AsVector2(), hand.Area.Bounds.Center), 0, 1);

        // Removing the same element twice must do no harm, and must leave its neighbour alone.
        overlays.RemoveOverlayElement(hand);
        overlays.RemoveOverlayElement(hand);
        Assert.Equal((false, true), (hand.Exists, other.Exists));

        hud.Practice.Match.End();
        Assert.False(other.Exists);
    }

    [Fact]
    public void One_that_comes_before_the_HUD_is_placed_at_once_and_moves_in_when_that_is_revealed()
    {
        using var services = new RunningServices();
        var (one, other) = MatchDriver.Pair(services);
        HudOverlayElement? hand = null;
        one.Module<IGameFlowModule>().NewGameWillBegin += () =>
        {
            // The anchor is checked inside the handler, with no frame run in between, so placing
            // must happen within the call itself.
            hand = GamePlayEngine.Module<IHudOverlayModule>().AddOverlayElement(Hand(one.Game), new InCorner());
            Assert.Equal(Vector2.One, hand.Area.AnchorMin);
        };

        MatchDriver.Begin(one, other);

        Assert.Same(HudFixture.ViewOf(one.Game).HudOverlayContainer, hand?.Area.Parent);
    }

    private static Template Hand(RunningGame game)
    {
        game.Platform.Assets.Add(new TextFiles(("hand.xml", """<Area class="HudOverlayElement"/>""")));
        return game.Platform.Assets.Get<Template>("hand");
    }

    private sealed class InCorner : IHintPromptPositioner
    {
        public void Position(RectTransform rect) => rect.AnchorMin = rect.AnchorMax = Vector2.One;
    }
}
