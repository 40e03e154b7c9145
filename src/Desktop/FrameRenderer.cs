using Fennow.Desktop.Interface;
using Fennow.Desktop.World;
using Fennow.Engine;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop;

/// <summary>
/// Makes the frame of a frame out of what the objects say: the world, then the canvases, and between them the meshes
/// and particles that have an order of their own.
/// </summary>
public sealed class FrameRenderer : IDisposable
{
    /// <summary>The theme's ink: there is no black.</summary>
    public static readonly Color Backdrop = new(0x14, 0x0C, 0x24);

    private readonly GraphicsDevice device;
    private readonly Platform platform;
    private readonly InterfaceRenderer canvases;
    private WorldRenderer? world;
    private (int Drawing, int Textures, int Screen, Engine.Color? Backdrop)? restingLook;

    /// <param name="atlases">One that is reading ahead; otherwise each atlas is read when it is first shown.</param>
    public FrameRenderer(GraphicsDevice device, Platform platform, AtlasReader? atlases = null)
    {
        this.device = device;
        this.platform = platform;
        Textures = new TextureCache(device, atlases ?? new AtlasReader(platform));
        canvases = new InterfaceRenderer(device, platform, Textures, (in item) => World.DrawOrdered(item));
        Frame = CreateFrame();
    }

    public TextureCache Textures { get; }

    /// <summary>The last one composed, as large as the platform's screen.</summary>
    public RenderTarget2D Frame { get; private set; }

    /// <summary>Made when there first is something of a world to draw: the first frame does not wait for its shaders.</summary>
    private WorldRenderer World => world ??= new WorldRenderer(device, platform, Textures);

    /// <returns>False when the last frame still holds, and nothing was drawn.</returns>
    public bool Compose()
    {
        if (Frame.Width != platform.Screen.Width || Frame.Height != platform.Screen.Height)
        {
            Frame.Dispose();
            Frame = CreateFrame();
        }

        Textures.Serve(Frame.Width);
        var look = (platform.Interface.Drawing.Version, Textures.Version, platform.Screen.Version, platform.World.Backdrop);
        if (look == restingLook && platform.World.IsEmpty)
        {
            return false;
        }

        // Nothing in a world tells when it moves, so only a frame without one can rest.
        restingLook = platform.World.IsEmpty ? look : null;
        var shown = platform.World.Cameras.Count > 0 ? World : world;
        shown?.Prepare();
        device.SetRenderTarget(Frame);
        if (shown is null)
        {
            device.Clear(Backdrop);
        }
        else
        {
            shown.Draw();
        }

        canvases.Draw();
        device.SetRenderTarget(null);
        return true;
    }

    public void Save(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        Frame.SaveAsPng(stream, Frame.Width, Frame.Height);
    }

    public void Dispose()
    {
        canvases.Dispose();
        world?.Dispose();
        Textures.Dispose();
        Frame.Dispose();
    }

    private RenderTarget2D CreateFrame() =>
        new(device, platform.Screen.Width, platform.Screen.Height, false, SurfaceFormat.Color, DepthFormat.Depth24, 0, RenderTargetUsage.PreserveContents);
}
