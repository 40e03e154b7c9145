using System.Numerics;

namespace Fennow.ContentBuilder.Painting.Campaign;

/// <summary>How all maps are seen: their size, and the perspective that makes what stands higher up smaller.</summary>
internal static class MapView
{
    public const int Width = 3000;
    public const int Height = 1360;
    public const float Horizon = 270;

    /// <summary>A circle on the ground is so much lower than it is wide.</summary>
    public const float Flatness = 0.62f;

    /// <summary>From 0 at the horizon to 1 at the lower edge.</summary>
    public static float Nearness(float y) => (y - Horizon) / (Height - Horizon);

    /// <summary>The pixels of one tile of the board at this height.</summary>
    public static float UnitAt(float y) => float.Lerp(52, 150, Nearness(y));

    /// <summary>Along the ground.</summary>
    public static float Distance(Vector2 from, Vector2 to) => ((from - to) / new Vector2(1, Flatness)).Length();
}
