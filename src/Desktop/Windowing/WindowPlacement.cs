using Fennow.Engine;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.Windowing;

/// <summary>Where the window opens: where the player left it, and wholly on a screen. All places are those of its inside.</summary>
internal static class WindowPlacement
{
    public const int SmallestWidth = 225;
    public const int SmallestHeight = 400;

    /// <summary>Leaves room for the title bar, and for what else the player has open.</summary>
    private const double ShareOfScreen = 0.9;

    /// <summary>On a wider screen the first window has this shape.</summary>
    private const double WidestAtFirst = 16 / 9d;

    /// <summary>Empty when there is nothing to remember.</summary>
    public static Rectangle Recall(Preferences preferences) => new(
        preferences.GetInt("window.x"), preferences.GetInt("window.y"), preferences.GetInt("window.width"), preferences.GetInt("window.height"));

    public static bool WasMaximized(Preferences preferences) => preferences.GetInt("window.maximized") != 0;

    /// <param name="left">Where the player left it.</param>
    /// <param name="screens">The main one first.</param>
    /// <param name="size">Holds before the remembered one.</param>
    public static Rectangle Choose(Rectangle left, IReadOnlyList<Rectangle> screens, (int Width, int Height)? size)
    {
        if (size is null && left is { Width: >= SmallestWidth, Height: >= SmallestHeight }
            && ScreenOf(left, screens) is { } screen && left.Width <= screen.Width && left.Height <= screen.Height)
        {
            return left;
        }

        var main = screens.Count > 0 ? screens[0] : new Rectangle(0, 0, 1920, 1080);
        var free = main.Height * ShareOfScreen;
        var fitting = Letterbox.In((int)Math.Min(main.Width * ShareOfScreen, free * WidestAtFirst), (int)free);
        var (width, height) = size ?? (fitting.Width, fitting.Height);
        return new Rectangle(main.Center.X - (width / 2), Math.Max(main.Y, main.Center.Y - (height / 2)), width, height);
    }

    /// <summary>The nearest position at which all of it shows. Of one that is too large, the title bar does.</summary>
    public static Point KeepOnScreen(Rectangle place, Borders borders, IReadOnlyList<Rectangle> screens) => ScreenOf(place, screens) is { } screen
        ? new Point(
            Math.Max(screen.Left + borders.Left, Math.Min(place.X, screen.Right - borders.Right - place.Width)),
            Math.Max(screen.Top + borders.Top, Math.Min(place.Y, screen.Bottom - borders.Bottom - place.Height)))
        : place.Location;

    /// <summary>A window that is maximised or minimised keeps the place that it had before, to go back to.</summary>
    public static void Remember(Preferences preferences, Rectangle place, WindowState state)
    {
        preferences.Set("window.maximized", state.HasFlag(WindowState.Maximized) ? 1 : 0);
        if ((state & (WindowState.Maximized | WindowState.Minimized)) != 0)
        {
            return;
        }

        preferences.Set("window.x", place.X);
        preferences.Set("window.y", place.Y);
        preferences.Set("window.width", place.Width);
        preferences.Set("window.height", place.Height);
    }

    /// <summary>The one that shows most of it.</summary>
    private static Rectangle? ScreenOf(Rectangle place, IReadOnlyList<Rectangle> screens)
    {
        return screens.Any(place.Intersects) ? screens.MaxBy(screen => AreaOf(Rectangle.Intersect(screen, place))) : null;

        static int AreaOf(Rectangle shown) => shown.Width * shown.Height;
    }

    /// <summary>What the window manager puts around the inside; the top one is the title bar.</summary>
    public readonly record struct Borders(int Top, int Left, int Bottom, int Right);
}
