using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Animations;

/// <summary>Tells when its clip wants a sound; the listener knows which.</summary>
public sealed class GenericAnimationSoundEvent : Component
{
    public event Action? playIntroSound;

    public event Action? playSound;

    public void OnPlayIntroSoundEvent() => playIntroSound?.Invoke();

    public void OnPlaySoundEvent() => playSound?.Invoke();
}
