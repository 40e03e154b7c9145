using Fennow.Engine.UI.Sprites;
using SkiaSharp;

namespace Fennow.ContentBuilder.Drawing;

/// <summary>The pixels of one atlas. Several painters may work on it at once, each in its own rectangle.</summary>
public sealed class AtlasBitmap(int width, int height) : IDisposable
{
    private readonly SKBitmap bitmap = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>Gives a canvas for the rectangle; its origin lies the given margin inside.</summary>
    public void Paint(int x, int y, int width, int height, float scale, float margin, Action<Canvas> paint)
    {
        var info = bitmap.Info.WithSize(width, height);
        using var surface = SKSurface.Create(info, bitmap.GetAddress(x, y), bitmap.RowBytes);
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(margin, margin);
        paint(new Canvas(surface.Canvas));
    }

    /// <summary>With all its smaller copies.</summary>
    public byte[] ToAtlasFile()
    {
        using var stream = new MemoryStream();
        AtlasPixels.Of(width, height, bitmap.Bytes).Write(stream);
        return stream.ToArray();
    }

    public void Dispose() => bitmap.Dispose();
}
