using System.Numerics;

namespace Fennow.Engine.UI;

/// <summary>Where a grid's first cell lies.</summary>
public enum GridCorner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}

/// <summary>Children in cells of one size, line after line.</summary>
public class Grid() : LayoutGroup(TextAlignment.TopLeft)
{
    /// <summary>Keeps a line from breaking where only a rounding is missing.</summary>
    private const float Tolerance = 0.001f;

    private Vector2 cellSize = new(100);
    private Vector2 spacing;
    private GridCorner corner;
    private Axis line;
    private int columns;
    private int rows;
    private bool alignsLastLine;
    private bool isReversed;

    public Vector2 CellSize
    {
        get => cellSize;
        set => ChangeLayout(ref cellSize, value);
    }

    public Vector2 Spacing
    {
        get => spacing;
        set => ChangeLayout(ref spacing, value);
    }

    public GridCorner Corner
    {
        get => corner;
        set => ChangeLayout(ref corner, value);
    }

    /// <summary>Whether lines run across or down.</summary>
    public Axis Line
    {
        get => line;
        set => ChangeLayout(ref line, value);
    }

    /// <summary>0: as many as fit.</summary>
    public int Columns
    {
        get => columns;
        set => ChangeLayout(ref columns, value);
    }

    /// <summary>0: as many as it takes.</summary>
    public int Rows
    {
        get => rows;
        set => ChangeLayout(ref rows, value);
    }

    /// <summary>Whether an incomplete last line is aligned by itself instead of starting below the first cell.</summary>
    public bool AlignsLastLine
    {
        get => alignsLastLine;
        set => ChangeLayout(ref alignsLastLine, value);
    }

    /// <summary>Whether the last child takes the first cell.</summary>
    public bool IsReversed
    {
        get => isReversed;
        set => ChangeLayout(ref isReversed, value);
    }

    private protected override LayoutSize MeasureContent(Axis axis)
    {
        var count = Members.Length;
        if (axis == Axis.Vertical)
        {
            return LayoutSize.Fixed(Extent(Axis.Vertical, Cells().Rows));
        }

        // A grid that may have any width would like to be about square.
        var preferred = columns > 0 ? columns : rows > 0 ? Lines(count, rows) : (int)MathF.Ceiling(MathF.Sqrt(count));
        return new LayoutSize(Extent(axis, columns > 0 || rows > 0 ? preferred : 1), Extent(axis, preferred));
    }

    private protected override void PlaceContent(Axis axis, float start, float room)
    {
        var count = Members.Length;
        var (across, down) = Cells();
        var lineLength = line == Axis.Horizontal ? across : down;
        var lineCount = Lines(count, lineLength);
        var used = axis == line ? Math.Min(lineLength, count) : lineCount;
        var rest = count % lineLength;
        var isLastAlone = alignsLastLine && rest > 0 && lineLength < count;
        var isTurned = axis == Axis.Horizontal ? (int)corner % 2 == 1 : (int)corner / 2 == 1;
        var size = cellSize[(int)axis];

        for (var i = 0; i < count; i++)
        {
            var index = isReversed ? count - 1 - i : i;
            var cell = axis == line ? index % lineLength : index / lineLength;
            cell = isTurned ? used - 1 - cell : cell;
            var extent = Extent(axis, isLastAlone && axis == line && index >= count - rest ? rest : used);
            PlaceMember(i, axis, start + ((room - extent) * AlignmentAlong(axis)) + ((size + spacing[(int)axis]) * cell), size);
        }
    }

    private static int Lines(int count, int length) => (int)MathF.Ceiling(((float)count / length) - Tolerance);

    private (int Columns, int Rows) Cells()
    {
        var count = Members.Length;
        if (columns > 0)
        {
            return (columns, Math.Max(1, Lines(count, columns)));
        }

        if (rows > 0)
        {
            return (Math.Max(1, Lines(count, rows)), rows);
        }

        var fitting = Fitting(line);
        var lines = Math.Max(1, Lines(count, fitting));
        return line == Axis.Horizontal ? (fitting, lines) : (lines, fitting);
    }

    /// <summary>How many cells have room in a line.</summary>
    private int Fitting(Axis axis)
    {
        var step = cellSize[(int)axis] + spacing[(int)axis];
        var room = Area.Size[(int)axis] - (axis == Axis.Horizontal ? Padding.X + Padding.Z : Padding.Y + Padding.W);
        return step <= 0 ? int.MaxValue : Math.Max(1, (int)MathF.Floor((room + spacing[(int)axis] + Tolerance) / step));
    }

    private float Extent(Axis axis, int cells) =>
        cells > 0 ? (cells * cellSize[(int)axis]) + ((cells - 1) * spacing[(int)axis]) : 0;
}
