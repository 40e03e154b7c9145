using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop.World;

/// <summary>Draws an image of all that stands still a part each frame: without a graphics card the whole takes several frames' time.</summary>
internal sealed class TerrainDrawing(GraphicsDevice device, SurfaceRenderers surfaces) : IDisposable
{
    private const int ChunksAtOnce = 2;
    private const float ShadowStrength = 0.8f;
    private const float LanternByDay = 0.35f;

    private readonly MultisampleTarget target = new(device);
    private readonly List<ColoredMesh> chunks = [];
    private readonly List<Lamp> lamps = [];
    private int next;

    /// <summary>What it is at work on; null when it is done.</summary>
    public TerrainShot? Shot { get; private set; }

    public void Begin(in TerrainShot shot)
    {
        Shot = shot;
        next = 0;
        chunks.Clear();
        foreach (var chunk in shot.Land.Chunks)
        {
            if (shot.View.Sees(chunk.Min, chunk.Max, shot.Placement))
            {
                chunks.Add(chunk);
            }
        }
    }

    /// <summary>Leaves the device with its own target, and the renderers with its viewpoint.</summary>
    /// <returns>The image once it is complete.</returns>
    public RenderTarget2D? Continue()
    {
        if (Shot is not { } shot)
        {
            return null;
        }

        var image = target.Fit(shot.Width, shot.Height, surfaces.AreSingleSampled);
        device.SetRenderTarget(image);
        surfaces.Begin(shot.View);
        if (next == 0)
        {
            device.Clear(new XnaColor(shot.View.Lighting.Haze.ToBytes()));
        }

        var end = Math.Min(next + ChunksAtOnce, chunks.Count);
        surfaces.Solid.DrawLand(shot.Land, shot.Placement, CollectionsMarshal.AsSpan(chunks)[next..end]);
        next = end;
        if (next < chunks.Count)
        {
            return null;
        }

        Finish(shot);
        Shot = null;
        return image;
    }

    public void EndFrame()
    {
        target.EndFrame();
        if (target.Target is null)
        {
            // What had been drawn of an image that was left half done went with it.
            Shot = null;
        }
    }

    public void Dispose() => target.Dispose();

    private void Finish(in TerrainShot shot)
    {
        var (land, placement, view, flat) = (shot.Land, shot.Placement, shot.View, surfaces.Flat);
        surfaces.Solid.DrawBlockerLines(land.Blockers, placement);
        foreach (var (at, radius) in land.Shadows)
        {
            flat.AddShadow(view.Lighting, Vector3.Transform(at, placement), radius, ShadowStrength);
        }

        lamps.Clear();
        foreach (var lamp in land.Lamps)
        {
            // A lantern is not lit by day.
            lamps.Add(lamp.Placed(placement) with { Power = lamp.Pool > 0 && view.Lighting.Lamps == 0 ? lamp.Power * LanternByDay : lamp.Power });
        }

        flat.AddPools(view.Lighting, lamps, placement.Translation.Y);
        flat.AddGlows(view, lamps);
        flat.Flush();
    }
}
