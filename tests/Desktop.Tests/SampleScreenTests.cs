/*
 * Opens each sample screen in a drawing fixture and checks its log and its colours, then measures
 * what scrolling a long list costs. The first test makes a graphics fixture of its own for each
 * sample, while the second borrows the device for the length of one Run. Both judge the result
 * only after the frames have been drawn.
 */
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Samples;
using Fennow.Game.Tests;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.Tests;

public sealed class SampleScreenTests
{
    private readonly GraphicsFixture graphics = new();

    public static TheoryData<string> Samples => [.. SampleScreens.Names, .. ManagedScreenSamples.Names];

    [ParallelTheory]
    [MemberData(nameof(Samples))]
    public void Every_sample_screen_opens_without_an_error_and_leaves_its_screenshots(string name)
    {
        using var drawing = new DrawingFixture(graphics);

        if (ManagedScreenSamples.Names.Contains(name))
        {
            // Managed samples are handed Look to call while the game is open; the others are
            // looked at directly.
            drawing.OpenInGame(name, then: Look);
        }
        else
        {
            drawing.Open(name);
            Look();
        }

        // Checked after Look, so that errors from the resized screen count too.
        Assert.True(drawing.Errors.Count == 0, string.Join('\n', drawing.Errors));

        void Look()
        {
            CheckColours(drawing.SaveScreenshot(name));
            drawing.Platform.Screen.Resize(960, 540);
            // Gives the layout time to settle in its new size before the second picture.
            drawing.Run(frames: 30);
            drawing.Draw();
            CheckColours(drawing.SaveScreenshot($"{name}-wide"));
        }

        // The hider alone is there to show nothing.
        void CheckColours(Color[] screenshot)
        {
            var colours = screenshot.Distinct().Count();
            // Any other screen with 200 colours or fewer counts as not properly drawn.
            Assert.True(name == "TutorialHiderPrompt" ? colours == 1 : colours > 200, $"The screenshot has {colours} colours.");
        }
    }

    [Fact]
    public void A_list_of_500_rows_is_scrolled_and_drawn_in_a_few_calls_without_an_allocation() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Open("gallery-lists");
        var list = drawing.Platform.Scenes.FindAll<ScrollView>().Single(static view => view.IsVertical);
        drawing.Platform.Input.Post(new PointerMoved(list.Area.Bounds.Center));
        var turn = new WheelTurned(new System.Numerics.Vector2(0, -3));
        // Work that is done only once, at the first frames, stays out of the measurement.
        Scroll(frames: 40);

        // The bytes are read last here and compared first below, so that little but the scrolling
        // lies between.
        var (place, calls, bytes) = (list.NormalizedPosition.Y, device.Metrics.DrawCount, GC.GetAllocatedBytesForCurrentThread());
        Scroll(frames: 20);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - bytes);
        // The division drops the remainder: 20 to 319 calls in 20 frames pass, 19 or 320 do not.
        Assert.InRange((device.Metrics.DrawCount - calls) / 20, 1, 15);
        // Without this, a list that stood still could pass the two checks above.
        Assert.True(list.NormalizedPosition.Y < place - 0.1f);

        void Scroll(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                drawing.Platform.Input.Post(turn);
                drawing.Draw();
            }
        }
    });
}
