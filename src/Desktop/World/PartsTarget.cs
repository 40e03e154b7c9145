using Fennow.Engine.UI;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>
/// Draws parts of a frame with smooth edges, side by side on a target that is hardly larger than they are: without a
/// graphics card each pixel of such a target costs, drawn on or not, and so does each change of the target.
/// </summary>
internal sealed class PartsTarget(GraphicsDevice device, SurfaceRenderers surfaces) : IDisposable
{
    private const int SizeStep = 32;

    /// <summary>To make the target anew may take as long as a frame.</summary>
    private const int FramesToShrink = 300;

    /// <summary>Samples of a pixel reach over the edge of what may be drawn on, so the outermost pixels around a part are not shown.</summary>
    private const int Margin = 2;

    private readonly MultisampleTarget samples = new(device);
    private readonly List<Point> places = [];
    private Point size;
    private Point needed;
    private int frame;

    /// <summary>The last parts that were drawn.</summary>
    public Texture2D? Drawn => samples.Target;

    /// <summary>Copies parts of what a list shows onto a target, which becomes the device's.</summary>
    public void Draw(DisplayList list, RenderTarget2D target, ReadOnlySpan<Rectangle> parts)
    {
        Arrange(parts, target.Width);
        device.SetRenderTarget(samples.Fit(size.X, size.Y));
        device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer, list.Backdrop, 1, 0);
        for (var i = 0; i < parts.Length; i++)
        {
            var part = parts[i];
            device.Viewport = new Viewport(places[i].X - part.X, places[i].Y - part.Y, target.Width, target.Height);
            var drawn = new Rectangle(places[i], part.Size);
            drawn.Inflate(Margin, Margin);
            device.ScissorRectangle = Rectangle.Intersect(drawn, samples.Target!.Bounds);
            list.Draw(device, surfaces, new Rect(part.X, target.Height - part.Bottom, part.Width, part.Height));
        }

        device.SetRenderTarget(target);
        for (var i = 0; i < parts.Length; i++)
        {
            surfaces.Flat.Copy(samples.Target!, places[i], parts[i]);
        }
    }

    /// <summary>Gives back what has not been needed for some seconds.</summary>
    public void EndFrame()
    {
        if (++frame % FramesToShrink == 0)
        {
            (size, needed) = (needed, Point.Zero);
        }
    }

    public void Dispose() => samples.Dispose();

    /// <summary>In rows.</summary>
    private void Arrange(ReadOnlySpan<Rectangle> parts, int width)
    {
        places.Clear();
        var (next, height, widest) = (Point.Zero, 0, 0);
        foreach (var part in parts)
        {
            if (next.X + part.Width > width)
            {
                next = new Point(0, height + (2 * Margin));
            }

            places.Add(next);
            (widest, height) = (Math.Max(widest, next.X + part.Width), Math.Max(height, next.Y + part.Height));
            next.X += part.Width + (2 * Margin);
        }

        needed = new Point(Math.Max(needed.X, RoundUp(widest)), Math.Max(needed.Y, RoundUp(height)));
        size = new Point(Math.Max(size.X, needed.X), Math.Max(size.Y, needed.Y));
    }

    private static int RoundUp(int side) => (side + SizeStep - 1) / SizeStep * SizeStep;
}
