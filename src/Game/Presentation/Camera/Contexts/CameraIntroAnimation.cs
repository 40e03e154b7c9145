using Fennow.Engine.Animation;
using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>The flight of a virtual camera, whose animation calls <see cref="AnimDone"/> at its end.</summary>
public sealed class CameraIntroAnimation : Component
{
    public event Action? OnAnimDone;

    public required Animator Animator { get; set; }

    public required SceneObject VirtualCamera { get; set; }

    public void AnimDone() => OnAnimDone?.Invoke();

    public void Cancel()
    {
        Animator.IsEnabled = false;
        VirtualCamera.SetActive(false);
    }
}
