/*
 * Gives a lit and an unlit renderer the same viewpoint, and owns both along with the textures
 * passed in.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>What the world is drawn with.</summary>
internal sealed class SurfaceRenderers(GraphicsDevice device, WorldTextures textures) : IDisposable
{
    public LitRenderer Solid { get; } = new(device);

    public UnlitRenderer Flat { get; } = new(device, textures);

    /// <summary>See <see cref="WorldResolution"/>.</summary>
    public bool AreSingleSampled { get; set; }

    public void Begin(in Viewpoint view)
    {
        Solid.Begin(view);
        // This does not flush: corners still queued would be drawn from the new viewpoint, so
        // flush them first.
        Flat.Begin(view);
    }

    public void Dispose()
    {
        Solid.Dispose();
        Flat.Dispose();
        textures.Dispose();
    }
}
