using System.Runtime.InteropServices;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.Interface;

/// <summary>The parts of a frame that have to be drawn again, in pixels from its upper left corner.</summary>
internal sealed class FrameRegions
{
    /// <summary>So many pixels take as long as going through the interface once more.</summary>
    private const int PixelsPerRegion = 8_000;

    private readonly List<Rectangle> regions = [];

    public Rectangle Frame { get; private set; }

    public ReadOnlySpan<Rectangle> All => CollectionsMarshal.AsSpan(regions);

    public bool AreWholeFrame => regions is [var only] && only == Frame;

    public void Reset(int frameWidth, int frameHeight)
    {
        Frame = new Rectangle(0, 0, frameWidth, frameHeight);
        regions.Clear();
    }

    public void AddAll()
    {
        regions.Clear();
        regions.Add(Frame);
    }

    /// <param name="place">In pixels from the lower left corner.</param>
    public void Add(Rect place)
    {
        var (left, bottom) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        var (right, top) = ((int)MathF.Ceiling(place.Max.X), (int)MathF.Ceiling(place.Max.Y));
        var region = Rectangle.Intersect(Frame, new Rectangle(left, Frame.Height - top, right - left, top - bottom));
        if (region.IsEmpty)
        {
            return;
        }

        for (var i = 0; i < regions.Count; i++)
        {
            var both = Rectangle.Union(regions[i], region);
            // What is seen through must not be drawn twice.
            if (regions[i].Intersects(region) || AreaOf(both) <= AreaOf(regions[i]) + AreaOf(region) + PixelsPerRegion)
            {
                // The larger one may now reach others.
                regions.RemoveAt(i);
                (region, i) = (both, -1);
            }
        }

        regions.Add(region);
    }

    private static int AreaOf(Rectangle region) => region.Width * region.Height;
}
