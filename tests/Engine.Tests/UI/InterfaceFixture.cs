/*
 * Gives interface tests a platform with one canvas, a clock moved by hand and short calls for
 * input. Each input call posts its events and then runs one frame, so its effects can be checked
 * at once. Events that must fall into the same frame have to go through one call; separate calls
 * mean separate frames.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

/// <summary>A screen of 1080 x 1920 with one canvas; places are counted from its lower left corner.</summary>
internal sealed class InterfaceFixture
{
    private readonly ManualClock clock = new();

    public InterfaceFixture()
    {
        Platform = new Platform(clock);
        // Whatever is written to the log fails the running test. The handler is set before the
        // scene is made, so the setup is covered too.
        Platform.Log.Written += entry => Assert.Fail(entry.Message);
        Canvas = Platform.Scenes.Add("test").Create("canvas", isInterface: true);
        Canvas.Add<Canvas>();
    }

    public Platform Platform { get; }

    public SceneObject Canvas { get; }

    /// <summary>An area that the pointer finds, below the canvas or another area.</summary>
    public SceneObject Area(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var area = new SceneObject(Platform, name, isInterface: true);
        var place = (RectTransform)area.Transform;
        // With anchors and pivot in the lower left corner, the position below is simply the offset
        // from the parent's corner; in a nested area it counts from that area.
        place.AnchorMin = place.AnchorMax = place.Pivot = Vector2.Zero;
        place.Size = new Vector2(width, height);
        place.AnchoredPosition = new Vector2(x, y);
        area.Add<Image>();
        area.SetParent(parent ?? Canvas, keepsWorldPlacement: false);
        return area;
    }

    public void Frame(double seconds = 0.02)
    {
        // The time moves before the frame runs, so the frame already sees it.
        clock.Move(seconds);
        Platform.RunFrame();
    }

    public void Do(params InputEvent[] inputs)
    {
        // Posted in the order given; without any input the call is just a frame.
        foreach (var input in inputs)
        {
            Platform.Input.Post(input);
        }

        Frame();
    }

    public void Press(float x, float y) => Do(new PointerPressed(new Vector2(x, y)));

    public void Move(float x, float y) => Do(new PointerMoved(new Vector2(x, y)));

    public void Release(float x, float y) => Do(new PointerReleased(new Vector2(x, y)));

    /// <summary>Down and up between two frames.</summary>
    public void Click(float x, float y) => Do(new PointerPressed(new Vector2(x, y)), new PointerReleased(new Vector2(x, y)));

    public void Type(params Key[] keys) => Do([.. keys.Select(static key => new KeyPressed(key))]);
}
