using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Interface;

/// <summary>
/// The triangles of the whole interface in as few batches as its order allows: a shape joins an earlier batch of its
/// texture when nothing that was added since lies at its place. So a list takes three batches, not three for each row.
/// </summary>
internal sealed class InterfaceMesh
{
    private readonly List<InterfaceVertex> vertices = [];
    private readonly List<Batch> batches = [];
    private readonly List<int> shape = [];
    private Texture2D? texture;
    private Vector2 min;
    private Vector2 max;
    private int batchCount;

    public ReadOnlySpan<InterfaceVertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches)[..batchCount];

    public void Clear()
    {
        vertices.Clear();
        batchCount = 0;
    }

    /// <summary>Adds a convex polygon to the shape that is being made; another texture begins another shape.</summary>
    public void Add(Texture2D shown, ReadOnlySpan<Vector4> corners, Microsoft.Xna.Framework.Color color, Vector4 shading)
    {
        if (shown != texture)
        {
            EndShape();
            (texture, min, max) = (shown, Vector2.PositiveInfinity, Vector2.NegativeInfinity);
        }

        var first = vertices.Count;
        for (var i = 0; i < corners.Length; i++)
        {
            var position = corners[i].AsVector2();
            (min, max) = (Vector2.Min(min, position), Vector2.Max(max, position));
            vertices.Add(new InterfaceVertex(position, new Vector2(corners[i].Z, corners[i].W), color, shading));
            if (i >= 2)
            {
                shape.Add(first);
                shape.Add(first + i - 1);
                shape.Add(first + i);
            }
        }
    }

    public void EndShape()
    {
        if (shape.Count > 0)
        {
            var place = new Rect(min, max - min);
            var batch = FindBatch(place) ?? AddBatch(texture);
            batch.Cover(place);
            batch.Indices.AddRange(CollectionsMarshal.AsSpan(shape));
            shape.Clear();
        }

        texture = null;
    }

    public void AddOrdered(in DrawItem item) => AddBatch(null, item);

    private Batch? FindBatch(Rect place)
    {
        Batch? earliest = null;
        for (var i = batchCount - 1; i >= 0; i--)
        {
            if (batches[i].Texture == texture)
            {
                earliest = batches[i];
            }

            if (batches[i].Overlaps(place))
            {
                break;
            }
        }

        return earliest;
    }

    private Batch AddBatch(Texture2D? shown, DrawItem ordered = default)
    {
        if (batchCount == batches.Count)
        {
            batches.Add(new Batch());
        }

        batches[batchCount].Reset(shown, ordered);
        return batches[batchCount++];
    }
}
