using Fennow.Engine.Animation;
using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>The flight of a virtual camera, whose animation calls <see cref="AnimDone"/> at its end.</summary>
public sealed class CameraIntroAnimation : Component
{
    public event Action? OnAnimDone;

    public required Animator Animator { get; set; }

    public required SceneObject VirtualCamera { get; set; }

    /// <summary>How much of the flight is over, from 0 to 1.</summary>
    public float Progress => Animator.State is { Length: > 0 } ? Math.Clamp(Animator.Layers[0].NormalizedTime, 0, 1) : 0;

    public void AnimDone() => OnAnimDone?.Invoke();

    public void Cancel()
    {
        Animator.IsEnabled = false;
        VirtualCamera.SetActive(false);
    }
}
