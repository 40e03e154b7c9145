using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>A target with depth, whose edges several samples a pixel can smooth. It follows the size that is asked of it.</summary>
internal sealed class MultisampleTarget(GraphicsDevice device) : IDisposable
{
    private const int Samples = 4;

    private bool wasSingleSampled;

    /// <summary>Null before it was first given a size.</summary>
    public RenderTarget2D? Target { get; private set; }

    public RenderTarget2D Fit(int width, int height, bool isSingleSampled)
    {
        if (Target is null || Target.Width != width || Target.Height != height || wasSingleSampled != isSingleSampled)
        {
            Target?.Dispose();
            wasSingleSampled = isSingleSampled;
            Target = new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24, isSingleSampled ? 0 : Samples, RenderTargetUsage.PreserveContents);
        }

        return Target;
    }

    public void Dispose() => Target?.Dispose();
}
