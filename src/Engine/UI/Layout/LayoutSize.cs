namespace Fennow.Engine.UI;

public enum Axis
{
    Horizontal,
    Vertical,
}

/// <summary>What something asks of a layout along one axis. Flexible is its fraction of the room that is left over.</summary>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible = 0)
{
    /// <summary>It has no size of its own and takes any.</summary>
    public static LayoutSize None => new(0, -1);

    public bool IsNone => Preferred < 0;

    public static LayoutSize Fixed(float size) => new(size, size);

    /// <summary>Enough for both.</summary>
    public LayoutSize Cover(LayoutSize other) => new(
        Math.Max(Minimum, other.Minimum),
        Math.Max(Preferred, other.Preferred),
        Math.Max(Flexible, other.Flexible));
}

/// <summary>A component whose content says how large its object should be.</summary>
public interface IMeasured
{
    /// <summary>Widths are settled before heights are asked for.</summary>
    LayoutSize Measure(Axis axis);
}
