using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;
using Point = Microsoft.Xna.Framework.Point;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Vector2 = System.Numerics.Vector2;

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
    private readonly List<Rectangle> sources = [];
    private readonly List<Point> places = [];
    private Point size;
    private Point needed;
    private int frame;

    /// <summary>The last parts that were drawn.</summary>
    public Texture2D? Drawn => samples.Target;

    /// <summary>
    /// Copies parts of what a list shows onto a target, which becomes the device's. A list of another size than the
    /// target's is drawn in its own and stretched.
    /// </summary>
    /// <param name="isGroundOnly">For an image in which what stands on the ground will be drawn later: its edges are not smoothed yet.</param>
    public void Draw(DisplayList list, RenderTarget2D target, ReadOnlySpan<Rectangle> parts, bool isGroundOnly = false)
    {
        var (width, height) = ((int)list.Size.X, (int)list.Size.Y);
        var scale = list.Size / new Vector2(target.Width, target.Height);
        FindSources(parts, scale, new Rectangle(0, 0, width, height));
        Arrange(width);
        device.SetRenderTarget(samples.Fit(size.X, size.Y, surfaces.AreSingleSampled));
        device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer, list.Backdrop, 1, 0);
        for (var i = 0; i < sources.Count; i++)
        {
            var part = sources[i];
            device.Viewport = new Viewport(places[i].X - part.X, places[i].Y - part.Y, width, height);
            var drawn = new Rectangle(places[i], part.Size);
            drawn.Inflate(Margin, Margin);
            device.ScissorRectangle = Rectangle.Intersect(drawn, samples.Target!.Bounds);
            list.Draw(device, surfaces, new Rect(part.X, height - part.Bottom, part.Width, part.Height), isGroundOnly);
        }

        device.SetRenderTarget(target);
        for (var i = 0; i < parts.Length; i++)
        {
            var part = parts[i];
            var from = (new Vector2(part.X, part.Y) * scale) - new Vector2(sources[i].X - places[i].X, sources[i].Y - places[i].Y);
            if (surfaces.AreSingleSampled && scale == Vector2.One && !isGroundOnly)
            {
                CopySmoothly(from, part);
            }
            else
            {
                surfaces.Flat.Copy(samples.Target!, new Rect(from, new Vector2(part.Width, part.Height) * scale), part);
            }
        }
    }

    /// <summary>Gives back what has not been needed for some seconds.</summary>
    public void EndFrame()
    {
        samples.EndFrame();
        if (++frame % FramesToShrink == 0)
        {
            (size, needed) = (needed, Point.Zero);
        }
    }

    public void Dispose() => samples.Dispose();

    /// <summary>Finds what of the list's own frame each part of the target shows.</summary>
    private void FindSources(ReadOnlySpan<Rectangle> parts, Vector2 scale, Rectangle whole)
    {
        // Stretching and smoothing also look at the pixels around.
        var edge = scale == Vector2.One && !surfaces.AreSingleSampled ? 0 : 1;
        sources.Clear();
        foreach (var part in parts)
        {
            var (left, top) = ((int)MathF.Floor(part.X * scale.X) - edge, (int)MathF.Floor(part.Y * scale.Y) - edge);
            var (right, bottom) = ((int)MathF.Ceiling(part.Right * scale.X) + edge, (int)MathF.Ceiling(part.Bottom * scale.Y) + edge);
            sources.Add(Rectangle.Intersect(whole, new Rectangle(left, top, right - left, bottom - top)));
        }
    }

    /// <summary>
    /// Each pixel becomes the mean of itself and its neighbours to the left and above, which smooths all edges. The outermost
    /// pixels of the target have no such neighbours.
    /// </summary>
    private void CopySmoothly(Vector2 from, Rectangle part)
    {
        for (var column = part.X == 0 ? 0 : 1; column < 2; column++)
        {
            for (var row = part.Y == 0 ? 0 : 1; row < 2; row++)
            {
                var (x, y) = (column * Math.Max(part.X, 1), row * Math.Max(part.Y, 1));
                var place = new Rectangle(x, y, column == 0 ? 1 : part.Right - x, row == 0 ? 1 : part.Bottom - y);
                var source = from + new Vector2(x - part.X - (column / 2f), y - part.Y - (row / 2f));
                surfaces.Flat.Copy(samples.Target!, new Rect(source, new Vector2(place.Width, place.Height)), place);
            }
        }
    }

    /// <summary>In rows.</summary>
    private void Arrange(int width)
    {
        places.Clear();
        var (next, height, widest) = (Point.Zero, 0, 0);
        foreach (var part in sources)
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
