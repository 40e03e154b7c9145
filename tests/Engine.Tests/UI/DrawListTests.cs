/*
 * Checks the list of things to draw that a frame leaves behind: its order, and the opacity, clip
 * and colour shift of its entries. The tests build small trees of canvases and panels, run a frame
 * and compare names or entries. The list is brought up to date by the frame, so a change to the
 * tree has to be followed by one before the list is read.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

public sealed class DrawListTests
{
    private readonly Platform platform = new(new ManualClock());
    private readonly Scene scene;

    public DrawListTests() => scene = platform.Scenes.Add("test");

    [Fact]
    public void Things_are_drawn_by_canvas_order_then_as_they_stand_in_the_tree()
    {
        var front = Canvas("front", order: 2);
        var back = Canvas("back", order: 1);
        Panel("a", front.Object);
        Panel("b", back.Object);
        var group = Panel("c", back.Object);
        Panel("d", group);
        Panel("e", back.Object);
        // An inner canvas may leave its place, and a thing of the world lies between the canvases by its own order.
        var inner = Panel("f", back.Object).Add<Canvas>();
        // This order does not count until IsOrderedAlone is set: f first keeps its place after e,
        // and only then comes last, as 3 is above the 2 of the front canvas.
        inner.Order = 3;
        new SceneObject(platform, "mesh").SetParent(back.Object, keepsWorldPlacement: false);
        back.Object.Find("mesh")!.Add<Mesh>();

        Assert.Equal("b c d e f mesh a", Drawn());

        inner.IsOrderedAlone = true;
        Assert.Equal("b c d e mesh a f", Drawn());

        group.SiblingIndex = 0;
        // The things of the back canvas now come last, with c and its child d ahead of b. The mesh
        // (1), a (2) and f (3) keep their own orders and stay in front of them in the list.
        back.Order = 5;
        Assert.Equal("mesh a f c d b e", Drawn());
    }

    [Fact]
    public void A_canvas_hides_what_lies_below_it_without_deactivating_it()
    {
        var canvas = Canvas("canvas");
        var panel = Panel("a", canvas.Object);
        Assert.Equal("a", Drawn());

        canvas.IsEnabled = false;
        Assert.Equal("", Drawn());
        // The panel is missing from the list only because of its canvas; its own state is
        // untouched, so enabling the canvas is enough to bring it back.
        Assert.True(panel.IsActive);

        canvas.IsEnabled = true;
        panel.Destroy();
        Assert.Equal("", Drawn());
    }

    [Fact]
    public void Groups_fade_and_masks_clip_what_lies_below_them()
    {
        // Half of 1080 x 1920, so 100 units become 50 pixels and the clip starts at 270 - 25 = 245
        // and 480 - 25 = 455.
        platform.Screen.Resize(540, 960);
        var canvas = Canvas("canvas");
        var outer = Panel("outer", canvas.Object);
        outer.Add<CanvasGroup>().Alpha = 0.5f;
        outer.Add<RectMask>();
        var inner = Panel("inner", outer);
        inner.Add<CanvasGroup>().Alpha = 0.5f;
        // Opacity multiplies down the tree, 0.5 * 0.5 = 0.25, while this switch reaches the inner
        // panel and not the outer one above it.
        inner.Get<CanvasGroup>()!.TakesPointer = false;

        platform.RunFrame();
        var items = platform.Interface.Drawing.Items;

        Assert.Equal(0.5f, items[0].Alpha);
        Assert.True(items[0].TakesPointer);
        Assert.Equal(0.25f, items[1].Alpha);
        Assert.False(items[1].TakesPointer);
        // 100 units around the middle of a viewport at half the reference size.
        Assert.Equal(new Rect(245, 455, 50, 50), items[1].Clip);
    }

    [Fact]
    public void What_moves_under_a_mask_appears_and_goes_and_a_moved_mask_clips_elsewhere()
    {
        var canvas = Canvas("canvas");
        var window = Panel("window", canvas.Object);
        var row = Panel("row", window);
        Assert.Equal("window row", Drawn());

        // Beside the mask's 100 units, and further than a shadow reaches.
        var mask = window.Add<RectMask>();
        // The mask covers 50 units to each side of its middle and the row now spans 350 to 450, so
        // the row leaves the list altogether instead of staying with an empty clip.
        Place(row, 400);
        Assert.Equal("window", Drawn());
        Place(row, 0);
        Assert.Equal("window row", Drawn());

        var clip = platform.Interface.Drawing.Items[1].Clip;
        Place(window, 50);
        Assert.Equal("window row", Drawn());
        // The clip is counted in pixels of the screen, so the 50 units are multiplied by the scale
        // of the canvas.
        Assert.Equal(clip.Min.X + (50 * canvas.Area.LocalScale.X), platform.Interface.Drawing.Items[1].Clip.Min.X, 0.01);

        Place(row, 400);
        mask.IsEnabled = false;
        Assert.Equal("window row", Drawn());

        static void Place(SceneObject panel, float x) => ((RectTransform)panel.Transform).AnchoredPosition = new Vector2(x, 0);
    }

    [Fact]
    public void What_the_list_says_of_a_thing_follows_the_thing_and_all_above_it()
    {
        var group = Panel("group", Canvas("canvas").Object).Add<CanvasGroup>();
        var image = Panel("image", group.Object).Get<Image>()!;
        // Run for its frame alone: the entries exist from here on, and each later change has to
        // reach an entry that is already there.
        Drawn();

        group.Alpha = 0.5f;
        Drawn();
        Assert.Equal(0.5f, platform.Interface.Drawing.Items[1].Alpha);

        image.Shift = ColorShift.NotNow;
        Drawn();
        Assert.Equal(ColorShift.NotNow, platform.Interface.Drawing.Items[1].Shift);

        var inner = image.Object.Add<CanvasGroup>();
        inner.Alpha = 0.5f;
        Drawn();
        // A change two groups up must arrive too: 0.8 * 0.5 = 0.4. Once that group is disabled its
        // factor drops out and 0.5 is left.
        group.Alpha = 0.8f;
        Drawn();
        Assert.Equal(0.4f, platform.Interface.Drawing.Items[1].Alpha);

        group.IsEnabled = false;
        Drawn();
        Assert.Equal(0.5f, platform.Interface.Drawing.Items[1].Alpha);
    }

    [Fact]
    public void Nothing_is_worked_out_again_until_something_changes()
    {
        var panel = Panel("a", Canvas("canvas").Object);
        var image = panel.Get<Image>()!;
        platform.RunFrame();
        var version = platform.Interface.Drawing.Version;
        platform.RunFrame();
        Assert.Equal(version, platform.Interface.Drawing.Version);

        // Each change has to raise the version by exactly one. Hiding the panel comes after the
        // changes to the panel itself, and the new screen size counts even with the panel hidden.
        Action[] changes =
        [
            () => image.Color = Color.Black,
            () => image.FillAmount = 0.5f,
            () => ((RectTransform)panel.Transform).AnchoredPosition = Vector2.One,
            () => panel.SetActive(false),
            () => platform.Screen.Resize(540, 960),
        ];
        foreach (var change in changes)
        {
            change();
            platform.RunFrame();
            Assert.Equal(++version, platform.Interface.Drawing.Version);
        }
    }

    private Canvas Canvas(string name, int order = 0)
    {
        var canvas = scene.Create(name, isInterface: true).Add<Canvas>();
        canvas.Order = order;
        return canvas;
    }

    private SceneObject Panel(string name, SceneObject parent)
    {
        var panel = new SceneObject(platform, name, isInterface: true);
        panel.Add<Image>();
        // Keeping the local placement leaves the panel in the middle of its parent, which the clip
        // numbers rely on.
        panel.SetParent(parent, keepsWorldPlacement: false);
        return panel;
    }

    private string Drawn()
    {
        // Without this frame the names would be those of the state before the latest change.
        platform.RunFrame();
        List<string> names = [];
        foreach (var item in platform.Interface.Drawing.Items)
        {
            names.Add(item.Source.Object.Name);
        }

        return string.Join(' ', names);
    }

    /// <summary>
    /// Stands for a thing of the world: it has no image and enters the list by its order, here 1,
    /// equal to that of the back canvas and below that of the front one.
    /// </summary>
    private sealed class Mesh : Component, IOrderedDrawing
    {
        public int Order { get; set; } = 1;
    }
}
