using System.Runtime.InteropServices;
using Fennow.Desktop.Windowing;
using Fennow.Engine;
using Fennow.Engine.Input;
using Microsoft.Xna.Framework;
using Vector2 = System.Numerics.Vector2;

namespace Fennow.Desktop.Tests.Windowing;

public sealed class WindowTests
{
    private readonly Platform platform = new(new ManualClock());

    [Theory]
    [InlineData(540, 960, 0, 0, 540, 960)]
    [InlineData(1920, 960, 690, 0, 540, 960)]
    [InlineData(540, 1160, 0, 100, 540, 960)]
    [InlineData(0, 0, 0, 0, 1, 1)]
    public void The_viewport_keeps_its_shape_in_the_middle_of_the_window(int windowWidth, int windowHeight, int x, int y, int width, int height) =>
        Assert.Equal(new Letterbox(x, y, width, height), Letterbox.In(windowWidth, windowHeight));

    [Fact]
    public void The_window_opens_where_it_was_left_unless_that_screen_is_gone()
    {
        Rectangle[] screens = [new(0, 0, 1920, 1000), new(1920, 0, 1920, 1200)];
        var (left, fitting) = (new Rectangle(2000, 40, 600, 1100), new Rectangle(707, 50, 506, 900));
        Assert.Equal(fitting, WindowPlacement.Choose(WindowPlacement.Recall(platform.Preferences), screens, null));

        WindowPlacement.Remember(platform.Preferences, left);

        Assert.Equal(left, WindowPlacement.Choose(WindowPlacement.Recall(platform.Preferences), screens, null));
        Assert.Equal(fitting, WindowPlacement.Choose(left, screens[..1], null));
        Assert.Equal(new Rectangle(690, 20, 540, 960), WindowPlacement.Choose(left, screens, (540, 960)));
    }

    [Fact]
    public void All_that_happens_between_two_frames_arrives_in_order_and_in_pixels_of_the_viewport()
    {
        Happen(0x401, 0, 0, 0, 1, 700, 950);
        Happen(0x402, 0, 0, 0, 1, 700, 950);
        Happen(0x300, 0, 0, 1, 0, 'v', 0x40);
        Happen(0x303, 0, 0, 0xA9C3);
        Happen(0x403, 0, 0, 0, 0, -1, 0, 0, BitConverter.SingleToInt32Bits(-0.5f));
        Happen(0x200, 0, 0, 7);

        platform.RunFrame();

        var place = new Vector2(10.5f, 9.5f);
        Assert.Equal(
            [new PointerPressed(place), new PointerReleased(place), new KeyPressed(Key.V, KeyModifiers.Control), new TextTyped("é"), new WheelTurned(new Vector2(0, -0.5f))],
            platform.Input.Events);
        Assert.Equal((true, false), (platform.Application.IsPaused, platform.Application.HasFocus));
    }

    /// <param name="fields">An event as the window's library lays it out, four bytes each.</param>
    private void Happen(params int[] fields)
    {
        var pinned = GCHandle.Alloc((int[])[.. fields, 0], GCHandleType.Pinned);
        new WindowEvents(platform) { Viewport = Letterbox.In(1920, 960) }.Take(0, pinned.AddrOfPinnedObject());
        pinned.Free();
    }
}
