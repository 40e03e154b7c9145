using Fennow.Engine.Animation;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.DayNight;

/// <summary>Names the parts of an effect that covers the turn from day to night.</summary>
public sealed class DaytimeTransitionFX : Component
{
    public Engine.World.Camera? TransitionCamera { get; set; }

    public SceneObject? Fx { get; set; }

    public Animator? Animator { get; set; }

    public DaytimeTransitionAnimEvent? AnimEvent { get; set; }
}

/// <summary>Is called by that effect's animation when it begins to uncover the scene.</summary>
public sealed class DaytimeTransitionAnimEvent : Component
{
    public event Action? OnBeginOut;

    public void BeginOut() => OnBeginOut?.Invoke();
}
