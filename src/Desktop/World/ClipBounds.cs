using System.Numerics;
using Fennow.Engine.UI;

namespace Fennow.Desktop.World;

/// <summary>Collects points in clip space, and tells where they lie on a target.</summary>
internal record struct ClipBounds(Vector2 Min, Vector2 Max, float Nearest)
{
    public static ClipBounds None => new(Vector2.PositiveInfinity, Vector2.NegativeInfinity, float.PositiveInfinity);

    public void Add(Vector4 point)
    {
        Nearest = MathF.Min(Nearest, point.W);
        (Min, Max) = (Vector2.Min(Min, point.AsVector2() / point.W), Vector2.Max(Max, point.AsVector2() / point.W));
    }

    /// <summary>In pixels from the lower left corner.</summary>
    /// <param name="margin">At the distance 1, in clip space.</param>
    public readonly Rect Place(Vector2 size, float margin)
    {
        if (Nearest == float.PositiveInfinity)
        {
            return default;
        }

        if (Nearest <= 0)
        {
            return Rect.Everything;
        }

        // One pixel more for what rounds to it, and one for the neighbour that it may be mixed into.
        var around = new Vector2((margin / Nearest * size.Y / 2) + 2);
        var min = ((Min + Vector2.One) * size / 2) - around;
        return new Rect(min, ((Max + Vector2.One) * size / 2) + around - min);
    }
}
