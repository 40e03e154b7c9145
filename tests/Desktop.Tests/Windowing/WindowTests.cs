/*
 * Checks the parts around the window without opening one: the viewport's shape, the window's
 * place, the pace of frames, the detection of rest and the translation of window events. Places
 * and shapes are plain calculations on rectangles. Rest and events need a platform, which runs on
 * a manual clock, so that a test moves time and then runs a frame. The event tests lay out raw
 * memory as the window's library would.
 */
using System.Runtime.InteropServices;
using Fennow.Desktop.Windowing;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Microsoft.Xna.Framework;
using Vector2 = System.Numerics.Vector2;

namespace Fennow.Desktop.Tests.Windowing;

public sealed class WindowTests
{
    private readonly Platform platform = new(new ManualClock());

    /// <summary>
    /// The rows bear out a width between 9:16 and 12:5 of the height. From 2600x1000 only 2400
    /// columns are used, with 100 left over on each side; from 540x1160 only 960 rows. An empty
    /// window still gives one pixel.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 0, 0, 540, 960)]
    [InlineData(1000, 1000, 0, 0, 1000, 1000)]
    [InlineData(3440, 1440, 0, 0, 3440, 1440)]
    [InlineData(2600, 1000, 100, 0, 2400, 1000)]
    [InlineData(540, 1160, 0, 100, 540, 960)]
    [InlineData(0, 0, 0, 0, 1, 1)]
    public void The_viewport_takes_the_window_s_shape_unless_it_is_too_narrow_or_too_wide(int windowWidth, int windowHeight, int x, int y, int width, int height) =>
        Assert.Equal(new Letterbox(x, y, width, height), Letterbox.In(windowWidth, windowHeight));

    [Fact]
    public void The_window_opens_where_it_was_left_unless_that_screen_is_gone()
    {
        Rectangle[] screens = [new(0, 0, 1920, 1000), new(1920, 0, 1920, 1200)];
        // The second is the default for the first screen: nine tenths of its height of 1000 give
        // 900, 16:9 makes that 1600 wide, and the rest is halved into margins of 160 and 50.
        var (left, fitting) = (new Rectangle(2000, 40, 600, 1100), new Rectangle(160, 50, 1600, 900));
        Assert.Equal(fitting, WindowPlacement.Choose(WindowPlacement.Recall(platform.Preferences), screens, null));

        WindowPlacement.Remember(platform.Preferences, left, WindowState.HasKeyboardFocus);
        // A maximized window sets only the mark. Its rectangle must not replace the one to which
        // the window returns.
        WindowPlacement.Remember(platform.Preferences, screens[1], WindowState.Maximized);

        Assert.True(WindowPlacement.WasMaximized(platform.Preferences));
        Assert.Equal(left, WindowPlacement.Choose(WindowPlacement.Recall(platform.Preferences), screens, null));
        // The remembered place starts at x 2000, on the second screen, which is missing here.
        Assert.Equal(fitting, WindowPlacement.Choose(left, screens[..1], null));
        // A size that is asked for beats the remembered place and is centred on the first screen:
        // (1920 - 540) / 2 = 690 and (1000 - 960) / 2 = 20.
        Assert.Equal(new Rectangle(690, 20, 540, 960), WindowPlacement.Choose(left, screens, (540, 960)));
    }

    /// <summary>
    /// Nine tenths of both sides, but no wider than 16:9. So 3440x1440 gives a height of 1296 and a
    /// width of 2304 instead of 3096, while 1280x1024 keeps its shape.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1728, 972)]
    [InlineData(1366, 768, 1228, 691)]
    [InlineData(3440, 1440, 2304, 1296)]
    [InlineData(1280, 1024, 1152, 921)]
    [InlineData(1080, 1920, 972, 1728)]
    public void The_first_window_has_the_shape_of_the_screen(int screenWidth, int screenHeight, int width, int height)
    {
        var first = WindowPlacement.Choose(default, [new(0, 0, screenWidth, screenHeight)], null);

        Assert.Equal((width, height), (first.Width, first.Height));
    }

    /// <summary>
    /// The frame around the window counts too. A height of 900 allows y from 20 to 1000 - 5 - 900 =
    /// 95. At x 1800, 380 of 500 columns lie on the second screen, so x becomes 1921. When the
    /// window is too tall, its top edge wins and y is 20.
    /// </summary>
    [Theory]
    [InlineData(700, 50, 900, 700, 50)]
    [InlineData(700, 600, 900, 700, 95)]
    [InlineData(-300, 0, 900, 1, 20)]
    [InlineData(1800, 50, 900, 1921, 50)]
    [InlineData(700, 50, 1200, 700, 20)]
    public void All_of_the_window_lies_on_the_screen_that_showed_most_of_it(int x, int y, int height, int expectedX, int expectedY) => Assert.Equal(
        new Point(expectedX, expectedY),
        WindowPlacement.KeepOnScreen(new Rectangle(x, y, 500, height), new(Top: 20, Left: 1, Bottom: 5, Right: 1), [new(0, 0, 1920, 1000), new(1920, 0, 1920, 1200)]));

    /// <summary>
    /// At a rest, 16 milliseconds of work a frame give 21 frames a second, so about a third of the
    /// time is work. At that share 28 milliseconds would give about 12 frames, but fewestFrames
    /// holds them at 15 or 20. Without a rest, work does not slow the pace.
    /// </summary>
    [Theory]
    [InlineData(true, false, 15, 1, 1, 60)]
    [InlineData(true, true, 15, 1, 1, 30)]
    [InlineData(false, true, 15, 1, 1, 20)]
    [InlineData(true, false, 15, 25, 25, 40)]
    [InlineData(true, false, 15, 8, 28, 60)]
    [InlineData(true, true, 15, 8, 16, 21)]
    [InlineData(true, true, 15, 8, 28, 15)]
    [InlineData(true, true, 20, 8, 28, 20)]
    [InlineData(false, true, 15, 8, 28, 15)]
    public void Frames_come_at_their_pace_and_seldomer_at_a_rest_in_which_they_cost_much(
        bool hasFocus, bool isAtRest, int fewestFrames, int milliseconds, int workMilliseconds, int framesASecond)
    {
        var pacer = new FramePacer();
        var (start, end, frames, work) = (TimeSpan.FromSeconds(3), TimeSpan.FromSeconds(13), 0, TimeSpan.Zero);
        // Only frames between second 3 and second 13 count, so the pacer has time to settle and
        // the sum is divided by 10. Both the time and the work are running totals.
        for (var now = TimeSpan.Zero; now < end; frames += now > start && now <= end ? 1 : 0)
        {
            (now, work) = (now + TimeSpan.FromMilliseconds(milliseconds), work + TimeSpan.FromMilliseconds(workMilliseconds));

            // Sleep counts whole milliseconds.
            now += TimeSpan.FromMilliseconds((int)pacer.RestAt(now, work, hasFocus, isAtRest, fewestFrames).TotalMilliseconds);
        }

        Assert.Equal(framesASecond, (int)Math.Round(frames / 10d));
    }

    [Fact]
    public void Whoever_ends_a_rest_does_not_wait_for_what_was_left_of_it()
    {
        var pacer = new FramePacer();
        Assert.Equal(33, RestAt(0, isAtRest: true));

        pacer.Wake(TimeSpan.FromMilliseconds(5));

        // The wake at 5 starts a new frame time of 16.7 milliseconds, due at 21.7. At 7 that
        // leaves 14.7, cut to 14, instead of the rest of the 33.
        Assert.Equal(14, RestAt(7, isAtRest: false));

        int RestAt(int milliseconds, bool isAtRest) =>
            (int)pacer.RestAt(TimeSpan.FromMilliseconds(milliseconds), default, hasFocus: true, isAtRest, fewestFrames: 15).TotalMilliseconds;
    }

    [Fact]
    public void A_menu_or_a_board_rests_until_the_player_does_something_or_something_appears_or_moves()
    {
        var rest = new RestWatch(platform);
        var screen = platform.Scenes.Add("menu").Create("screen", isInterface: true);
        // A tuple is evaluated from left to right, so each of these pairs runs two frames: the
        // first sees the change, the second comes after four quiet seconds.
        Assert.Equal((false, true), (IsAtRest(seconds: 4), IsAtRest(seconds: 4)));

        platform.Input.Post(new PointerMoved(new Vector2(5)));
        Assert.Equal((false, true), (IsAtRest(seconds: 0.1), IsAtRest(seconds: 4)));

        screen.Add<Canvas>();
        Assert.Equal((false, true), (IsAtRest(seconds: 0.1), IsAtRest(seconds: 4)));

        var camera = platform.Scenes.Find("menu")!.Create("camera").Add<Camera>();
        Assert.Equal((false, true), (IsAtRest(seconds: 0.1), IsAtRest(seconds: 4)));

        var piece = platform.Scenes.Find("menu")!.Create("piece").Add<Figure>();
        Assert.Equal((false, true), (IsAtRest(seconds: 0.1), IsAtRest(seconds: 4)));

        piece.Transform.Position += System.Numerics.Vector3.UnitX;
        Assert.Equal((false, true), (IsAtRest(seconds: 0.1), IsAtRest(seconds: 4)));

        // The sparks of a breath.
        platform.Scenes.Find("menu")!.Create("sparks").Add<MeshRenderer>();
        // A new mesh alone does not end the rest, unlike the canvas, camera, figure and movement
        // before it.
        Assert.True(IsAtRest(seconds: 0.1));

        bool IsAtRest(double seconds)
        {
            ((ManualClock)platform.Clock).Move(seconds);
            platform.RunFrame();
            // The watch is told of the end only after the frame has run, and its answer is read
            // after that.
            rest.EndFrame();
            return rest.IsAtRest;
        }
    }

    [Fact]
    public void A_rest_needs_more_frames_on_a_board_and_while_a_figure_does_more_than_breathe()
    {
        var rest = new RestWatch(platform);
        var hero = platform.Scenes.Add("stage").Create("hero").Add<Figure>();
        hero.Animator.Machine = new StateMachine { States = { new() { Name = "idle", Length = 2, Loops = true }, new() { Name = "wave", Length = 2, Next = "idle" } } };
        Assert.Equal(12, FewestFrames(seconds: 1));

        hero.Play("wave");
        // The wave lasts 2 seconds and goes on to idle, so it still plays after 1 second and is
        // over after 3.
        Assert.Equal((30, 12), (FewestFrames(seconds: 1), FewestFrames(seconds: 2)));

        platform.Scenes.Find("stage")!.Create("camera").Add<Camera>();
        // A camera in the scene raises the least from 12 to 20, even with an idle figure.
        Assert.Equal(20, FewestFrames(seconds: 1));

        int FewestFrames(double seconds)
        {
            ((ManualClock)platform.Clock).Move(seconds);
            platform.RunFrame();
            return rest.FewestFrames;
        }
    }

    [Fact]
    public void All_that_happens_between_two_frames_arrives_in_order_and_in_pixels_of_the_viewport()
    {
        Happen(0x401, 0, 0, 0, 1, 110, 990);
        Happen(0x402, 0, 0, 0, 1, 110, 990);
        Happen(0x300, 0, 0, 1, 0, 'v', 0x40);
        // In little-endian order these are the bytes C3 A9, which is é in UTF-8.
        Happen(0x303, 0, 0, 0xA9C3);
        // The event carries a whole step of -1 and a finer one of -0.5, and the finer one is
        // expected to arrive.
        Happen(0x403, 0, 0, 0, 0, -1, 0, 0, BitConverter.SingleToInt32Bits(-0.5f));
        Happen(0x200, 0, 0, 7);

        platform.RunFrame();

        // The viewport begins at x 100 and is 1000 high, and y counts from below: 110 - 100 = 10
        // and 999 - 990 = 9, each plus a half for the middle of the pixel.
        var place = new Vector2(10.5f, 9.5f);
        Assert.Equal(
            [new PointerPressed(place), new PointerReleased(place), new KeyPressed(Key.V, KeyModifiers.Control), new TextTyped("é"), new WheelTurned(new Vector2(0, -0.5f))],
            platform.Input.Events);
        Assert.Equal((true, false), (platform.Application.IsPaused, platform.Application.HasFocus));
    }

    /// <param name="fields">An event as the window's library lays it out, four bytes each.</param>
    private void Happen(params int[] fields)
    {
        // Pinning keeps the array at one address while Take reads it through the pointer. The
        // events gather in the shared platform, though each has its own WindowEvents.
        var pinned = GCHandle.Alloc((int[])[.. fields, 0], GCHandleType.Pinned);
        new WindowEvents(platform) { Viewport = Letterbox.In(2600, 1000) }.Take(0, pinned.AddrOfPinnedObject());
        pinned.Free();
    }
}
