namespace Fennow.Engine.UI;

/// <summary>Fades or greys all that lies below its object, and lets the pointer through it.</summary>
public sealed class CanvasGroup : InterfaceComponent
{
    private float alpha = 1;
    private ColorShift shift = ColorShift.None;
    private bool takesPointer = true;

    /// <summary>Something fades in most frames, so the <see cref="DrawList"/> asks for this and need not be worked out again.</summary>
    public float Alpha
    {
        get => alpha;
        set => Change(ref alpha, Math.Clamp(value, 0, 1));
    }

    public ColorShift Shift
    {
        get => shift;
        set => ChangeList(ref shift, value);
    }

    public bool TakesPointer
    {
        get => takesPointer;
        set => ChangeList(ref takesPointer, value);
    }

    /// <summary>The nearest group above this one, as of the last <see cref="DrawList"/>.</summary>
    internal CanvasGroup? Outer { get; set; }

    /// <summary>What it and the groups above it leave of the things below it.</summary>
    internal float AlphaInside => Outer is null ? alpha : Outer.AlphaInside * alpha;
}
