using System.Numerics;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>
/// All that stands still, drawn once from one viewpoint. It can stand in for another viewpoint: warped, its ground lies
/// exactly right, and what stands on the ground nearly so, because the lens is long.
/// </summary>
internal sealed class TerrainImage(GraphicsDevice device, SurfaceRenderers surfaces) : IDisposable
{
    private const float ShadowStrength = 0.8f;

    private readonly MultisampleTarget target = new(device);
    private readonly List<Lamp> lamps = [];

    public TerrainSubject? Subject { get; private set; }

    public Matrix4x4 ViewProjection { get; private set; }

    /// <summary>Leaves the device with its own target, and the renderers with its viewpoint.</summary>
    public void Draw(in TerrainSubject subject, Viewpoint view)
    {
        (Subject, ViewProjection) = (subject, view.ViewProjection);
        var (land, placement, lighting, width, height) = subject;
        var flat = surfaces.Flat;
        view = view with { Lighting = lighting };
        device.SetRenderTarget(target.Fit(width, height));
        device.Clear(new Microsoft.Xna.Framework.Color(lighting.Haze.ToBytes()));
        surfaces.Begin(view);
        surfaces.Solid.DrawLand(land, placement);
        foreach (var (at, radius) in land.Shadows)
        {
            flat.AddShadow(lighting, Vector3.Transform(at, placement), radius, ShadowStrength);
        }

        lamps.Clear();
        foreach (var lamp in land.Lamps)
        {
            lamps.Add(lamp.Placed(placement));
        }

        flat.AddPools(lighting, lamps, placement.Translation.Y);
        flat.AddGlows(view, lamps);
        flat.Flush();
    }

    /// <summary>Whether it holds all the ground that is seen from there.</summary>
    public bool Covers(in Viewpoint view)
    {
        if (!Matrix4x4.Invert(WarpTo(view), out var back))
        {
            return false;
        }

        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)])
        {
            var seen = Vector4.Transform(new Vector2(x, y), back);
            if (!(MathF.Abs(seen.X) <= seen.W && MathF.Abs(seen.Y) <= seen.W))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Lays it over the current target, as it is seen from there.</summary>
    public void Show(in Viewpoint view, float alpha)
    {
        if (target.Target is { } image)
        {
            surfaces.Flat.Cover(image, view.ViewProjection == ViewProjection ? Matrix4x4.Identity : WarpTo(view), alpha);
        }
    }

    public void Dispose() => target.Dispose();

    /// <summary>From its own clip space over the ground into that of the view.</summary>
    private Matrix4x4 WarpTo(in Viewpoint view) =>
        Matrix4x4.Invert(GroundToClip(ViewProjection), out var toGround) ? toGround * GroundToClip(view.ViewProjection) : default;

    /// <summary>Takes a point of the board's plane as x and y, and leaves z alone, so that it has an inverse.</summary>
    private Matrix4x4 GroundToClip(in Matrix4x4 viewProjection)
    {
        var seen = (Subject?.Placement ?? Matrix4x4.Identity) * viewProjection;
        return Matrix4x4.Create(seen.X with { Z = 0 }, seen.Z with { Z = 0 }, Vector4.UnitZ, seen.W with { Z = 0 });
    }
}

/// <summary>All that decides what an image of the land shows, apart from the viewpoint.</summary>
internal readonly record struct TerrainSubject(Land Land, Matrix4x4 Placement, Lighting Lighting, int Width, int Height);
