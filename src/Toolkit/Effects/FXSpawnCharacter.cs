/*
 * Drives two animators, the spiral's and the portal's, by calls from outside. Show plays what
 * CurrentAnimation names, so that must be set before; StartOut and EndOut lead the portal out, and
 * Hide switches both off with the object.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>The spiral in which a unit comes or goes, with its portal.</summary>
public sealed class FXSpawnCharacter : Component
{
    public const string Spawn = "SpiralFX_Spawn", Unspawn = "SpiralFX_Unspawn";

    public required Animator FxAnimator { get; set; }

    public required Animator Portal { get; set; }

    public string CurrentAnimation { get; set; } = Spawn;

    public void Show()
    {
        Switch(isOn: true);
        FxAnimator.Play(CurrentAnimation);
        if (CurrentAnimation == Spawn)
        {
            Portal.Play("Portal_Intro");
        }
    }

    public void StartOut()
    {
        // Also works after Hide, but wakes only the object and the portal, not the spiral's
        // animator.
        Object.SetActive(true);
        Portal.IsEnabled = true;
        Portal.Play("Portal_Outro");
    }

    public void EndOut() => Portal.SetBool("ActivatePortalOut", true);

    public void Hide() => Switch(isOn: false);

    private void Switch(bool isOn)
    {
        Object.SetActive(isOn);
        FxAnimator.IsEnabled = Portal.IsEnabled = isOn;
    }
}
