using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>
/// What the layout knows of one rectangle. A change marks all rectangles above that depend on it; only these are worked
/// out again, first their widths from the outside in, then their heights.
/// </summary>
internal sealed class LayoutNode(RectTransform area)
{
    private LayoutSize? width;
    private LayoutSize? height;
    private bool isStale = true;
    private Vector2 arrangedSize = Vector2.Zero;

    /// <summary>Places the children; set by the group itself while it is running.</summary>
    public LayoutGroup? Group { get; set; }

    public bool IsQueued { get; set; }

    public SceneObject Object => area.Object;

    private LayoutNode? Above => area.Object.Parent?.Transform is RectTransform { Layout: { Group: not null } above } ? above : null;

    /// <summary>Its content or its own wishes changed.</summary>
    public void MarkChanged()
    {
        var top = this;
        top.Forget();
        while (top.Above is { } above)
        {
            top = above;
            top.Forget();
        }

        area.Object.Platform.Interface.Layout.Add(top);
    }

    /// <summary>Its size or its parent changed, other than by a layout.</summary>
    public void OnResized()
    {
        if (Group is not null || Above is not null || area.FitsWidth || area.FitsHeight)
        {
            MarkChanged();
        }

        if (Group is null)
        {
            ResizeChildren();
        }
    }

    public LayoutSize Measure(Axis axis)
    {
        ref var known = ref axis == Axis.Horizontal ? ref width : ref height;
        return known ??= MeasureAnew(axis);
    }

    /// <summary>Fits the topmost changed rectangle to its content and places all that lies in it.</summary>
    public void ArrangeFromHere()
    {
        for (var axis = Axis.Horizontal; axis <= Axis.Vertical; axis++)
        {
            if (area.Fits(axis) && Measure(axis) is { IsNone: false } wanted)
            {
                Resize(axis, area.AnchoredPosition[(int)axis], wanted.Preferred);
            }

            ArrangeContent(axis);
        }

        // It was queued before it had a group above it. That may have had its turn already, and has the last word.
        if (Above is not null)
        {
            MarkChanged();
        }
    }

    /// <summary>Puts it into the group above.</summary>
    /// <param name="start">From that group's left or lower edge.</param>
    public void Place(Axis axis, float start, float size)
    {
        var along = (int)axis;
        var room = ((RectTransform)area.Parent!).Size[along];
        var anchor = area.AnchorMin[along] + ((area.AnchorMax[along] - area.AnchorMin[along]) * area.Pivot[along]);
        Resize(axis, start + (size * area.Pivot[along]) - (room * anchor), size);
    }

    public void ArrangeContent(Axis axis)
    {
        if (Group is not { } group || !isStale)
        {
            return;
        }

        group.Place(axis);
        foreach (var member in group.Members)
        {
            member.ArrangeContent(axis);
        }

        isStale = axis != Axis.Vertical;
    }

    private void Resize(Axis axis, float position, float size)
    {
        // A stretched one has its new size already, by its anchors, but what lies in it has not followed.
        if (!area.Settle(axis, position, size) && arrangedSize[(int)axis] == size)
        {
            return;
        }

        arrangedSize[(int)axis] = size;
        isStale = true;
        if (axis == Axis.Horizontal)
        {
            // Texts break anew, which may change every height above.
            for (var node = this; node is not null; node = node.Above)
            {
                node.height = null;
                node.isStale = true;
            }
        }

        if (Group is null)
        {
            ResizeChildren();
        }
    }

    private void ResizeChildren()
    {
        var children = area.Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Transform is RectTransform child && child.AnchorMin != child.AnchorMax)
            {
                child.Layout.OnResized();
            }
        }
    }

    private void Forget()
    {
        width = height = null;
        isStale = true;
    }

    private LayoutSize MeasureAnew(Axis axis)
    {
        var content = LayoutSize.None;
        LayoutElement? element = null;
        var components = area.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].IsRunning)
            {
                continue;
            }

            if (components[i] is IMeasured measured)
            {
                content = content.Cover(measured.Measure(axis));
            }

            element ??= components[i] as LayoutElement;
        }

        // A stretched one fills the room that the others leave.
        var size = area.IsStretched(axis) ? content with { Preferred = Math.Max(0, content.Preferred), Flexible = 1 }
            : area.Fits(axis) && !content.IsNone ? content
            : LayoutSize.Fixed(area.OwnSize[(int)axis]);
        return element?.Apply(axis, size) ?? size;
    }
}
