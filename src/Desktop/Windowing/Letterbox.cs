using System.Numerics;

namespace Fennow.Desktop.Windowing;

/// <summary>Where the viewport lies in a window, in pixels from its upper left corner: as large as its shape allows, in the middle.</summary>
internal readonly record struct Letterbox(int X, int Y, int Width, int Height)
{
    private const double Shape = 1080 / 1920d;

    public static Letterbox In(int windowWidth, int windowHeight)
    {
        var width = Math.Max(1, Math.Min(windowWidth, (int)Math.Round(windowHeight * Shape)));
        var height = Math.Max(1, Math.Min(windowHeight, (int)Math.Round(windowWidth / Shape)));
        return new Letterbox((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    /// <summary>The middle of a window's pixel, from the viewport's lower left corner.</summary>
    public Vector2 ToViewport(int windowX, int windowY) => new(windowX - X + 0.5f, Y + Height - windowY - 0.5f);
}
