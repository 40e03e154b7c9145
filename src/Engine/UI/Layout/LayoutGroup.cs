using System.Numerics;
using System.Runtime.InteropServices;

namespace Fennow.Engine.UI;

/// <summary>
/// Places its object's active children. A child keeps its size, takes that of its content when it fits it, and fills
/// the room when its anchors are stretched.
/// </summary>
public abstract class LayoutGroup : InterfaceComponent, IMeasured
{
    private readonly List<LayoutNode> members = [];
    private Vector4 padding;
    private TextAlignment alignment;

    protected LayoutGroup(TextAlignment alignment) => this.alignment = alignment;

    /// <summary>Room inside the edges: left, top, right, bottom.</summary>
    public Vector4 Padding
    {
        get => padding;
        set => ChangeLayout(ref padding, value);
    }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public TextAlignment Alignment
    {
        get => alignment;
        set => ChangeLayout(ref alignment, value);
    }

    internal ReadOnlySpan<LayoutNode> Members => CollectionsMarshal.AsSpan(members);

    public LayoutSize Measure(Axis axis)
    {
        FindMembers();
        var content = MeasureContent(axis);
        var edges = PaddingAlong(axis).Before + PaddingAlong(axis).After;
        return new LayoutSize(content.Minimum + edges, content.Preferred + edges);
    }

    internal void Place(Axis axis)
    {
        if (axis == Axis.Horizontal)
        {
            FindMembers();
        }

        var (before, after) = PaddingAlong(axis);
        PlaceContent(axis, before, Area.Size[(int)axis] - before - after);
    }

    /// <summary>The room that the members want together, without padding.</summary>
    private protected abstract LayoutSize MeasureContent(Axis axis);

    /// <param name="start">Of the room inside the padding, from the left or from the top.</param>
    private protected abstract void PlaceContent(Axis axis, float start, float room);

    /// <summary>How much of the room left over lies before the children: 0, a half or 1.</summary>
    private protected float AlignmentAlong(Axis axis) => (axis == Axis.Horizontal ? (int)alignment % 3 : (int)alignment / 3) / 2f;

    /// <param name="start">From the group's left or from its top.</param>
    private protected void PlaceMember(int index, Axis axis, float start, float size) =>
        members[index].Place(axis, axis == Axis.Horizontal ? start : Area.Size.Y - start - size, size);

    protected override void OnEnabled()
    {
        Area.Layout.Group = this;
        Area.Layout.MarkChanged();
    }

    protected override void OnDisabled()
    {
        if (Area.Layout.Group == this)
        {
            Area.Layout.Group = null;
        }

        Area.Layout.MarkChanged();
    }

    private (float Before, float After) PaddingAlong(Axis axis) =>
        axis == Axis.Horizontal ? (padding.X, padding.Z) : (padding.Y, padding.W);

    private void FindMembers()
    {
        members.Clear();
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i] is { IsActive: true, IsLeaving: false, Transform: RectTransform area } child
                && child.Get<LayoutElement>() is not { IsRunning: true, IgnoresLayout: true })
            {
                members.Add(area.Layout);
            }
        }
    }
}
