using System.Numerics;

namespace Fennow.Engine.UI;

/// <summary>Shows which part of a content is seen, and moves it.</summary>
public sealed class ScrollBar : Control, IDrag
{
    private const float SmallestHandle = 0.1f;

    private float position;
    private float fraction = 1;
    private float grip;

    public event Action<float>? Changed;

    public Axis Axis { get; set; } = Axis.Vertical;

    /// <summary>Stretched over the part that is seen. It hides when that is everything.</summary>
    public RectTransform? Handle { get; set; }

    protected override RectTransform Yielding => Handle ?? Area;

    /// <param name="newPosition">0 is the left or lower end.</param>
    /// <param name="newFraction">How much of the content is seen.</param>
    public void Show(float newPosition, float newFraction)
    {
        if (newPosition != position || newFraction != fraction)
        {
            (position, fraction) = (newPosition, newFraction);
            PlaceHandle();
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        var (start, size) = HandlePlace;
        var place = PlaceOf(pointer);
        // Held where it was taken; a press beside it brings its middle there.
        grip = place >= start && place <= start + size ? place - start : size / 2;
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        var room = 1 - HandlePlace.Size;
        if (room > 0)
        {
            Changed?.Invoke(Math.Clamp((PlaceOf(pointer) - grip) / room, 0, 1));
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlaceHandle();
    }

    private (float Start, float Size) HandlePlace
    {
        get
        {
            var size = Math.Clamp(fraction, SmallestHandle, 1);
            return (Math.Clamp(position, 0, 1) * (1 - size), size);
        }
    }

    private float PlaceOf(PointerEvent pointer)
    {
        var local = Area.ToLocal(new Vector3(pointer.Position, 0));
        var along = (int)Axis;
        return (local[along] - Area.Rect.Min[along]) / Math.Max(Area.Size[along], 1);
    }

    private void PlaceHandle()
    {
        if (Handle is null)
        {
            return;
        }

        var (start, size) = HandlePlace;
        var (min, max) = (Handle.AnchorMin, Handle.AnchorMax);
        (min[(int)Axis], max[(int)Axis]) = (start, start + size);
        (Handle.AnchorMin, Handle.AnchorMax) = (min, max);
        Handle.Object.SetActive(fraction < 1);
    }
}
