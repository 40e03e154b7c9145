using Fennow.Desktop.Windowing;
using Fennow.Engine;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.World;

/// <summary>
/// Says how finely the world is drawn. A graphics card takes several samples of each pixel, for smooth edges. A processor that
/// does its work takes only one in a large frame, whose neighbours are then mixed; and in a very large one it draws fewer
/// pixels than the frame has. The interface stays sharp.
/// </summary>
internal sealed class WorldResolution
{
    /// <summary>With several samples. Somewhat more than a wide screen has room for upright.</summary>
    private const float MostSampledPixels = 1_000_000;

    /// <summary>With one sample: those of a screen of 1920 x 1080.</summary>
    private const float MostPixels = 2_080_000;

    /// <summary>How the drivers call themselves that draw without a card.</summary>
    private static readonly string[] softwareDrivers = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "GDI Generic", "Software Renderer"];

    private readonly bool isSoftware = Sdl.DescribeGraphics().Name is var name && softwareDrivers.Any(driver => name.Contains(driver, StringComparison.OrdinalIgnoreCase));

    public bool IsSingleSampled(Screen screen) => isSoftware && PixelsOf(screen) > MostSampledPixels;

    /// <summary>Pixels of the world for one of the frame, on each axis.</summary>
    public float ScaleOf(Screen screen) => isSoftware ? MathF.Min(1, MathF.Sqrt(MostPixels / PixelsOf(screen))) : 1;

    public Point Of(Screen screen)
    {
        var scale = ScaleOf(screen);
        return new Point((int)MathF.Ceiling(screen.Width * scale), (int)MathF.Ceiling(screen.Height * scale));
    }

    private static float PixelsOf(Screen screen) => screen.Width * (float)screen.Height;
}
