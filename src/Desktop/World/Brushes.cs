/*
 * Passes one viewpoint to both brushes before they draw, and owns the textures it is given, which
 * it disposes last, after the brushes.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>What the world is drawn with.</summary>
internal sealed class Brushes(GraphicsDevice device, WorldTextures textures) : IDisposable
{
    public SolidBrush Solid { get; } = new(device);

    public FlatBrush Flat { get; } = new(device, textures);

    public void Begin(in Viewpoint view)
    {
        Solid.Begin(view);
        Flat.Begin(view);
    }

    public void Dispose()
    {
        Solid.Dispose();
        Flat.Dispose();
        textures.Dispose();
    }
}
