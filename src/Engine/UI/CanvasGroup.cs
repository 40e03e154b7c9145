namespace Fennow.Engine.UI;

/// <summary>Fades or greys all that lies below its object, and lets the pointer through it.</summary>
public sealed class CanvasGroup : InterfaceComponent
{
    private float alpha = 1;
    private ColorShift shift = ColorShift.None;
    private bool takesPointer = true;

    public float Alpha
    {
        get => alpha;
        set => ChangeList(ref alpha, Math.Clamp(value, 0, 1));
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
}
