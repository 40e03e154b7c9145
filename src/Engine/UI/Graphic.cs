namespace Fennow.Engine.UI;

/// <summary>Whatever fills its rectangle with something to see, or only with something that takes the pointer.</summary>
public abstract class Graphic : InterfaceComponent, IMeasured, IColored
{
    private Color color = Color.White;
    private ColorShift shift = ColorShift.None;

    /// <summary>Multiplies what is drawn.</summary>
    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    /// <summary>Changes the colours of what is drawn, before <see cref="Color"/>.</summary>
    public ColorShift Shift
    {
        get => shift;
        set => ChangeList(ref shift, value);
    }

    /// <summary>Whether a pointer over it stops here; otherwise it reaches what lies behind.</summary>
    public bool TakesPointer { get; set; } = true;

    public virtual LayoutSize Measure(Axis axis) => LayoutSize.None;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Rearrange();
    }
}
