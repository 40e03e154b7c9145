/*
 * Drives a scroll view with pointer and wheel input and with positions set by code, and reads the
 * result as a normalized position, where 1 is the top of the content and 0 its end. The
 * constructor builds a masked list of 400 by 500, and each test hangs content into it with Content
 * before it runs a frame. Movement goes on after a release, so the tests call Settle before they
 * check where the content came to rest.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.Tests.Assets;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

public sealed class ScrollViewTests
{
    private readonly InterfaceFixture stage = new();
    private readonly SceneObject list;
    private readonly ScrollView scroll;

    public ScrollViewTests()
    {
        list = stage.Area("list", 0, 0, 400, 500);
        list.Add<RectMask>();
        scroll = list.Add<ScrollView>();
    }

    [Fact]
    public void Dragging_moves_the_content_and_it_rolls_out_and_springs_back()
    {
        var content = Content(1500);
        stage.Frame();
        Assert.Equal(new Vector2(0, 1), scroll.NormalizedPosition);

        stage.Press(100, 100);
        stage.Move(100, 150);
        stage.Move(100, 200);
        // Of 1500 units 1000 are hidden behind a view 500 high, so a drag of 100 upwards takes a
        // tenth off the position.
        Assert.Equal(0.9f, scroll.NormalizedPosition.Y, 3);
        stage.Release(100, 200);
        Settle();
        Assert.InRange(scroll.NormalizedPosition.Y, 0, 0.85f);

        scroll.NormalizedPosition = Vector2.UnitY;
        stage.Press(100, 400);
        stage.Move(100, 100);
        // A pull of 300 past the top would give 1.3 if the content followed fully; the range
        // demands that it lags behind.
        Assert.InRange(scroll.NormalizedPosition.Y, 1.05f, 1.2f);
        stage.Release(100, 100);
        Settle();
        Assert.Equal(1, scroll.NormalizedPosition.Y, 2);

        scroll.Edge = ScrollEdge.Clamped;
        stage.Press(100, 400);
        stage.Move(100, 100);
        stage.Frame();
        stage.Release(100, 100);
        Settle();
        Assert.Equal(1, scroll.NormalizedPosition.Y, 3);

        scroll.NormalizedPosition = Vector2.Zero;
        content.Size = new Vector2(400, 700);
        stage.Frame();
        Assert.InRange(scroll.NormalizedPosition.Y, 0, 1);
    }

    [Fact]
    public void The_wheel_and_the_scroll_bar_move_it_too()
    {
        Content(1500);
        var bar = stage.Area("bar", 900, 0, 40, 500).Add<ScrollBar>();
        bar.Handle = (RectTransform)stage.Area("handle", 0, 0, 40, 0, bar.Object).Transform;
        bar.Handle.SizeDelta = Vector2.Zero;
        list.SetActive(false);
        scroll.Destroy();
        // The bar is connected before the view joins the list. This view is given no Content, yet
        // the handle's expected 500 / 3 counts on the list's child of 1500: a third of it is
        // visible, so the handle fills a third of the bar.
        var connected = new ScrollView { VerticalBar = bar };
        list.SetActive(true);
        list.Add(connected);
        stage.Frame();
        Assert.Equal(500f / 3, bar.Handle.Size.Y, 2);

        stage.Move(100, 100);
        stage.Do(new WheelTurned(new Vector2(0, -1)));
        Settle();
        Assert.Equal(0.86f, connected.NormalizedPosition.Y, 2);

        // At 0.86 the handle's lower edge is near 287, as it has 333 units to travel, so the press
        // at 420 hits it. The pull of 340 down is longer than what is left and ends at 0.
        stage.Press(910, 500 - 80);
        stage.Move(910, 80);
        stage.Release(910, 80);
        Assert.InRange(connected.NormalizedPosition.Y, 0, 0.05f);
    }

    [Fact]
    public void What_moves_sideways_leaves_the_page_its_own_direction()
    {
        Content(1500);
        var cards = stage.Area("cards", 0, 0, 400, 200, list.Children[0]).Add<ScrollView>();
        (cards.IsHorizontal, cards.IsVertical) = (true, false);
        cards.Content = (RectTransform)stage.Area("row", 0, 0, 1000, 200, cards.Object).Transform;
        // The cards lie at the lower end of the page, so the page is scrolled there to bring them
        // under the pointer.
        scroll.NormalizedPosition = Vector2.Zero;
        stage.Frame();

        stage.Press(300, 100);
        stage.Move(200, 100);
        stage.Release(200, 100);
        // The row hides 600 of its 1000 units, so a drag of 100 gives 0.167; the rest of the range
        // leaves room for rolling on.
        Assert.InRange(cards.NormalizedPosition.X, 0.15f, 0.3f);
        Assert.Equal(0, scroll.NormalizedPosition.Y, 3);

        stage.Press(300, 150);
        stage.Move(300, 50);
        Assert.NotEqual(0, scroll.NormalizedPosition.Y);
    }

    [Fact]
    public void A_list_of_500_rows_scrolls_without_an_allocation()
    {
        var content = Content(0);
        var rows = content.Object.Add<LoopList>();
        // The template names NamedCell as its class, so the type is registered before the template
        // is fetched.
        stage.Platform.ComponentTypes.Add(typeof(NamedCell).Assembly);
        stage.Platform.Assets.Add(new TextSource { ["row.xml"] = """<Image anchor="stretch-top" size="0 80" class="NamedCell"/>""" });
        rows.RowTemplate = stage.Platform.Assets.Get<Template>("row");
        rows.Show([.. Enumerable.Range(0, 500).Select(static number => $"row {number}")]);
        stage.Frame();

        Assert.Equal(500 * 80, content.Size.Y);
        Assert.Equal("row 0, row 1, row 2, row 3, row 4, row 5, row 6, row 7", Shown());
        scroll.NormalizedPosition = Vector2.Zero;
        stage.Frame();
        Assert.EndsWith("row 498, row 499", Shown());

        // A first pass lets rows and buffers come into being, so that the measured pass counts
        // only what scrolling itself allocates.
        ScrollDown(frames: 100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        ScrollDown(frames: 200);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(content.Object.Children.Count < 10);

        rows.Show([]);
        stage.Frame();
        Assert.Equal("", Shown());
    }

    private void ScrollDown(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            scroll.NormalizedPosition = new Vector2(0, 1 - ((float)i / frames));
            stage.Frame();
        }
    }

    /// <summary>
    /// Rows are reused and their order among the children says nothing, so the names are sorted by
    /// length first: "row 99" comes before "row 100".
    /// </summary>
    private string Shown() => string.Join(", ", list.Children[0].Children
        .Where(static row => row.IsActive)
        .Select(static row => row.Get<NamedCell>()!.Shown!)
        .OrderBy(static name => name.Length).ThenBy(static name => name));

    private RectTransform Content(float height)
    {
        var content = (RectTransform)stage.Area("content", 0, 0, 400, height, list).Transform;
        scroll.Content = content;
        return content;
    }

    private void Settle()
    {
        for (var i = 0; i < 200; i++)
        {
            stage.Frame();
        }
    }

    public sealed class NamedCell : Component, ILoopCell
    {
        public string? Shown { get; private set; }

        public void ScrollCellContent(object data) => Shown = (string)data;

        public void ScrollCellReturn() => Shown = null;
    }
}
