/*
 * Adds a turn to the local rotation in each frame and, with UseWave, sets the local height from
 * the game's time around the height read at the start. Because that time is shared, objects with
 * the same settings form one wave.
 */
using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Effects;

/// <summary>Turns about an axis of its own, and may ride a wave that runs along the board.</summary>
public sealed class SelfRotate : Component, IUpdated
{
    private const float WaveSecondsPerTile = 0.05f;

    /// <summary>Degrees a second.</summary>
    public float Speed { get; set; }

    public Vector3 VectorRot { get; set; } = Vector3.UnitY;

    public bool UseWave { get; set; }

    public float SinFreq { get; set; }

    public float SinAmp { get; set; }

    public float OriginalHeight { get; private set; }

    public void Update()
    {
        // A zero axis has no direction, and normalising it would turn the rotation into NaN.
        if (VectorRot != Vector3.Zero)
        {
            Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.Normalize(VectorRot), float.DegreesToRadians(Speed * (float)Platform.Clock.FrameTime));
        }

        if (UseWave)
        {
            // Z counts as a lead in time: at Z 4 an object is 0.2 seconds ahead of one at 0.
            var wave = Math.Sin(SinFreq * (Platform.Clock.GameTime + (Transform.Position.Z * WaveSecondsPerTile)));
            Transform.LocalPosition = Transform.LocalPosition with { Y = OriginalHeight + ((float)wave * SinAmp) };
        }
    }

    protected override void OnStart() => OriginalHeight = Transform.LocalPosition.Y;
}
