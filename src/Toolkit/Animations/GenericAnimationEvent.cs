using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Animations;

/// <summary>Tells that its clip has ended.</summary>
public sealed class GenericAnimationEvent : Component
{
    public event Action? animationCompleted;

    public void OnAnimationCompleted() => animationCompleted?.Invoke();
}
