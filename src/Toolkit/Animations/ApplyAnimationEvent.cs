/*
 * Raises C# events when its methods are called, so that listeners can follow a clip without being
 * named in it; a call with no listener does nothing. Only Shake acts by itself, by asking the
 * sequence module for a camera shake.
 */
using Fennow.Engine.Objects;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Sequences;
using Fennow.Protocol.Identifiers;

namespace Fennow.Toolkit.Animations;

/// <summary>Passes on the moments of a scripted clip, and shakes the camera for it.</summary>
public sealed class ApplyAnimationEvent : Component
{
    public event Action? OnApplyEffects;

    public event Action? OnGiveControl;

    public event Action? OnAnimDone;

    public void ApplyEffects() => OnApplyEffects?.Invoke();

    public void GiveControl() => OnGiveControl?.Invoke();

    public void AnimDone() => OnAnimDone?.Invoke();

    public void Shake(string? shakeId)
    {
        // Without an identifier the call ends here, before the module is looked up.
        if (!string.IsNullOrEmpty(shakeId))
        {
            GamePlayEngine.Module<IScriptedSequenceModule>().Execute<ShakeCameraSequence>(shake => shake.Init(new CameraShakeId(shakeId)));
        }
    }
}
