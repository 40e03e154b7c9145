using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>
/// Places an interface object in its parent's rectangle: the anchors are fractions of that rectangle, the pivot is a
/// fraction of its own, and the two are apart by <see cref="AnchoredPosition"/>. Where the anchors differ, the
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
    private float shownScale = 1;
    private float contentDrop;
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

    /// <summary>The pivot's place from the point between the anchors that has the pivot's fraction.</summary>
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

    /// <summary>Whether it is as wide as its content: a text, a viewport, a layout. Setting a width ends that.</summary>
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

    /// <summary>The upright rectangle around it, in pixels of the viewport.</summary>
    public Rect Bounds
    {
        get
        {
            var rect = Rect;
            var world = WorldMatrix;
            var center = Vector3.Transform(new Vector3(rect.Center, 0), world);
            var half = rect.Size / 2;
            var reach = new Vector2(
                MathF.Abs(world.M11 * half.X) + MathF.Abs(world.M21 * half.Y),
                MathF.Abs(world.M12 * half.X) + MathF.Abs(world.M22 * half.Y));
            return new Rect(new Vector2(center.X, center.Y) - reach, reach * 2);
        }
    }

    /// <summary>What a pressed control adds to its scale, about its middle and apart from the placement that all others
    /// see and set.</summary>
    internal float ShownScale
    {
        get => shownScale;
        set => Change(ref shownScale, value);
    }

    /// <summary>How much lower its children are shown while it is pressed.</summary>
    internal float ContentDrop
    {
        get => contentDrop;
        set => Change(ref contentDrop, value);
    }

    internal LayoutNode Layout { get; }

    /// <summary>The size that it was given, whatever a layout has made of it.</summary>
    internal Vector2 OwnSize { get; private set; } = new(100);

    private protected override Matrix4x4 LocalMatrix
    {
        get
        {
            var local = shownScale == 1
                ? base.LocalMatrix
                : Matrix4x4.CreateScale(shownScale, shownScale, 1, new Vector3(Rect.Center, 0)) * base.LocalMatrix;
            local.M42 -= (Parent as RectTransform)?.contentDrop ?? 0;
            return local;
        }
    }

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

    /// <summary>Whether a point of the viewport lies on it.</summary>
    public bool Contains(Vector2 pixel)
    {
        var world = WorldMatrix;
        var area = (world.M11 * world.M22) - (world.M12 * world.M21);
        var way = pixel - new Vector2(world.M41, world.M42);
        var local = new Vector2((way.X * world.M22) - (way.Y * world.M21), (way.Y * world.M11) - (way.X * world.M12)) / area;
        return Rect.Contains(local);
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
        Object.Platform.Interface.Drawing.MarkMoved();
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
