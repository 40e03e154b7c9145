using Fennow.Engine;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.Windowing;

/// <summary>Where the window opens: where the player left it, as long as that is on a screen.</summary>
internal static class WindowPlacement
{
    public const int SmallestWidth = 225;
    public const int SmallestHeight = 400;

    /// <summary>Leaves room for the title bar.</summary>
    private const double ShareOfScreen = 0.9;

    /// <summary>Empty when there is nothing to remember.</summary>
    public static Rectangle Recall(Preferences preferences) => new(
        preferences.GetInt("window.x"), preferences.GetInt("window.y"), preferences.GetInt("window.width"), preferences.GetInt("window.height"));

    /// <param name="left">Where the player left it.</param>
    /// <param name="screens">The main one first.</param>
    /// <param name="size">Holds before the remembered one.</param>
    public static Rectangle Choose(Rectangle left, IReadOnlyList<Rectangle> screens, (int Width, int Height)? size)
    {
        if (size is null && left is { Width: >= SmallestWidth, Height: >= SmallestHeight }
            && screens.Any(screen => screen.Contains(left.Center.X, left.Top) && left.Width <= screen.Width && left.Height <= screen.Height))
        {
            return left;
        }

        var main = screens.Count > 0 ? screens[0] : new Rectangle(0, 0, 1920, 1080);
        var fitting = Letterbox.In(main.Width, (int)(main.Height * ShareOfScreen));
        var (width, height) = size ?? (fitting.Width, fitting.Height);
        return new Rectangle(main.Center.X - (width / 2), Math.Max(main.Y, main.Center.Y - (height / 2)), width, height);
    }

    public static void Remember(Preferences preferences, Rectangle place)
    {
        preferences.Set("window.x", place.X);
        preferences.Set("window.y", place.Y);
        preferences.Set("window.width", place.Width);
        preferences.Set("window.height", place.Height);
    }
}
