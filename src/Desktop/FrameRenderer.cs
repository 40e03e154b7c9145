using Fennow.Desktop.Interface;
using Fennow.Desktop.World;
using Fennow.Engine;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Desktop;

/// <summary>
/// Makes a frame out of what the objects say: the world, then the canvases, and between them the meshes
/// and particles that have an order of their own.
/// </summary>
public sealed class FrameRenderer : IDisposable
{
    /// <summary>The theme's ink: there is no black.</summary>
    public static readonly Color Backdrop = new(0x14, 0x0C, 0x24);

    private readonly GraphicsDevice device;
    private readonly Platform platform;
    private readonly InterfaceRenderer canvases;
    private readonly FrameRegions changed = new();
    private readonly FrameRegions sceneryChanges = new();
    private readonly SpriteBatch filling;
    private readonly Texture2D white;

    /// <summary>Of a menu that shows a hero.</summary>
    private readonly StillImage scenery;
    private WorldRenderer? world;
    private (Texture2D Frame, int Textures, int Screen, Engine.Color? Backdrop, bool IsWorldShown) lastLook;

    /// <param name="atlases">One that is reading ahead; otherwise each atlas is read when it is first shown.</param>
    public FrameRenderer(GraphicsDevice device, Platform platform, AtlasReader? atlases = null)
    {
        this.device = device;
        this.platform = platform;
        Textures = new TextureCache(device, atlases ?? new AtlasReader(platform));
        canvases = new InterfaceRenderer(device, platform, Textures, (in item) => World.DrawOrdered(item));
        filling = new SpriteBatch(device);
        white = new Texture2D(device, 1, 1);
        white.SetData([Color.White]);
        scenery = new StillImage(device, RenewScenery);
        Frame = CreateFrame();
    }

    public TextureCache Textures { get; }

    /// <summary>The last one composed, as large as the platform's screen.</summary>
    public RenderTarget2D Frame { get; private set; }

    /// <summary>Made when there first is something of a world to draw: the first frame does not wait for its shaders.</summary>
    private WorldRenderer World => world ??= new WorldRenderer(device, platform, Textures);

    /// <summary>What lies behind all that is drawn.</summary>
    internal static Color BackdropOf(WorldState world) => world.Backdrop is { } color ? new Color(color.R, color.G, color.B) : Backdrop;

    /// <summary>Draws anew what has changed since the last frame.</summary>
    /// <returns>False when the last frame still holds, and nothing was drawn.</returns>
    public bool Compose()
    {
        Textures.Serve(platform.Screen.Width);
        var shown = platform.World.Cameras.Count > 0 ? World : world;
        shown?.Prepare();
        FindChanges();
        if (changed.All.IsEmpty)
        {
            device.SetRenderTarget(null);
            return false;
        }

        if (lastLook.IsWorldShown || canvases.SceneryBatches is null)
        {
            scenery.Drop();
        }

        var drawnBatches = 0;
        if (lastLook.IsWorldShown)
        {
            World.Draw(Frame, changed.All);
        }
        else
        {
            drawnBatches = DrawBackground();
        }

        foreach (var region in changed.All)
        {
            canvases.Draw(region, drawnBatches..);
        }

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
        filling.Dispose();
        white.Dispose();
        scenery.Drop();
        Frame.Dispose();
    }

    private void FindChanges()
    {
        changed.Reset(platform.Screen.Width, platform.Screen.Height);
        sceneryChanges.Reset(platform.Screen.Width, platform.Screen.Height);
        canvases.Prepare(changed, sceneryChanges);
        if (Frame.Bounds != changed.Frame || (canvases.HasOrdered && Frame.DepthStencilFormat == DepthFormat.None))
        {
            Frame.Dispose();
            Frame = CreateFrame();
        }

        var isWorldShown = platform.World.MainCamera is not null;
        var look = (Frame, Textures.Version, platform.Screen.Version, platform.World.Backdrop, isWorldShown);
        if (isWorldShown)
        {
            World.FindChanges(changed);
        }

        if (look != lastLook)
        {
            changed.AddAll();
            sceneryChanges.AddAll();
        }

        lastLook = look;
    }

    /// <summary>Draws what lies behind a menu: at rest its scenery, else only the backdrop.</summary>
    /// <returns>How many batches of the interface are drawn with it.</returns>
    private int DrawBackground()
    {
        var (image, batches) = canvases.SceneryBatches is { } lowest && scenery.Update(sceneryChanges) is { } kept ? (kept, lowest) : (null, 0);
        device.SetRenderTarget(Frame);
        Fill(changed.All, image);
        return batches;
    }

    private void RenewScenery(RenderTarget2D image, ReadOnlySpan<Rectangle> parts)
    {
        device.SetRenderTarget(image);
        Fill(parts, null);
        foreach (var part in parts)
        {
            canvases.Draw(part, ..canvases.SceneryBatches!.Value);
        }
    }

    /// <param name="image">As large as the frame; null for the colour that lies behind all.</param>
    private void Fill(ReadOnlySpan<Rectangle> parts, Texture2D? image)
    {
        filling.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        foreach (var part in parts)
        {
            filling.Draw(image ?? white, part, image is null ? null : part, image is null ? BackdropOf(platform.World) : Color.White);
        }

        filling.End();
    }

    /// <summary>Only meshes between the canvases need depth there, which is as large as the frame itself.</summary>
    private ScreenTarget CreateFrame() =>
        new(device, platform.Screen.Width, platform.Screen.Height, canvases.HasOrdered ? DepthFormat.Depth24 : DepthFormat.None);
}
