/*
 * Checks the camera of a match by where named tiles land on the screen before and after it moves.
 * Each test begins a DrawnMatch on a board given as text, acts through input or the camera module,
 * runs frames until the motion should be over, and compares places. Zoom and TileWidth serve
 * several tests: one turns the wheel over a tile, the other tells how near the camera is.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Game.Tests.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Presentation;

public sealed class CameraTests
{
    [Theory]
    [InlineData("flat 9x5", 0, "i1", false)]
    [InlineData("flat 9x5", 4, "i1", true)]
    [InlineData("flat 12x5", 0, "l1", true)]
    public void A_scroll_brings_a_tile_into_view_and_is_over_at_once_where_the_whole_board_is_in_it(string board, int notches, string tile, bool moves)
    {
        using var match = DrawnMatch.OnBoard(board).Begin();
        // Zooming in at the left edge pushes the right end of the nine columns out of view, so the
        // scroll has somewhere to go. With 0 notches the view stays at its default.
        Zoom(match, notches, at: "a3");
        var before = match.OnScreen(tile);
        bool? wasCanceled = null;

        match.Module<ICameraModule>().ScrollTo(match.Grid.IndexToWorld(match[tile]), onComplete: canceled => wasCanceled = canceled);
        match.Game.Run(frames: 6);
        // After six frames a real scroll has not reported yet, while one with nothing to do has
        // already ended, and not as canceled.
        Assert.Equal(moves ? null : false, wasCanceled);
        match.Game.Run(frames: 12);

        Assert.Equal((false, moves), (wasCanceled, match.OnScreen(tile) != before));
        Assert.InRange(match.OnScreen(tile).X / match.Game.Platform.Screen.Width, 0.85, 0.95);
        // A finished scroll must leave no camera context behind.
        Assert.Empty(match.Game.Platform.Scenes.FindAll<BaseCameraContext>());
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    public void The_wheel_zooms_about_the_pointer_within_its_bounds_and_finds_back_to_the_default(int width, int height)
    {
        using var match = DrawnMatch.OnBoard("flat 9x5").Begin();
        match.Game.Platform.Screen.Resize(width, height);
        match.Game.Run();
        // Taken after the resize, as the places depend on the shape of the frame.
        var (corner, anchor, tile) = (match.OnScreen("a1"), match.OnScreen("g3"), TileWidth(match));

        Zoom(match, 30, at: "g3");
        // Thirty notches run into the bound: a tile 90 wide grows to 150 and no further.
        Assert.Equal(tile / 0.6f, TileWidth(match), tolerance: 1);
        Assert.True(Vector2.Distance(anchor, match.OnScreen("g3")) < 1);

        Zoom(match, -4, at: "g3");
        // Four notches lead from the bound back to the default exactly, so those turned beyond the
        // bound were not stored up.
        Assert.Equal(corner, match.OnScreen("a1"));

        Zoom(match, -30, at: "g3");
        // The other bound: a tile 140 wide shrinks to 100.
        Assert.Equal(tile / 1.4f, TileWidth(match), tolerance: 1);
        match.Module<ICameraModule>().ResetZoom();
        match.Game.Run();
        Assert.Equal(corner, match.OnScreen("a1"));
    }

    [Theory]
    [InlineData(false, "d3")]
    [InlineData(true, "e3")]
    public void A_drag_carries_the_board_along_and_a_lock_stops_that_and_the_wheel(bool isLocked, string comesTo)
    {
        using var match = DrawnMatch.OnBoard("flat 12x5").Begin();
        // All places are read before the drag. Unlocked, e3 must end where d3 was; locked, it must
        // stay where it is.
        var (from, to, expected, width) = (match.OnScreen("e3"), match.OnScreen("d3"), match.OnScreen(comesTo), TileWidth(match));
        match.Module<ICameraModule>().ToggleAllCameraMovementLock(isLocked);

        match.Do(new PointerPressed(from), new PointerMoved(to), new PointerReleased(to));
        Assert.Equal(expected.X, match.OnScreen("e3").X, tolerance: 1);

        Zoom(match, 2, at: "e3");
        // Only an unlocked wheel may widen the tile by a pixel or more.
        Assert.Equal(isLocked, TileWidth(match) < width + 1);
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    public void From_near_five_columns_fill_the_frame_until_the_camera_draws_back(int width, int height)
    {
        using var match = DrawnMatch.OnBoard("flat 12x5").Begin();
        match.Game.Platform.Screen.Resize(width, height);
        match.Game.Run();
        var (camera, corner, tile) = (match.Module<ICameraModule>(), match.OnScreen("a1"), TileWidth(match));

        camera.ComeNear();
        match.Game.Run(seconds: 1.2);
        // At most a fifth of the width, so five columns fit: in a frame 1920 wide, a tile of up to
        // 384.
        Assert.InRange(TileWidth(match), 1.6f * tile, width / 5f);
        Assert.Equal(height / 2f, match.OnScreen("a3").Y, tolerance: 2);

        camera.BringIntoView(match["i3"]);
        match.Game.Run(seconds: 0.4);
        // Half a tile is kept free on the right, so that i3 is seen whole and not just its middle.
        Assert.InRange(match.OnScreen("i3").X, 0, width - (TileWidth(match) / 2));

        camera.DrawBack();
        match.Game.Run(seconds: 1.2);
        // Drawing back does not have to undo the move to i3, so the view is scrolled to the first
        // column before it is compared with the start.
        camera.ScrollTo(match.Grid.IndexToWorld(match["a3"]));
        match.Game.Run(seconds: 0.4);
        Assert.Equal(corner, match.OnScreen("a1"));
    }

    [Fact]
    public void The_keys_cursor_takes_the_view_along()
    {
        using var match = DrawnMatch.OnBoard("flat 12x5").Begin();

        // From the first to the last of twelve columns is eleven steps, so thirteen presses
        // suffice from any column.
        match.Do([.. Enumerable.Repeat(new KeyPressed(Key.Right), 13)]);
        match.Game.Run(frames: 18);

        Assert.InRange(match.OnScreen("l3").X, 0, match.Game.Platform.Screen.Width);
    }

    [Fact]
    public void A_shake_shifts_the_frame_and_what_is_pinned_to_it_but_not_the_camera()
    {
        using var match = DrawnMatch.OnBoard("flat 9x5").Begin();
        var (cameras, point, seen) = (match.Module<ICameraModule>(), match.Grid.IndexToWorld(match["a5"]), match.OnScreen("a5"));
        var pinned = cameras.WorldToViewportPoint(point);
        // The two count the height from opposite edges: in a frame 1080 high, 200 in one is 880 in
        // the other.
        Assert.Equal(match.Game.Platform.Screen.Height - seen.Y, cameras.WorldToScreenPoint(point).Y, tolerance: 0.01);

        // An invalid shake must be accepted without harm to the one that follows.
        cameras.Shake(CameraShakeId.Invalid);
        cameras.Shake(new CameraShakeId("high"));
        match.Game.Run(frames: 2);
        Assert.NotEqual(pinned, cameras.WorldToViewportPoint(point));
        // OnScreen leaves the shake out, which shows that the camera itself has not moved.
        Assert.Equal(seen, match.OnScreen("a5"));

        match.Game.Run(frames: 30);
        Assert.Equal(pinned, cameras.WorldToViewportPoint(point));
    }

    /// <summary>
    /// Positive notches bring the camera nearer. The pointer moves first, because the wheel zooms
    /// about it, and the frames afterwards let the motion end.
    /// </summary>
    internal static void Zoom(DrawnMatch match, int notches, string at)
    {
        match.Do(new PointerMoved(match.OnScreen(at)), new WheelTurned(new Vector2(0, notches)));
        match.Game.Run(frames: 30);
    }

    /// <summary>
    /// Measured between neighbours in the third row, so both columns a and b must exist; it grows
    /// as the camera comes nearer.
    /// </summary>
    internal static float TileWidth(DrawnMatch match) => match.OnScreen("b3").X - match.OnScreen("a3").X;
}
