using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>A target with depth whose edges are smoothed by several samples a pixel. It follows the size that is asked of it.</summary>
internal sealed class MultisampleTarget(GraphicsDevice device) : IDisposable
{
    private const int Samples = 4;

    /// <summary>Null before it was first given a size.</summary>
    public RenderTarget2D? Target { get; private set; }

    public RenderTarget2D Fit(int width, int height)
    {
        if (Target is null || Target.Width != width || Target.Height != height)
        {
            Target?.Dispose();
            Target = new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24, Samples, RenderTargetUsage.PreserveContents);
        }

        return Target;
    }

    public void Dispose() => Target?.Dispose();
}
