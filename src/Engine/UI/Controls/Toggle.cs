using System.Numerics;

namespace Fennow.Engine.UI;

/// <summary>Is on or off. In a group, the one that goes on switches the others off.</summary>
public class Toggle : Control, IPointerClick, ISubmitted
{
    private const float SlideSeconds = 0.2f;

    private bool isOn;
    private float place;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set => Set(value);
    }

    /// <summary>Seen only while it is on, such as a check mark.</summary>
    public Graphic? Mark { get; set; }

    /// <summary>Lies at the left while it is off and slides to the right.</summary>
    public RectTransform? Knob { get; set; }

    /// <summary>The nearest one above it when not set.</summary>
    public ToggleGroup? Group { get; set; }

    /// <param name="tells">Whether to raise the event, which a screen that only shows a value does not want.</param>
    public void Set(bool value, bool tells = true)
    {
        if (isOn == value)
        {
            return;
        }

        isOn = value;
        IsChosen = value;
        Show();
        if (value)
        {
            Group?.SwitchOthersOff(this);
        }

        if (tells)
        {
            Changed?.Invoke(value);
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable() && (!isOn || Group?.AllowsNone != false))
        {
            Set(!isOn);
        }
    }

    public virtual void OnSubmitted() => Platform.Interface.Pointer.Click(Object);

    protected override void OnCreated() => Group ??= Object.GetInParents<ToggleGroup>();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Group?.Add(this);
        place = isOn ? 1 : 0;
        Show();
    }

    protected override void OnDisabled()
    {
        Group?.Remove(this);
        base.OnDisabled();
    }

    private protected override bool Move(float seconds)
    {
        var goal = isOn ? 1 : 0;
        place = Math.Clamp(place + (seconds / SlideSeconds * (isOn ? 1 : -1)), 0, 1);
        PlaceKnob();
        return base.Move(seconds) | place != goal;
    }

    private void Show()
    {
        if (Mark is not null)
        {
            Mark.IsEnabled = isOn;
        }

        if (Knob is not null && IsRunning)
        {
            PlaceKnob();
            Platform.Interface.Motions.Start(this);
        }
    }

    private void PlaceKnob()
    {
        if (Knob is null)
        {
            return;
        }

        var fraction = isOn ? Ease.Out(place) : 1 - Ease.Out(1 - place);
        Knob.AnchorMin = Knob.AnchorMax = Knob.Pivot = new Vector2(fraction, 0.5f);
    }
}
