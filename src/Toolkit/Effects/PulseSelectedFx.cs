using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Toolkit.Effects;

/// <summary>Lets the mesh beside it rise and fade, stay away for as long again, and begin anew.</summary>
public sealed class PulseSelectedFx : Component, IUpdated
{
    /// <summary>It is gone a little before it arrives.</summary>
    private const float FadeLead = 0.1f;

    private Vector3 start;
    private Color color;
    private float progress;

    public float MaxHeight { get; set; } = 1;

    public float Speed { get; set; } = 1;

    public void Update()
    {
        progress += (float)Platform.Clock.FrameTime * Speed;
        progress = progress > 2 ? 0 : progress;
        Transform.Position = start + (Vector3.UnitY * MaxHeight * MathF.Min(progress, 1));
        Get<MeshRenderer>()?.Color = color.WithAlpha(color.A * MathF.Max(0, 1 - progress - FadeLead));
    }

    protected override void OnStart() => (start, color) = (Transform.Position, Get<MeshRenderer>()?.Color ?? Color.White);
}
