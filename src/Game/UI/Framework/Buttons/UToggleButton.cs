using Fennow.Engine.Animation;
using Fennow.Game.Core.Events;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework.Buttons;

/// <summary>
/// A button that is on or off, such as a tab or a card in the hand. A tap switches it in place of raising the click.
/// While on it shows its chosen frame, and an animator beside it plays the states that its clips name.
/// </summary>
public class UToggleButton : UButton
{
    private string animationStateToggle = "";
    private string animationStateInteractable = "";

    /// <summary><see cref="OnToggleEventHandler"/>, for templates.</summary>
    public event Action<bool>? OnToggleEvent;

    /// <summary><see cref="OnToggledOnEventHandler"/>, for templates.</summary>
    public event Action? OnToggledOnEvent;

    /// <summary><see cref="OnToggledOffEventHandler"/>, for templates.</summary>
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

    /// <summary>Heard after the player's own tap, which raises no click and so no click sound.</summary>
    [SoundName]
    public SoundId OnSound { get; set; } = new("SFX_Toggle_On");

    /// <inheritdoc cref="OnSound"/>
    [SoundName]
    public SoundId OffSound { get; set; } = new("SFX_Toggle_Off");

    /// <summary>A mark for the screen's own code; <see cref="DeselectToggle"/> is what switches a toggle off.</summary>
    public bool ToggleOffOnDeselect { get; set; }

    /// <summary>A state of the animator; empty for none.</summary>
    public string OnStateClip { get; set; } = "On";

    /// <inheritdoc cref="OnStateClip"/>
    public string OffStateClip { get; set; } = "Off";

    /// <summary>A state of the animator, best on another layer than that of <see cref="OnStateClip"/>; empty for none.</summary>
    public string EnabledStateClip { get; set; } = "";

    /// <inheritdoc cref="EnabledStateClip"/>
    public string DisabledStateClip { get; set; } = "";

    public override bool IsInteractable()
    {
        UpdateDisplayedState(forceState: false);
        return base.IsInteractable();
    }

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
        if (IsChosen != ToggledOn)
        {
            IsChosen = ToggledOn;
        }

        if (Object.IsActive && Get<Animator>() is { Machine: not null } animator)
        {
            Play(animator, Interactable ? EnabledStateClip : DisabledStateClip, ref animationStateInteractable, forceState);
            Play(animator, ToggledOn ? OnStateClip : OffStateClip, ref animationStateToggle, forceState);
        }
    }

    protected override void TakeClick()
    {
        InterfaceSounds.Play(ToggledOn ? OffSound : OnSound);
        Toggle();
        OnPhysicalPointerClickEventHandler.Invoke(ToggledOn);
    }

    protected override void OnEnabled()
    {
        UpdateDisplayedState(forceState: true);
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        animationStateToggle = animationStateInteractable = "";
        base.OnDisabled();
    }

    protected override void OnStart() => SetToggleGroup(ToggleGroup);

    protected override void OnDestroyed() => ToggleGroup?.UnregisterToggle(this);

    private static void Play(Animator animator, string clip, ref string played, bool forceState)
    {
        if (clip.Length > 0 && clip != played)
        {
            played = clip;
            animator.Play(clip, forceState ? 1 : 0);
        }
    }

    private void RaiseChange()
    {
        OnToggleEventHandler.Invoke(ToggledOn);
        OnToggleEvent?.Invoke(ToggledOn);
        (ToggledOn ? OnToggledOnEventHandler : OnToggledOffEventHandler).Invoke();
        (ToggledOn ? OnToggledOnEvent : OnToggledOffEvent)?.Invoke();
    }
}
