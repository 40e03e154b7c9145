using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>Holds its place for a time. Then it stands higher, and tells in every frame that it is done.</summary>
public sealed class DamageFX : Component, IAutomatedFX, IUpdated
{
    private Vector3 start;
    private double currentTime;

    public event Action<SceneObject>? OnFXDone;

    public float Duration { get; set; }

    public float Distance { get; set; }

    public FXPosition PositionType { get; set; }

    public FXPosition Position => PositionType;

    public void Update()
    {
        if (currentTime < Duration)
        {
            currentTime += Platform.Clock.FrameTime;
            Transform.LocalPosition = start;
            return;
        }

        Transform.LocalPosition = start + (Vector3.UnitY * Distance);
        OnFXDone?.Invoke(Object);
    }

    protected override void OnStart() => start = Transform.LocalPosition;

    protected override void OnDestroyed() => OnFXDone = null;
}
