using System.Runtime.InteropServices;
using SkiaSharp;

namespace Fennow.ContentBuilder.Drawing;

/// <summary>
/// What painters draw on. Measures are reference pixels with the origin at the corner of the widget's box; what lies
/// outside the box is the margin.
/// </summary>
public sealed class Canvas(SKCanvas target)
{
    /// <summary>Pixels for one of its units.</summary>
    public float Density => target.TotalMatrix.ScaleX;

    public void Fill(Shape shape, Fill fill, float opacity = 1)
    {
        using var paint = fill.Paint(opacity);
        target.DrawPath(shape.Path, paint);
    }

    public void Line(Shape shape, Fill fill, float width, float opacity = 1, float[]? dashes = null)
    {
        using var paint = fill.Paint(opacity);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeJoin = SKStrokeJoin.Round;
        if (dashes != null)
        {
            paint.PathEffect = SKPathEffect.CreateDash(dashes, 0);
        }

        target.DrawPath(shape.Path, paint);
    }

    /// <summary>The shape and a border of half the given width around it, as one piece.</summary>
    public void Silhouette(Shape shape, HexColor tone, float border)
    {
        using var paint = ((Fill)tone).Paint(1);
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = border;
        paint.StrokeJoin = SKStrokeJoin.Round;
        target.DrawPath(shape.Path, paint);
    }

    /// <summary>The soft shadow that a shape throws; the shape itself is painted over it afterwards.</summary>
    public void Shadow(Shape shape, HexColor tone, float drop, float blur)
    {
        using var paint = ((Fill)tone).Paint(1);
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        Moved(0, drop, 1, () => target.DrawPath(shape.Path, paint));
    }

    /// <summary>Adds light to what is there.</summary>
    public void Shine(Shape shape, Fill light)
    {
        using var paint = light.Paint(1);
        paint.BlendMode = SKBlendMode.Plus;
        target.DrawPath(shape.Path, paint);
    }

    /// <param name="pixels">Row by row from the top, red in the lowest byte, the colours multiplied by their alpha.</param>
    public void Pixels(Box box, int width, int height, ReadOnlySpan<uint> pixels)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), MemoryMarshal.AsBytes(pixels));
        target.DrawImage(image, Shape.Rect(box), SKSamplingOptions.Default);
    }

    /// <summary>At the origin, a unit for each of its pixels.</summary>
    /// <param name="veil">Laid over it, as strongly as its opacity says.</param>
    public void Draw(Layer layer, HexColor veil = default)
    {
        using var tone = ((Fill)veil).Paint(1);
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(tone.Color, SKBlendMode.SrcATop) };
        target.DrawImage(layer.Image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }

    /// <summary>Paints only what lies outside the shape.</summary>
    public void Outside(Shape shape, Action paint) => Apart(() =>
    {
        target.ClipPath(shape.Path, SKClipOperation.Difference, true);
        paint();
    });

    /// <summary>Paints only what lies inside the shape.</summary>
    public void Inside(Shape shape, Action paint) => Apart(() =>
    {
        target.ClipPath(shape.Path, SKClipOperation.Intersect, true);
        paint();
    });

    public void Moved(float x, float y, float scale, Action paint) => Apart(() =>
    {
        target.Translate(x, y);
        target.Scale(scale);
        paint();
    });

    /// <summary>Clockwise about the origin.</summary>
    public void Turned(float degrees, Action paint) => Apart(() =>
    {
        target.RotateDegrees(degrees);
        paint();
    });

    /// <summary>Paints in perspective: the box's corners come to lie on the four points, clockwise from its upper left one.</summary>
    public void Warped(Box box, ReadOnlySpan<(float X, float Y)> corners, Action paint)
    {
        var (a, b, c, d) = (corners[0], corners[1], corners[2], corners[3]);
        var (bendX, bendY) = (a.X - b.X + c.X - d.X, a.Y - b.Y + c.Y - d.Y);
        var area = (b.X - c.X) * (d.Y - c.Y) - (d.X - c.X) * (b.Y - c.Y);
        var across = (bendX * (d.Y - c.Y) - (d.X - c.X) * bendY) / area;
        var down = ((b.X - c.X) * bendY - bendX * (b.Y - c.Y)) / area;
        var fromUnitSquare = new SKMatrix(
            b.X - a.X + across * b.X, d.X - a.X + down * d.X, a.X,
            b.Y - a.Y + across * b.Y, d.Y - a.Y + down * d.Y, a.Y,
            across, down, 1);
        Apart(() =>
        {
            target.Concat(fromUnitSquare);
            target.Scale(1 / box.Width, 1 / box.Height);
            target.Translate(-box.Left, -box.Top);
            paint();
        });
    }

    private void Apart(Action paint)
    {
        target.Save();
        paint();
        target.Restore();
    }
}
