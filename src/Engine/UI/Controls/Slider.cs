using System.Numerics;
using Fennow.Engine.Input;

namespace Fennow.Engine.UI;

/// <summary>Sets a number by a handle on a track.</summary>
public sealed class Slider : Control, IDrag, IKeyHandler
{
    /// <summary>How far a key goes on a slider without steps.</summary>
    private const float KeySteps = 20;

    private float minimum;
    private float maximum = 1;
    private float value;

    public event Action<float>? Changed;

    public float Minimum
    {
        get => minimum;
        set
        {
            minimum = value;
            Set(this.value, tells: false);
        }
    }

    public float Maximum
    {
        get => maximum;
        set
        {
            maximum = value;
            Set(this.value, tells: false);
        }
    }

    /// <summary>0: any value.</summary>
    public float Step { get; set; }

    public float Value
    {
        get => value;
        set => Set(value);
    }

    /// <summary>Reaches from the left to the value.</summary>
    public RectTransform? Fill { get; set; }

    /// <summary>Stands at the value.</summary>
    public RectTransform? Handle { get; set; }

    protected override RectTransform Yielding => Handle ?? Area;

    /// <param name="tells">Whether to raise the event, which a screen that only shows a value does not want.</param>
    public void Set(float newValue, bool tells = true)
    {
        if (Step > 0)
        {
            newValue = minimum + (MathF.Round((newValue - minimum) / Step) * Step);
        }

        newValue = Math.Max(minimum, Math.Min(newValue, maximum));
        var hasChanged = newValue != value;
        value = newValue;
        ShowValue();
        if (hasChanged && tells)
        {
            Changed?.Invoke(value);
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsInteractable())
        {
            return;
        }

        var place = Area.ToLocal(new Vector3(pointer.Position, 0));
        // The handle keeps inside the track, so half of it is left over on each side.
        var margin = Handle is null ? 0 : Handle.Size.X / 2;
        var room = Area.Rect.Width - (2 * margin);
        Set(minimum + ((maximum - minimum) * Math.Clamp((place.X - Area.Rect.X - margin) / Math.Max(room, 1), 0, 1)));
    }

    public bool TakeKey(KeyPressed key)
    {
        if (key.Key is not (Key.Left or Key.Right) || !IsInteractable())
        {
            return false;
        }

        var step = Step > 0 ? Step : (maximum - minimum) / KeySteps;
        Set(value + (key.Key == Key.Left ? -step : step));
        return true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowValue();
    }

    private void ShowValue()
    {
        var fraction = maximum > minimum ? (value - minimum) / (maximum - minimum) : 0;
        if (Fill is not null)
        {
            Fill.AnchorMax = new Vector2(fraction, Fill.AnchorMax.Y);
        }

        if (Handle is not null)
        {
            Handle.AnchorMin = new Vector2(fraction, Handle.AnchorMin.Y);
            Handle.AnchorMax = new Vector2(fraction, Handle.AnchorMax.Y);
            Handle.Pivot = new Vector2(fraction, Handle.Pivot.Y);
        }
    }
}
