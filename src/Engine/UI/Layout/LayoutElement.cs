/*
 * Overrides the sizes that an object's content or rectangle would give. LayoutNode measures these
 * first, then passes them through Apply of the first running element on the object, and keeps the
 * result until a change marks the node.
 */
namespace Fennow.Engine.UI;

/// <summary>Tells the layout above it what its object needs, where that is not what the content says.</summary>
public sealed class LayoutElement : InterfaceComponent
{
    private bool ignoresLayout;
    /// <summary>
    /// Null states no wish, while 0 is one.
    /// </summary>
    private float? minimumWidth;
    private float? minimumHeight;
    private float? preferredWidth;
    private float? preferredHeight;
    private float? flexibleWidth;
    private float? flexibleHeight;

    /// <summary>It lies among the others but takes no room.</summary>
    public bool IgnoresLayout
    {
        get => ignoresLayout;
        set => ChangeLayout(ref ignoresLayout, value);
    }

    public float? MinimumWidth
    {
        get => minimumWidth;
        set => ChangeLayout(ref minimumWidth, value);
    }

    public float? MinimumHeight
    {
        get => minimumHeight;
        set => ChangeLayout(ref minimumHeight, value);
    }

    public float? PreferredWidth
    {
        get => preferredWidth;
        set => ChangeLayout(ref preferredWidth, value);
    }

    public float? PreferredHeight
    {
        get => preferredHeight;
        set => ChangeLayout(ref preferredHeight, value);
    }

    /// <summary>Its fraction of the width that is left over.</summary>
    public float? FlexibleWidth
    {
        get => flexibleWidth;
        set => ChangeLayout(ref flexibleWidth, value);
    }

    public float? FlexibleHeight
    {
        get => flexibleHeight;
        set => ChangeLayout(ref flexibleHeight, value);
    }

    internal LayoutSize Apply(Axis axis, LayoutSize size)
    {
        var (minimum, preferred, flexible) = axis == Axis.Horizontal
            ? (minimumWidth, preferredWidth, flexibleWidth)
            : (minimumHeight, preferredHeight, flexibleHeight);
        // Without a minimum of its own, a smaller preferred size pulls the measured one down: 80
        // measured and 50 preferred give 50 for both. A set minimum wins instead: 120 with 100
        // preferred gives 120 for both.
        var least = minimum ?? Math.Min(size.Minimum, preferred ?? size.Minimum);
        return new LayoutSize(least, Math.Max(least, preferred ?? size.Preferred), flexible ?? size.Flexible);
    }

    /// <summary>
    /// Values set while it was not running marked nothing, so the node must forget its measured
    /// size here.
    /// </summary>
    protected override void OnEnabled() => Area.Layout.MarkChanged();

    protected override void OnDisabled() => Area.Layout.MarkChanged();
}
