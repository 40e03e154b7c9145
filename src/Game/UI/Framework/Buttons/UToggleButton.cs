using Fennow.Game.Core.Events;

namespace Fennow.Game.UI.Framework.Buttons;

/// <summary>
/// A button that is on or off, such as a tab or a card in the hand. While on it shows its chosen frame. A tap switches
/// it in place of raising the click.
/// </summary>
public class UToggleButton : UButton
{
    /// <summary>This and the next two are the handlers below, for templates.</summary>
    public event Action<bool>? OnToggleEvent;

    public event Action? OnToggledOnEvent;

    public event Action? OnToggledOffEvent;

    public UEventHandler<bool> OnToggleEventHandler { get; set; } = new();

    public UEventHandler OnToggledOnEventHandler { get; set; } = new();

    public UEventHandler OnToggledOffEventHandler { get; set; } = new();

    /// <summary>Only after the player's own tap, with the new value.</summary>
    public UEventHandler<bool> OnPhysicalPointerClickEventHandler { get; set; } = new();

    /// <summary>Set by the template; code goes through <see cref="SetToggleValue"/>.</summary>
    public bool ToggledOn { get; set; } = true;

    /// <summary>Set by the template; code goes through <see cref="SetToggleGroup"/>.</summary>
    public UToggleGroup? ToggleGroup { get; set; }

    public bool DisabledWhenToggledOn { get; set; }

    /// <summary>A mark for the screen's own code; <see cref="DeselectToggle"/> is what switches a toggle off.</summary>
    public bool ToggleOffOnDeselect { get; set; }

    public override bool ValidateClickability() =>
        base.ValidateClickability() && !(ToggledOn && (DisabledWhenToggledOn || ToggleGroup is { AllowSwitchOff: false }));

    /// <param name="forceState">Whether to show the new state at once, without its animation.</param>
    public void SetToggleValue(bool newValue, bool triggerEvents = true, bool forceState = false)
    {
        if (newValue != ToggledOn)
        {
            ToggledOn = newValue;
            if (newValue)
            {
                ToggleGroup?.NotifyToggleOn(this);
            }

            if (triggerEvents)
            {
                RaiseChange();
            }
        }

        UpdateDisplayedState(forceState);
    }

    public void Toggle() => SetToggleValue(!ToggledOn);

    public void ToggleWithSfx() => Toggle();

    public void SetToggleGroup(UToggleGroup? newGroup)
    {
        ToggleGroup?.UnregisterToggle(this);
        newGroup?.RegisterToggle(this);
        if (ToggledOn && IsRunning)
        {
            newGroup?.NotifyToggleOn(this);
        }

        ToggleGroup = newGroup;
    }

    public void UpdateDisplayedState(bool forceState)
    {
        IsChosen = ToggledOn;
    }

    protected override void TakeClick()
    {
        Toggle();
        OnPhysicalPointerClickEventHandler.Invoke(ToggledOn);
    }

    protected override void OnEnabled()
    {
        UpdateDisplayedState(forceState: true);
        base.OnEnabled();
    }

    protected override void OnStart() => SetToggleGroup(ToggleGroup);

    protected override void OnDestroyed() => ToggleGroup?.UnregisterToggle(this);

    private void RaiseChange()
    {
        OnToggleEventHandler.Invoke(ToggledOn);
        OnToggleEvent?.Invoke(ToggledOn);
        (ToggledOn ? OnToggledOnEventHandler : OnToggledOffEventHandler).Invoke();
        (ToggledOn ? OnToggledOnEvent : OnToggledOffEvent)?.Invoke();
    }
}
