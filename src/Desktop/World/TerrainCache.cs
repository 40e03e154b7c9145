using System.Numerics;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>The picture of all that stands still in a camera's view. It is drawn anew only when the camera or the light has changed.</summary>
internal sealed class TerrainCache(GraphicsDevice device, SurfaceRenderers brushes) : IDisposable
{
    private const float ShadowStrength = 0.8f;

    private readonly MultisampleTarget picture = new(device);
    private readonly List<Lamp> lamps = [];
    private (Land? Land, Matrix4x4 Placement, Viewpoint View, Texture2D? Picture) drawn;

    /// <summary>Whether a camera has asked for it in this frame.</summary>
    public bool IsUsed { get; set; }

    /// <summary>May leave the device with another target.</summary>
    public Texture2D Refresh(Land land, in Matrix4x4 placement, in Viewpoint view, int width, int height)
    {
        IsUsed = true;
        var target = picture.Fit(width, height);
        if (!ReferenceEquals(drawn.Land, land) || drawn.Placement != placement || drawn.View != view || drawn.Picture != target)
        {
            drawn = (land, placement, view, target);
            device.SetRenderTarget(target);
            Draw(land, placement, view);
        }

        return target;
    }

    public void Dispose() => picture.Dispose();

    private void Draw(Land land, in Matrix4x4 placement, in Viewpoint view)
    {
        var (lighting, flat) = (view.Lighting, brushes.Flat);
        device.Clear(new Microsoft.Xna.Framework.Color(lighting.Haze.ToBytes()));
        brushes.Solid.DrawLand(land, placement);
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
}
