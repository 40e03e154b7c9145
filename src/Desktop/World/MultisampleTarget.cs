using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>A target with depth, whose edges several samples a pixel can smooth. It follows the size that is asked of it.</summary>
internal sealed class MultisampleTarget(GraphicsDevice device) : IDisposable
{
    private const int Samples = 4;

    /// <summary>To make it anew may take as long as a frame.</summary>
    private const int FramesToKeep = 300;

    private bool wasSingleSampled;
    private int unusedFrames;

    /// <summary>Null while nobody needs it.</summary>
    public RenderTarget2D? Target { get; private set; }

    public RenderTarget2D Fit(int width, int height, bool isSingleSampled)
    {
        unusedFrames = 0;
        if (Target is null || Target.Width != width || Target.Height != height || wasSingleSampled != isSingleSampled)
        {
            Target?.Dispose();
            wasSingleSampled = isSingleSampled;
            Target = isSingleSampled
                ? new ScreenTarget(device, width, height, DepthFormat.Depth24)
                : new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24, Samples, RenderTargetUsage.PreserveContents);
        }

        return Target;
    }

    /// <summary>Gives it back when it has not been used for some seconds: with its depth it takes as much as two frames.</summary>
    public void EndFrame()
    {
        if (++unusedFrames == FramesToKeep)
        {
            Dispose();
        }
    }

    public void Dispose()
    {
        Target?.Dispose();
        Target = null;
    }
}
