using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Effects.Motion;

/// <summary>Lets what hangs, as a banner does, swing in a wind that keeps changing.</summary>
public sealed class FlagWindVariation : Component, IUpdated
{
    private const float Pull = 7, Drag = 1.1f;

    private double windLeft;
    private float wind, angle, velocity;

    /// <summary>The degrees at which the strongest wind holds it, to either side.</summary>
    public float WindForce { get; set; } = 1;

    public float WindFrequencySec { get; set; } = 2;

    public void Update()
    {
        // Interface and world alike; a long frame is no gust.
        var seconds = Math.Min((float)Platform.Clock.RealFrameTime, 0.1f);
        windLeft -= seconds;
        if (windLeft <= 0)
        {
            (windLeft, wind) = (WindFrequencySec, float.Lerp(-WindForce, WindForce, Platform.CosmeticRandom.NextSingle()));
        }

        velocity += ((Pull * (wind - angle)) - (Drag * velocity)) * seconds;
        angle += velocity * seconds;
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angle));
    }
}
