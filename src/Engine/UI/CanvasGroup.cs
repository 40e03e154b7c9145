namespace Fennow.Engine.UI;

/// <summary>Fades all that lies below its object, and lets the pointer through it.</summary>
public sealed class CanvasGroup : InterfaceComponent
{
    private float alpha = 1;
    private bool takesPointer = true;

    public float Alpha
    {
        get => alpha;
        set => Change(ref alpha, Math.Clamp(value, 0, 1));
    }

    public bool TakesPointer
    {
        get => takesPointer;
        set => Change(ref takesPointer, value);
    }
}
