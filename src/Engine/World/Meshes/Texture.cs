using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>An image that a formula paints. Without a window nobody asks for its pixels.</summary>
public sealed class Texture
{
    private readonly Func<Vector2, Color> colorAt;

    private Texture(int width, int height, Func<Vector2, Color> colorAt) => (Width, Height, this.colorAt) = (width, height, colorAt);

    public int Width { get; }

    public int Height { get; }

    /// <param name="colorAt">Is given places from (0, 0) at the bottom left to (1, 1).</param>
    public static Texture Paint(int width, int height, Func<Vector2, Color> colorAt) => new(width, height, colorAt);

    /// <summary>Counted from the top left.</summary>
    public Color Pixel(int x, int y) => colorAt(new Vector2((x + 0.5f) / Width, 1 - ((y + 0.5f) / Height)));
}
