using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Effects.Motion;

/// <summary>Turns something about its own axes, by so many degrees a second.</summary>
public sealed class AutoRotation : Component, IUpdated
{
    /// <summary>Its own object without one.</summary>
    public Transform? Target { get; set; }

    public float SpeedX { get; set; }

    public float SpeedY { get; set; }

    public float SpeedZ { get; set; }

    public void Update() => (Target ?? Transform).LocalRotation *= Rotations.FromDegrees(new Vector3(SpeedX, SpeedY, SpeedZ) * (float)Platform.Clock.FrameTime);
}
