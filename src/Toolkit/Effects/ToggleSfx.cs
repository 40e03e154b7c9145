/*
 * Subscribes once, when created, to the physical taps of the toggle on its object, and plays the
 * on or the off sound by the value that the tap hands over.
 */
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Protocol.Identifiers;

namespace Fennow.Toolkit.Effects;

/// <summary>Sounds when the player's own tap switches the toggle beside it.</summary>
public sealed class ToggleSfx : Component
{
    [SoundName]
    public SoundId ToggleOnSoundId { get; set; } = new("SFX_Button_Generic");

    [SoundName]
    public SoundId ToggleOffSoundId { get; set; } = SoundId.Invalid;

    protected override void OnCreated()
    {
        // With both ids invalid at this moment nothing is subscribed, and an id set later stays
        // silent.
        if ((ToggleOnSoundId.IsValid || ToggleOffSoundId.IsValid) && Get<UToggleButton>()?.OnPhysicalPointerClickEventHandler is { } taps)
        {
            Subscribe(OnTap, taps);
        }
    }

    private void OnTap(bool isOn)
    {
        if ((isOn ? ToggleOnSoundId : ToggleOffSoundId) is { IsValid: true } sound)
        {
            GameEngine.Module<ISoundModule>().PlaySound(sound);
        }
    }
}
