using System.Numerics;
using Fennow.Engine.World;

namespace Fennow.Desktop.World;

/// <summary>From where something is drawn, and in which light.</summary>
/// <param name="Horizon">The z behind which the haze is measured.</param>
internal readonly record struct Viewpoint(Matrix4x4 ViewProjection, Vector3 Eye, Quaternion Rotation, Lighting Lighting, float Horizon)
{
    /// <summary>So far that all rays from the eye of a flat view run side by side.</summary>
    private const float FarAway = 100_000;

    /// <summary>In pixels, for what stands before and behind the plane of the interface.</summary>
    private const float ScreenDepth = 4000;

    public static Viewpoint Of(Camera camera, WorldState world)
    {
        var place = camera.Transform;
        var horizon = world.SceneryOf(camera) is { } scenery ? scenery.Transform.ToWorld(new Vector3(0, 0, scenery.Rows.Length)).Z : place.Position.Z;
        var eye = camera.IsFlat ? place.Position - (place.Forward * FarAway) : place.Position;
        return new Viewpoint(camera.View * camera.Projection, eye, place.Rotation, world.LightingOf(camera), horizon);
    }

    /// <summary>That of the interface: a unit is a pixel, from the bottom left.</summary>
    public static Viewpoint OfScreen(Vector2 size) => new(
        Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, size.X, 0, size.Y, -ScreenDepth, ScreenDepth),
        new Vector3(size / 2, -FarAway),
        Quaternion.Identity,
        Lighting.Studio,
        0);

    /// <summary>Whether a box may be seen: it is not if all its corners lie beyond the same edge of the viewport.</summary>
    public bool Sees(Vector3 min, Vector3 max, in Matrix4x4 placement)
    {
        var toViewport = placement * ViewProjection;
        var inside = new Vector4(float.MinValue);
        for (var corner = 0; corner < 8; corner++)
        {
            var seen = Vector4.Transform(Vector3.Lerp(min, max, new Vector3(corner & 1, corner >> 1 & 1, corner >> 2)), toViewport);
            inside = Vector4.Max(inside, new Vector4(seen.W) + new Vector4(seen.X, -seen.X, seen.Y, -seen.Y));
        }

        return Vector4.GreaterThanAll(inside, Vector4.Zero);
    }
}
