using Fennow.Desktop.Interface;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Desktop;

/// <summary>Draws parts of an image, and may leave the device with any target.</summary>
internal delegate void PartsPainter(RenderTarget2D image, ReadOnlySpan<Rectangle> parts);

/// <summary>
/// Keeps an image of what stands still behind all that moves: the ground of a board, the scenery behind a menu's hero. At
/// rest it takes the place of what would otherwise be drawn again under every breath.
/// </summary>
internal sealed class StillImage(GraphicsDevice device, PartsPainter draw)
{
    /// <summary>By then the land is sharp below a camera that has stopped. An image of what still changes as a whole would never be used.</summary>
    private const int FramesToRest = 30;

    private RenderTarget2D? image;
    private int restingFrames;

    /// <summary>Brings it up to date, for each frame that is drawn.</summary>
    /// <param name="changed">Where it has to look different from the last time.</param>
    /// <returns>Null while there is no image.</returns>
    public Texture2D? Update(FrameRegions changed)
    {
        restingFrames = changed.AreWholeFrame ? 0 : restingFrames + 1;
        if (restingFrames < FramesToRest)
        {
            return null;
        }

        var frame = changed.Frame;
        if (image?.Bounds != frame)
        {
            image?.Dispose();
            image = new ScreenTarget(device, frame.Width, frame.Height);
        }

        if (restingFrames == FramesToRest)
        {
            draw(image, [frame]);
        }
        else if (!changed.All.IsEmpty)
        {
            draw(image, changed.All);
        }

        return image;
    }

    public void Drop()
    {
        image?.Dispose();
        (image, restingFrames) = (null, 0);
    }
}
