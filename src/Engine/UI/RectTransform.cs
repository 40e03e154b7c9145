using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>
/// Places an interface object in its parent's rectangle: the anchors are shares of that rectangle, the pivot is a
/// share of its own, and the two are apart by <see cref="AnchoredPosition"/>. Where the anchors differ, the
/// object stretches with its parent.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100);
    private float depth;
    private bool fitsWidth;
    private bool fitsHeight;

    public RectTransform() => Layout = new LayoutNode(this);

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => ChangeSize(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => ChangeSize(ref anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>The pivot's place from the point between the anchors that has the pivot's share.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Change(ref anchoredPosition, value);
    }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            // A size given by hand holds from then on.
            fitsWidth &= value.X == sizeDelta.X;
            fitsHeight &= value.Y == sizeDelta.Y;
            OwnSize = value;
            ChangeSize(ref sizeDelta, value);
        }
    }

    /// <summary>Whether it is as wide as its content: a text, a picture, a layout. Setting a width ends that.</summary>
    public bool FitsWidth
    {
        get => fitsWidth;
        set => ChangeSize(ref fitsWidth, value);
    }

    /// <summary>Whether it is as high as its content. Setting a height ends that.</summary>
    public bool FitsHeight
    {
        get => fitsHeight;
        set => ChangeSize(ref fitsHeight, value);
    }

    /// <summary>The lower left corner's distance from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - (sizeDelta * pivot);
        set
        {
            var offset = value - OffsetMin;
            SizeDelta -= offset;
            AnchoredPosition += offset * (Vector2.One - pivot);
        }
    }

    /// <summary>The upper right corner's distance from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + (sizeDelta * (Vector2.One - pivot));
        set
        {
            var offset = value - OffsetMax;
            SizeDelta += offset;
            AnchoredPosition += offset * pivot;
        }
    }

    /// <summary>The size in its own units; setting it keeps anchors and pivot.</summary>
    public Vector2 Size
    {
        get => anchorMin == anchorMax ? sizeDelta : (ParentRect.Size * (anchorMax - anchorMin)) + sizeDelta;
        set => SizeDelta = value - (ParentRect.Size * (anchorMax - anchorMin));
    }

    /// <summary>The rectangle around the pivot, which is this object's origin.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-pivot * size, size);
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition, depth);
        set
        {
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
            Change(ref depth, value.Z);
        }
    }

    internal LayoutNode Layout { get; }

    /// <summary>The size that it was given, whatever a layout has made of it.</summary>
    internal Vector2 OwnSize { get; private set; } = new(100);

    private Rect ParentRect => Object.Parent?.Transform is RectTransform parent ? parent.Rect : default;

    private Vector2 AnchorPoint
    {
        get
        {
            var parent = ParentRect;
            return parent.Min + (parent.Size * (anchorMin + ((anchorMax - anchorMin) * pivot)));
        }
    }

    /// <summary>Fills the parent, less a margin on each side.</summary>
    public void Stretch(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        OffsetMin = new Vector2(margin);
        OffsetMax = new Vector2(-margin);
    }

    internal bool IsStretched(Axis axis) => anchorMin[(int)axis] != anchorMax[(int)axis];

    internal bool Fits(Axis axis) => (axis == Axis.Horizontal ? fitsWidth : fitsHeight) && !IsStretched(axis);

    /// <summary>Takes up what a layout worked out along one axis.</summary>
    /// <returns>Whether the size changed.</returns>
    internal bool Settle(Axis axis, float position, float size)
    {
        var along = (int)axis;
        var room = IsStretched(axis) ? ParentRect.Size[along] * (anchorMax[along] - anchorMin[along]) : 0;
        var isResized = sizeDelta[along] + room != size;
        if (isResized || anchoredPosition[along] != position)
        {
            sizeDelta[along] = size - room;
            anchoredPosition[along] = position;
            MarkStale();
        }

        return isResized;
    }

    internal override void MarkStale()
    {
        Object.Platform.Interface.Drawing.MarkChanged();
        base.MarkStale();
    }

    internal override void OnParentChanged() => Layout.OnResized();

    private void ChangeSize<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (!field.Equals(value))
        {
            field = value;
            MarkStale();
            Layout.OnResized();
        }
    }
}
