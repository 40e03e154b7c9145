using System.Numerics;
using Fennow.Desktop.Interface;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Desktop.World;

/// <summary>The texture in which a camera's view is shown. Its tag tells the interface which parts of it are new.</summary>
internal sealed class CameraImage(GraphicsDevice device) : IDisposable
{
    private readonly FrameRegions changed = new();
    private DisplayList list = new();
    private DisplayList last = new();
    private RenderTarget2D? texture;

    public (DisplayList List, RenderTarget2D Texture) Begin(int width, int height)
    {
        if (texture is null || texture.Width != width || texture.Height != height)
        {
            texture?.Dispose();
            texture = new ScreenTarget(device, width, height) { Tag = changed };
        }

        (list, last) = (last, list);
        list.Clear(new Vector2(width, height));
        return (list, texture);
    }

    /// <summary>The parts in which the list differs from that of the last frame.</summary>
    public ReadOnlySpan<Rectangle> FindChanges()
    {
        changed.Reset(texture!.Width, texture.Height);
        list.FindChanges(last, changed);
        return changed.All;
    }

    public void Dispose() => texture?.Dispose();
}
