using System.Numerics;

namespace Fennow.Desktop.Windowing;

/// <summary>Where the viewport lies in a window, in pixels from its upper left corner: all of the window but what is too narrow or too wide for any layout, in the middle.</summary>
internal readonly record struct Letterbox(int X, int Y, int Width, int Height)
{
    private const double Narrowest = 9 / 16d;

    /// <summary>Screens that are sold as 21:9 have up to this.</summary>
    private const double Widest = 12 / 5d;

    public static Letterbox In(int windowWidth, int windowHeight)
    {
        var width = Math.Max(1, Math.Min(windowWidth, (int)Math.Round(windowHeight * Widest)));
        var height = Math.Max(1, Math.Min(windowHeight, (int)Math.Round(windowWidth / Narrowest)));
        return new Letterbox((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    /// <summary>The middle of a window's pixel, from the viewport's lower left corner.</summary>
    public Vector2 ToViewport(int windowX, int windowY) => new(windowX - X + 0.5f, Y + Height - windowY - 0.5f);
}
