using System.Numerics;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Interface;

/// <summary>One step of the interface's drawing: all triangles of one texture that can go together, or one ordered drawing.</summary>
internal sealed class Batch
{
    private readonly List<Rect> covered = [];
    private Vector2 min;
    private Vector2 max;

    /// <summary>Null for an ordered drawing.</summary>
    public Texture2D? Texture { get; private set; }

    public DrawItem Ordered { get; private set; }

    /// <summary>Three corners for each triangle.</summary>
    public List<int> Indices { get; } = [];

    public void Reset(Texture2D? texture, DrawItem ordered = default)
    {
        (Texture, Ordered) = (texture, ordered);
        (min, max) = (Vector2.PositiveInfinity, Vector2.NegativeInfinity);
        covered.Clear();
        Indices.Clear();
    }

    public void Cover(Rect place)
    {
        covered.Add(place);
        (min, max) = (Vector2.Min(min, place.Min), Vector2.Max(max, place.Max));
    }

    /// <summary>Whether it may show something there.</summary>
    public bool Reaches(Rect place) => Texture is null || new Rect(min, max - min).Overlaps(place);

    /// <summary>Whether something at that place would look different if it were drawn before this.</summary>
    public bool Overlaps(Rect place)
    {
        if (Texture is null)
        {
            return true;
        }

        if (!Reaches(place))
        {
            return false;
        }

        // What came last lies nearest.
        for (var i = covered.Count - 1; i >= 0; i--)
        {
            if (covered[i].Overlaps(place))
            {
                return true;
            }
        }

        return false;
    }
}
