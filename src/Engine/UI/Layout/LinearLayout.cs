namespace Fennow.Engine.UI;

/// <summary>Children beside each other, from left to right.</summary>
public sealed class Row() : LinearLayout(Axis.Horizontal, TextAlignment.Left);

/// <summary>Children below each other, from top to bottom.</summary>
public sealed class Column() : LinearLayout(Axis.Vertical, TextAlignment.Top);

/// <summary>
/// Children one after another. What they do not need goes to those that take more; where it is too tight, those that can
/// do with less get less.
/// </summary>
public abstract class LinearLayout : LayoutGroup
{
    private Axis line;
    private float spacing;

    private protected LinearLayout(Axis line, TextAlignment alignment)
        : base(alignment) => this.line = line;

    /// <summary>Whether the children stand beside each other or below each other, where the frame's shape is to decide.</summary>
    public Axis Line
    {
        get => line;
        set => ChangeLayout(ref line, value);
    }

    /// <summary>Between two children.</summary>
    public float Spacing
    {
        get => spacing;
        set => ChangeLayout(ref spacing, value);
    }

    private float Gaps => spacing * Math.Max(0, Members.Length - 1);

    private protected override LayoutSize MeasureContent(Axis axis)
    {
        if (axis == line)
        {
            var sum = Sum();
            return new LayoutSize(sum.Minimum + Gaps, sum.Preferred + Gaps);
        }

        var widest = new LayoutSize(0, 0);
        foreach (var member in Members)
        {
            widest = widest.Cover(member.Measure(axis));
        }

        return widest;
    }

    private protected override void PlaceContent(Axis axis, float start, float room)
    {
        if (axis == line)
        {
            PlaceInLine(start, room - Gaps);
            return;
        }

        for (var i = 0; i < Members.Length; i++)
        {
            var wanted = Members[i].Measure(axis);
            var size = wanted.Flexible > 0 ? room : Math.Max(wanted.Minimum, Math.Min(wanted.Preferred, room));
            PlaceMember(i, axis, start + ((room - size) * AlignmentAlong(axis)), size);
        }
    }

    private void PlaceInLine(float start, float room)
    {
        var sum = Sum();
        var spare = Math.Max(0, room - sum.Preferred);
        var reach = sum.Preferred > sum.Minimum ? Math.Clamp((room - sum.Minimum) / (sum.Preferred - sum.Minimum), 0, 1) : 1;
        if (sum.Flexible == 0)
        {
            start += (room - Math.Max(sum.Minimum, Math.Min(sum.Preferred, room))) * AlignmentAlong(line);
        }

        for (var i = 0; i < Members.Length; i++)
        {
            var wanted = Members[i].Measure(line);
            var size = wanted.Minimum + ((wanted.Preferred - wanted.Minimum) * reach);
            size += sum.Flexible > 0 ? spare * wanted.Flexible / sum.Flexible : 0;
            PlaceMember(i, line, start, size);
            start += size + spacing;
        }
    }

    private LayoutSize Sum()
    {
        var sum = new LayoutSize(0, 0);
        foreach (var member in Members)
        {
            var wanted = member.Measure(line);
            sum = new LayoutSize(sum.Minimum + wanted.Minimum, sum.Preferred + wanted.Preferred, sum.Flexible + wanted.Flexible);
        }

        return sum;
    }
}
