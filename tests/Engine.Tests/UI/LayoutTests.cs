/*
 * Checks how columns, rows and grids size themselves and place their children. Tests build boxes
 * below one canvas, run a frame to arrange them and compare sizes and places, the latter counted
 * from the parent's upper left corner with y downwards. Many then change something and arrange
 * again, since a layout must also follow later changes. The paragraph class stands in for text
 * whose height depends on its width.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

public sealed class LayoutTests
{
    private readonly Platform platform = new(new ManualClock());
    private readonly SceneObject canvas;

    public LayoutTests()
    {
        canvas = platform.Scenes.Add("test").Create("canvas", isInterface: true);
        canvas.Add<Canvas>();
    }

    [Fact]
    public void A_column_stacks_its_children_and_is_as_large_as_they_need()
    {
        var column = Fitting<Column>(canvas);
        // The padding counts left, top, right, bottom. The width is 10 + 200 + 30 = 240 and the
        // height 20 + 50 + 5 + 60 + 40 = 175. The narrow box is centred in the 200, at 10 + 50 =
        // 60.
        column.Padding = new Vector4(10, 20, 30, 40);
        column.Spacing = 5;
        var wide = Box(column.Object, 200, 50);
        var narrow = Box(column.Object, 100, 60);

        platform.RunFrame();

        Assert.Equal(new Vector2(240, 175), column.Area.Size);
        Assert.Equal("10 20 200 50", Place(wide));
        Assert.Equal("60 75 100 60", Place(narrow));

        // An inactive child gives up its gap as well as its height: 20 + 50 + 40 = 110.
        narrow.SetActive(false);
        platform.RunFrame();
        Assert.Equal(new Vector2(240, 110), column.Area.Size);

        ((RectTransform)wide.Transform).Size = new Vector2(300, 10);
        platform.RunFrame();
        Assert.Equal(new Vector2(340, 70), column.Area.Size);
    }

    [Fact]
    public void A_column_that_is_turned_puts_its_children_side_by_side()
    {
        var column = Fitting<Column>(canvas);
        column.Spacing = 10;
        var (first, second) = (Box(column.Object, 200, 50), Box(column.Object, 100, 80));
        platform.RunFrame();

        // Widths now add up, 200 + 10 + 100 = 310, and the tallest child gives the height. The
        // lower box stays at the top of the 80 and is not centred.
        column.Line = Axis.Horizontal;
        platform.RunFrame();

        Assert.Equal(new Vector2(310, 80), column.Area.Size);
        Assert.Equal(("0 0 200 50", "210 0 100 80"), (Place(first), Place(second)));
    }

    [Fact]
    public void A_stretched_row_follows_the_column_around_it()
    {
        var column = Box(canvas, 300, 100).Add<Column>();
        var row = Box(column.Object, 0, 0).Add<Row>();
        var (left, right) = (Box(row.Object, 0, 0), Box(row.Object, 0, 0));
        Array.ForEach([row.Object, left, right], part => Stretch(part, Vector2.One));
        // Arranged once at a width of 300, so that the second frame has to pass a change down
        // through both layouts.
        platform.RunFrame();

        column.Area.Size = new Vector2(800, 100);
        platform.RunFrame();

        Assert.Equal(("0 0 400 100", "400 0 400 100"), (Place(left), Place(right)));
    }

    [Fact]
    public void A_row_gives_what_is_left_to_those_that_stretch()
    {
        var row = Box(canvas, 500, 100).Add<Row>();
        row.Spacing = 10;
        var first = Box(row.Object, 80, 40);
        var rest = Box(row.Object, 0, 40);
        Stretch(rest, Vector2.One);
        var doubled = Box(row.Object, 0, 40);
        Stretch(doubled, Vector2.UnitX);
        // Two gaps and the fixed 80 leave 400 of the 500. Stretching counts as one share and this
        // box gets three, so they take 100 and 300. Stretched along x only, it keeps its height of
        // 40 and is centred at 30.
        doubled.Add<LayoutElement>().FlexibleWidth = 3;

        platform.RunFrame();

        Assert.Equal("0 30 80 40", Place(first));
        Assert.Equal("90 0 100 100", Place(rest));
        Assert.Equal("200 30 300 40", Place(doubled));

        // Room that is too small goes first to those that cannot do with less.
        first.Add<LayoutElement>().MinimumWidth = 40;
        // Less two gaps of 10, 40 units are left, just the minimum of the first box, which shrinks
        // from 80 to it.
        row.Area.Size = new Vector2(60, 100);
        platform.RunFrame();
        Assert.Equal("0 30 40 40", Place(first));
    }

    [Fact]
    public void A_text_that_breaks_in_its_column_pushes_down_what_lies_below()
    {
        var outer = Fitting<Column>(canvas);
        var inner = Box(outer.Object, 400, 0).Add<Column>();
        inner.Area.FitsHeight = true;
        var text = Fitting<Paragraph>(inner.Object);
        // 600 letters in a width of 400 need two lines, 40 units; 1000 need three, 60 units.
        text.Letters = 600;
        var below = Box(outer.Object, 50, 50);

        platform.RunFrame();
        Assert.Equal(new Vector2(400, 40), text.Area.Size);
        Assert.Equal("175 40 50 50", Place(below));

        text.Letters = 1000;
        platform.RunFrame();
        Assert.Equal(new Vector2(400, 60), text.Area.Size);
        Assert.Equal("175 60 50 50", Place(below));

        // At a width of 200 the 1000 letters take five lines, 100 units, and the box below is
        // centred at (200 - 50) / 2 = 75. Arranging alone, without a frame, has to bring this
        // about.
        inner.Area.Size = new Vector2(200, 0);
        inner.Area.FitsHeight = true;
        platform.Interface.Arrange();
        Assert.Equal("75 100 50 50", Place(below));
    }

    [Fact]
    public void A_layout_follows_the_size_of_what_it_stretches_with()
    {
        var panel = Box(canvas, 300, 300);
        var row = Box(panel, 0, 0).Add<Row>();
        // Leaves 50 on every side, so the row is 100 smaller than its parent both ways: 200 in the
        // panel of 300, and 980 x 1820 once it hangs in the canvas.
        row.Area.Stretch(50);
        var child = Box(row.Object, 0, 0);
        Stretch(child, Vector2.One);
        platform.RunFrame();
        Assert.Equal("0 0 200 200", Place(child));

        ((RectTransform)panel.Transform).Size = new Vector2(400, 200);
        platform.RunFrame();
        Assert.Equal("0 0 300 100", Place(child));

        row.Object.SetParent(canvas, keepsWorldPlacement: false);
        platform.RunFrame();
        Assert.Equal("0 0 980 1820", Place(child));
    }

    [Theory]
    // Two lines and one cell left over, which a centred grid puts in the middle only when asked to.
    [InlineData(false, false, GridCorner.UpperLeft, "0,0 110,0 220,0 0,60 110,60 220,60 0,120")]
    [InlineData(true, false, GridCorner.UpperLeft, "0,0 110,0 220,0 0,60 110,60 220,60 110,120")]
    [InlineData(true, true, GridCorner.UpperLeft, "110,120 220,60 110,60 0,60 220,0 110,0 0,0")]
    [InlineData(false, false, GridCorner.LowerRight, "220,120 110,120 0,120 220,60 110,60 0,60 220,0")]
    public void A_grid_fills_its_lines_from_the_corner(bool alignsLastLine, bool isReversed, GridCorner corner, string places)
    {
        var grid = Fitting<Grid>(canvas);
        grid.CellSize = new Vector2(100, 50);
        grid.Spacing = new Vector2(10);
        // Seven cells make three lines: 3 * 100 + 2 * 10 = 320 wide and 3 * 50 + 2 * 10 = 170
        // high. The children's own size of 1 x 1 plays no part.
        grid.Columns = 3;
        grid.Alignment = TextAlignment.Center;
        (grid.AlignsLastLine, grid.IsReversed, grid.Corner) = (alignsLastLine, isReversed, corner);
        for (var i = 0; i < 7; i++)
        {
            Box(grid.Object, 1, 1);
        }

        platform.RunFrame();

        Assert.Equal(new Vector2(320, 170), grid.Area.Size);
        // The places stand in the order of the children, so in the reversed case the first child
        // has the last place.
        Assert.Equal(places, string.Join(' ', grid.Object.Children.Select(child => string.Join(',', Place(child).Split(' ')[..2]))));
    }

    [Fact]
    public void A_grid_without_a_number_of_columns_breaks_where_its_width_ends()
    {
        // The cells here keep their default size, 100 high. Two fit into 250, so five need three
        // lines; in 500 all fit into one.
        var grid = Box(canvas, 250, 0).Add<Grid>();
        grid.Area.FitsHeight = true;
        for (var i = 0; i < 5; i++)
        {
            Box(grid.Object, 1, 1);
        }

        platform.RunFrame();
        Assert.Equal(300, grid.Area.Size.Y);

        grid.Area.Size = new Vector2(500, 0);
        grid.Area.FitsHeight = true;
        platform.RunFrame();
        Assert.Equal(100, grid.Area.Size.Y);
    }

    private T Fitting<T>(SceneObject parent)
        where T : InterfaceComponent, new()
    {
        var added = Box(parent, 0, 0).Add<T>();
        added.Area.FitsWidth = added.Area.FitsHeight = true;
        return added;
    }

    private SceneObject Box(SceneObject parent, float width, float height)
    {
        var box = new SceneObject(platform, "box", isInterface: true);
        ((RectTransform)box.Transform).Size = new Vector2(width, height);
        box.SetParent(parent, keepsWorldPlacement: false);
        return box;
    }

    private static void Stretch(SceneObject box, Vector2 axes)
    {
        var area = (RectTransform)box.Transform;
        // An axis given as 1 gets anchors 0 and 1; an axis given as 0 keeps what it has. With
        // UnitX, anchors at 0.5, 0.5 become 0, 0.5 and 1, 0.5.
        area.AnchorMin *= Vector2.One - axes;
        area.AnchorMax = Vector2.Max(area.AnchorMax, axes);
    }

    /// <summary>From the parent's upper left corner: x, y, width and height.</summary>
    private static string Place(SceneObject box)
    {
        var area = (RectTransform)box.Transform;
        var parent = ((RectTransform)area.Parent!).Rect;
        // The lower left corner in the parent's space, where y points up. The result turns y
        // round: with the parent's top at 87.5, a box 60 high whose lower edge is at -47.5 lies 75
        // below the top.
        var corner = new Vector2(area.LocalPosition.X, area.LocalPosition.Y) + area.Rect.Min;
        return string.Join(' ', corner.X - parent.X, parent.Max.Y - corner.Y - area.Size.Y, area.Size.X, area.Size.Y);
    }

    /// <summary>Letters of one unit, in lines of 20.</summary>
    private sealed class Paragraph : Graphic
    {
        private float letters;

        public float Letters
        {
            get => letters;
            set => ChangeLayout(ref letters, value);
        }

        /// <summary>
        /// The width can shrink to nothing but would like to hold all letters in one line. The
        /// height reads the area's present width, so it is right only after the width has been
        /// settled.
        /// </summary>
        public override LayoutSize Measure(Axis axis) =>
            axis == Axis.Horizontal ? new LayoutSize(0, letters) : LayoutSize.Fixed(20 * MathF.Ceiling(letters / Area.Size.X));
    }
}
