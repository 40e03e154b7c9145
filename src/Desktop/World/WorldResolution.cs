using Fennow.Desktop.Windowing;
using Fennow.Engine;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.World;

/// <summary>
/// Says in how many pixels the world is drawn. A graphics card draws all of them; a processor that does its work draws the
/// world of a large frame more coarsely, while the interface stays sharp.
/// </summary>
internal sealed class WorldResolution
{
    /// <summary>Somewhat more than a wide screen has room for upright.</summary>
    private const float MostPixels = 800_000;

    /// <summary>How the drivers call themselves that draw without a card.</summary>
    private static readonly string[] softwareDrivers = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "GDI Generic", "Software Renderer"];

    private readonly bool isSoftware = Sdl.DescribeGraphics().Name is var name && softwareDrivers.Any(driver => name.Contains(driver, StringComparison.OrdinalIgnoreCase));

    /// <summary>Pixels of the world for one of the frame, on each axis.</summary>
    public float ScaleOf(Screen screen) => isSoftware ? MathF.Min(1, MathF.Sqrt(MostPixels / (screen.Width * (float)screen.Height))) : 1;

    public Point Of(Screen screen)
    {
        var scale = ScaleOf(screen);
        return new Point((int)MathF.Ceiling(screen.Width * scale), (int)MathF.Ceiling(screen.Height * scale));
    }
}
