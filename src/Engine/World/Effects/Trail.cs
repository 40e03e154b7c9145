using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>A ribbon along the way that its object has just come. It narrows towards its end.</summary>
public sealed class Trail : Renderer, ILateUpdated
{
    private readonly List<(Vector3 At, float Age)> points = [];

    public Trail() => (Texture, Blend) = (SoftTextures.Streak, Blend.Glow);

    /// <summary>Seconds for which a place stays in it.</summary>
    public float Life { get; set; } = 0.3f;

    /// <summary>At the object; it grows with the object's scale.</summary>
    public float Width { get; set; } = 0.2f;

    public Gradient ColorOverLife { get; set; } = new([new GradientStop(0, Color.White), new GradientStop(1, Color.White.WithAlpha(0))]);

    /// <summary>Places in the world with the fraction of their life that is over, the oldest first.</summary>
    public ReadOnlySpan<(Vector3 At, float Age)> Points => CollectionsMarshal.AsSpan(points);

    public void LateUpdate()
    {
        var over = 0;
        foreach (ref var point in CollectionsMarshal.AsSpan(points))
        {
            point.Age += (float)Platform.Clock.FrameTime / Life;
            over += point.Age < 1 ? 0 : 1;
        }

        points.RemoveRange(0, over);
        if (points.Count == 0 || points[^1].At != Transform.Position)
        {
            points.Add((Transform.Position, 0));
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        points.Clear();
    }
}
