using SkiaSharp;

namespace Fennow.ContentBuilder.Drawing;

/// <summary>An image that is painted once and then drawn onto other canvases, as often and as large as needed.</summary>
public sealed class Layer
{
    public Layer(int width, int height, Action<Canvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        paint(new Canvas(surface.Canvas));
        Image = surface.Snapshot();
    }

    internal SKImage Image { get; }
}
