using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop.World;

/// <summary>Draws the world of a frame: what each camera sees, and what stands inside a screen.</summary>
internal sealed class WorldRenderer : IDisposable
{
    private const float ReferenceWidth = 1080;

    private readonly GraphicsDevice device;
    private readonly Platform platform;
    private readonly TextureCache textureCache;
    private readonly SurfaceRenderers surfaces;
    private readonly ViewRenderer views;
    private readonly MultisampleTarget screen;
    private readonly Dictionary<string, MultisampleTarget> textures = [];

    public WorldRenderer(GraphicsDevice device, Platform platform, TextureCache textureCache)
    {
        (this.device, this.platform, this.textureCache) = (device, platform, textureCache);
        surfaces = new SurfaceRenderers(device, new WorldTextures(device, platform, textureCache));
        views = new ViewRenderer(device, platform.World, platform.Clock, surfaces);
        screen = new MultisampleTarget(device);
    }

    /// <summary>Draws all that has a target of its own. It comes first, because it leaves the device with another target.</summary>
    public void Prepare()
    {
        var cameras = platform.World.Cameras;
        HideUnusedTextures(cameras);
        for (var i = 0; i < cameras.Count; i++)
        {
            if (!cameras[i].IsOnScreen)
            {
                DrawTexture(cameras[i]);
            }
        }

        var isFirst = true;
        for (var i = 0; i < cameras.Count; i++)
        {
            if (cameras[i] is { IsOnScreen: true, IsBlind: false })
            {
                views.Draw(cameras[i], screen.Fit(platform.Screen.Width, platform.Screen.Height), isFirst ? FrameRenderer.BackdropOf(platform.World) : null);
                isFirst = false;
            }
        }

        views.EndFrame();
    }

    /// <summary>Fills the current target with what the cameras of the screen saw.</summary>
    public void Draw()
    {
        if (platform.World.MainCamera is not { Shift: var shift } || screen.Target is not { } seen)
        {
            return;
        }

        surfaces.Flat.Cover(seen);
        if (shift != Vector2.Zero)
        {
            // By whole pixels, so that it stays sharp. The strip that it leaves bare shows the unshifted frame.
            var size = platform.Screen.Size;
            surfaces.Flat.Cover(seen, Matrix4x4.CreateTranslation(new Vector3(2 * Vector2.Round(shift * size) / size, 0)), alpha: 1);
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

        screen.Dispose();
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
        if (!textures.TryGetValue(camera.Texture, out var texture))
        {
            textures[camera.Texture] = texture = new MultisampleTarget(device);
        }

        var size = camera.TextureSize * (platform.Screen.Width / ReferenceWidth);
        var target = texture.Fit((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        views.Draw(camera, target, XnaColor.Transparent);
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
