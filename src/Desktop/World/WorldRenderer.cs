using System.Numerics;
using Fennow.Desktop.Interface;
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop.World;

/// <summary>Draws the world of a frame: what each camera sees, and what stands inside a screen.</summary>
internal sealed class WorldRenderer : IDisposable
{
    private readonly GraphicsDevice device;
    private readonly Platform platform;
    private readonly TextureCache textureCache;
    private readonly SurfaceRenderers surfaces;
    private readonly ViewRenderer views;
    private readonly PartsTarget parts;
    private readonly StillImage ground;

    /// <summary>One of their own, since they are small.</summary>
    private readonly PartsTarget textureParts;
    private readonly Dictionary<string, CameraImage> textures = [];
    private readonly WorldResolution resolution = new();

    /// <summary>Where the world differs from the last frame, in its own pixels.</summary>
    private readonly FrameRegions ownChanges = new();
    private DisplayList seen = new();
    private DisplayList lastSeen = new();
    private Vector2 shift;

    public WorldRenderer(GraphicsDevice device, Platform platform, TextureCache textureCache)
    {
        (this.device, this.platform, this.textureCache) = (device, platform, textureCache);
        surfaces = new SurfaceRenderers(device, new WorldTextures(device, platform, textureCache, resolution));
        views = new ViewRenderer(device, platform.World, platform.Clock, surfaces);
        parts = new PartsTarget(device, surfaces);
        ground = new StillImage(device, (image, outdated) => parts.Draw(seen, image, outdated, isGroundOnly: true));
        textureParts = new PartsTarget(device, surfaces);
    }

    /// <summary>Looks at the world, and draws all that has a target of its own. It comes first, because it leaves the device with another target.</summary>
    public void Prepare()
    {
        var cameras = platform.World.Cameras;
        surfaces.AreSingleSampled = resolution.IsSingleSampled(platform.Screen);
        HideUnusedTextures(cameras);
        for (var i = 0; i < cameras.Count; i++)
        {
            if (!cameras[i].IsOnScreen)
            {
                DrawTexture(cameras[i]);
            }
        }

        (seen, lastSeen) = (lastSeen, seen);
        var size = resolution.Of(platform.Screen);
        seen.Clear(new Vector2(size.X, size.Y));
        var isFirst = true;
        for (var i = 0; i < cameras.Count; i++)
        {
            if (cameras[i] is { IsOnScreen: true, IsBlind: false })
            {
                views.Record(cameras[i], seen, size.X, size.Y, isFirst ? FrameRenderer.BackdropOf(platform.World) : null);
                isFirst = false;
            }
        }

        if (isFirst)
        {
            ground.Drop();
        }

        views.EndFrame();
        parts.EndFrame();
        textureParts.EndFrame();
    }

    /// <summary>Tells where the cameras of the screen see something else than in the last frame.</summary>
    public void FindChanges(FrameRegions changed)
    {
        var now = platform.World.MainCamera?.Shift ?? Vector2.Zero;
        if (now != Vector2.Zero || shift != Vector2.Zero)
        {
            changed.AddAll();
        }

        shift = now;
        ownChanges.Reset((int)seen.Size.X, (int)seen.Size.Y);
        seen.FindChanges(lastSeen, ownChanges);
        var scale = platform.Screen.Size / seen.Size;
        foreach (var region in ownChanges.All)
        {
            // Where the world is drawn more coarsely, the pixel beside a region shows something of it too.
            var edge = scale == Vector2.One ? Vector2.Zero : Vector2.One;
            var place = new Rect(region.X, seen.Size.Y - region.Bottom, region.Width, region.Height);
            changed.Add(new Rect((place.Min - edge) * scale, (place.Size + (2 * edge)) * scale));
        }
    }

    /// <summary>Draws parts of what the cameras of the screen see, and leaves the frame as the device's target.</summary>
    public void Draw(RenderTarget2D frame, ReadOnlySpan<Rectangle> regions)
    {
        ownChanges.Reset((int)seen.Size.X, (int)seen.Size.Y);
        seen.FindGroundChanges(lastSeen, ownChanges);
        seen.Ground = ground.Update(ownChanges);
        parts.Draw(seen, frame, regions);
        if (shift != Vector2.Zero)
        {
            // By whole pixels, so that it stays sharp. The strip that it leaves bare shows the unshifted frame.
            var size = platform.Screen.Size;
            var smoothed = surfaces.AreSingleSampled ? new Vector2(-0.5f) : Vector2.Zero;
            surfaces.Flat.Copy(parts.Drawn!, new Rect(smoothed, seen.Size), frame.Bounds, Matrix4x4.CreateTranslation(new Vector3(2 * Vector2.Round(shift * size) / size, 0)));
        }
    }

    /// <summary>Draws something that stands between two canvases onto the current target.</summary>
    public void DrawOrdered(in DrawItem item)
    {
        var clip = item.Clip.Intersect(new Rect(0, 0, platform.Screen.Width, platform.Screen.Height));
        if (item.Source is Renderer renderer && item.Alpha > 0 && clip.Size is { X: > 0, Y: > 0 })
        {
            device.ScissorRectangle = new Microsoft.Xna.Framework.Rectangle((int)clip.Min.X, platform.Screen.Height - (int)clip.Max.Y, (int)clip.Size.X, (int)clip.Size.Y);
            views.DrawAlone(renderer, Viewpoint.OfScreen(platform.Screen.Size), item.Alpha);
            device.ScissorRectangle = device.Viewport.Bounds;
        }
    }

    public void Dispose()
    {
        HideUnusedTextures([]);
        foreach (var texture in textures.Values)
        {
            texture.Dispose();
        }

        parts.Dispose();
        ground.Drop();
        textureParts.Dispose();
        views.Dispose();
        surfaces.Dispose();
    }

    private static bool IsDrawn(string texture, IReadOnlyList<Camera> cameras)
    {
        for (var i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].Texture == texture)
            {
                return true;
            }
        }

        return false;
    }

    private void DrawTexture(Camera camera)
    {
        if (!textures.TryGetValue(camera.Texture, out var image))
        {
            textures[camera.Texture] = image = new CameraImage(device);
        }

        var size = camera.TextureSize * platform.Screen.Unit * resolution.ScaleOf(platform.Screen);
        var (list, target) = image.Begin((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        views.Record(camera, list, target.Width, target.Height, XnaColor.Transparent);
        if (image.FindChanges() is { IsEmpty: false } changed)
        {
            textureParts.Draw(list, target, changed);
        }

        textureCache.Set(camera.Texture, target);
    }

    /// <summary>Their targets stay for the next time: to make one anew takes longer than a frame.</summary>
    private void HideUnusedTextures(IReadOnlyList<Camera> cameras)
    {
        foreach (var (id, _) in textures)
        {
            if (!IsDrawn(id, cameras))
            {
                textureCache.Set(id, null);
            }
        }
    }
}
