using System.Numerics;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>
/// Keeps images of the land that one camera sees, because drawing it costs several frames' time without a graphics card.
/// A moving camera gets a warped image, and a changing light a fade between the images of its two ends. While a new image
/// is being drawn, part by part, an older one stands in.
/// </summary>
internal sealed class TerrainCache(GraphicsDevice device, SurfaceRenderers surfaces) : IDisposable
{
    /// <summary>A drag pauses for a frame or two between the mouse's reports; that is no rest yet.</summary>
    private const int FramesToRest = 4;

    private readonly TerrainDrawing drawing = new(device, surfaces);

    /// <summary>The light that goes, the light that comes, a close-up and a wide one.</summary>
    private readonly TerrainImage[] images = [new(device, surfaces.Flat), new(device, surfaces.Flat), new(device, surfaces.Flat), new(device, surfaces.Flat)];

    private Matrix4x4? lastViewProjection;
    private int framesUntilRest;
    private int frame;

    /// <summary>Whether a camera has asked for it in this frame.</summary>
    public bool IsUsed { get; set; }

    /// <summary>Makes the images that a target of this size needs. It leaves the device with another target.</summary>
    public TerrainView Prepare(Land land, in Matrix4x4 placement, in Viewpoint view, in LightFade light, int width, int height)
    {
        IsUsed = true;
        frame++;
        var hasMoved = lastViewProjection is { } last && last != view.ViewProjection;
        (framesUntilRest, lastViewProjection) = (hasMoved ? FramesToRest : Math.Max(0, framesUntilRest - 1), view.ViewProjection);
        var isAtRest = framesUntilRest == 0;

        var coming = new TerrainShot(land, placement, width, height, view with { Lighting = light.To });
        var leaving = coming with { View = view with { Lighting = light.From } };
        var isFading = TerrainView.IsFading(light);
        DrawAhead(coming, isAtRest);
        drawing.EndFrame();
        var under = isFading ? Find(leaving) ?? DrawAtOnce(leaving, isAtRest) : null;
        var over = Find(coming) ?? (isFading ? null : DrawAtOnce(coming, isAtRest));
        return new TerrainView(coming, light, under, under?.Shot, over, over?.Shot);
    }

    public void Dispose()
    {
        drawing.Dispose();
        Array.ForEach(images, static image => image.Dispose());
    }

    /// <summary>Does a part of what is still missing: first what the resting camera sees, then what it may see when it moves.</summary>
    private void DrawAhead(in TerrainShot shot, bool isAtRest)
    {
        var (isSharp, isWide) = (!isAtRest, false);
        foreach (var image in images)
        {
            isSharp |= image.Shot == shot;
            isWide |= image.Shot is { IsWide: true } wide && wide.Covers(shot);
        }

        if (isSharp && isWide)
        {
            return;
        }

        // A wide one that was begun from another viewpoint still serves.
        if (isSharp ? drawing.Shot is not { IsWide: true } begun || !begun.Covers(shot) : drawing.Shot != shot)
        {
            drawing.Begin(isSharp ? shot.Widened() : shot);
        }

        Continue();
    }

    private TerrainImage DrawAtOnce(in TerrainShot shot, bool isAtRest)
    {
        var wanted = isAtRest ? shot : shot.Widened();
        if (drawing.Shot != wanted)
        {
            drawing.Begin(wanted);
        }

        while (true)
        {
            if (Continue() is { } image)
            {
                return image;
            }
        }
    }

    private TerrainImage? Continue()
    {
        if (drawing.Shot is not { } shot || drawing.Continue() is not { } drawn)
        {
            return null;
        }

        var image = images.MinBy(static image => image.LastUse)!;
        image.Take(shot, drawn);
        image.LastUse = frame;
        return image;
    }

    /// <summary>The sharpest one that will do.</summary>
    private TerrainImage? Find(in TerrainShot shot)
    {
        TerrainImage? best = null;
        foreach (var image in images)
        {
            if (image.Shot == shot)
            {
                best = image;
                break;
            }

            if (best?.Shot is not { IsWide: false } && image.Shot is { } other && other.Covers(shot))
            {
                best = image;
            }
        }

        best?.LastUse = frame;
        return best;
    }
}
