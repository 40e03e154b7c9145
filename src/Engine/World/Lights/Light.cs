using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>
/// A sun or a moon that shines along its forward axis. Those on the layers of a camera together take the place of the
/// scenery's own.
/// </summary>
public sealed class Light : Component
{
    public Color Color { get; set; } = Color.White;

    public float Intensity { get; set; } = 1;

    /// <summary>How dark the shadows are, from 0 to 1.</summary>
    public float ShadowStrength { get; set; } = 0.6f;

    internal static Lighting Shine(List<Light> lights, Camera camera, in Lighting lighting)
    {
        var (from, key, shadow, sum) = (Vector3.Zero, Vector3.Zero, 0f, 0f);
        foreach (var light in lights)
        {
            if (camera.Draws(light.Object.Layer))
            {
                from -= light.Transform.Forward * light.Intensity;
                key += light.Color.Rgb * light.Intensity;
                shadow += light.ShadowStrength * light.Intensity;
                sum += light.Intensity;
            }
        }

        // Two that stand opposite each other leave no direction.
        return sum <= 0 ? lighting : lighting with
        {
            From = from.LengthSquared() > 1e-6f ? from : Vector3.UnitY,
            Key = new Color(key.X, key.Y, key.Z),
            ShadowPower = shadow / MathF.Max(1, sum),
        };
    }

    protected override void OnEnabled() => Platform.World.Lights.Add(this);

    protected override void OnDisabled() => Platform.World.Lights.Remove(this);
}
