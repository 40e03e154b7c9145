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
    private List<InterfaceVertex> vertices = [];
    private List<InterfaceVertex> earlierVertices = [];
    private List<Shape> shapes = [];
    private List<Shape> earlierShapes = [];
    private readonly List<Batch> batches = [];
    private readonly List<int> shape = [];
    private Texture2D? texture;
    private Vector2 min;
    private Vector2 max;
    private int batchCount;

    /// <summary>How many shapes its scenery has.</summary>
    private (int Now, int Earlier) sceneryShapes;

    public ReadOnlySpan<InterfaceVertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches)[..batchCount];

    /// <summary>How many batches its scenery has: all that lies behind the first camera's view or ordered drawing, which move by themselves. Null if there is neither.</summary>
    public int? SceneryBatches { get; private set; }

    /// <summary>Whether something in it is not the interface's own, and may look different each frame.</summary>
    public bool HasOrdered { get; private set; }

    public void Clear()
    {
        (vertices, earlierVertices) = (earlierVertices, vertices);
        (shapes, earlierShapes) = (earlierShapes, shapes);
        vertices.Clear();
        shapes.Clear();
        (HasOrdered, SceneryBatches) = (false, null);
        sceneryShapes = (0, sceneryShapes.Now);
        batchCount = 0;
    }

    /// <summary>Adds a convex polygon to the shape that is being made; another texture begins another shape.</summary>
    /// <param name="opacity">Of a corner: X * x + Y * y + Z.</param>
    public void Add(Texture2D shown, ReadOnlySpan<Vector4> corners, Microsoft.Xna.Framework.Color color, Vector4 shading, Vector3? opacity = null)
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
            var ink = opacity is { } fade ? color * Math.Clamp((fade.X * position.X) + (fade.Y * position.Y) + fade.Z, 0, 1) : color;
            vertices.Add(new InterfaceVertex(position, new Vector2(corners[i].Z, corners[i].W), ink, shading));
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
            if (texture is { Tag: FrameRegions })
            {
                EndScenery();
            }

            var batch = FindBatch(place) ?? AddBatch(texture);
            batch.Cover(place);
            batch.Indices.AddRange(CollectionsMarshal.AsSpan(shape));
            shape.Clear();
            shapes.Add(new Shape(texture!, vertices.Count, place));
        }

        texture = null;
    }

    public void AddOrdered(in DrawItem item)
    {
        EndScenery();
        AddBatch(null, item);
        HasOrdered = true;
    }

    /// <summary>Tells where it shows something else than it did before it was last cleared.</summary>
    public void FindChanges(FrameRegions changed)
    {
        // What was added or has gone shifts all that follows, which looks the same all the same.
        var (first, last, most) = (0, 0, Math.Min(shapes.Count, earlierShapes.Count));
        while (first < most && IsAsBefore(first, first))
        {
            first++;
        }

        while (last < most - first && IsAsBefore(shapes.Count - 1 - last, earlierShapes.Count - 1 - last))
        {
            last++;
        }

        FindChanges(first, shapes.Count - last, earlierShapes.Count - last, changed);
    }

    /// <summary>Tells where its scenery shows something else.</summary>
    public void FindSceneryChanges(FrameRegions changed) => FindChanges(0, sceneryShapes.Now, sceneryShapes.Earlier, changed);

    /// <summary>Tells where it shows what a camera sees anew.</summary>
    public void FindViews(FrameRegions changed)
    {
        for (var i = 0; i < shapes.Count; i++)
        {
            if (shapes[i].Texture.Tag is not FrameRegions { All: var parts })
            {
                continue;
            }

            foreach (var part in parts)
            {
                changed.Add(PlaceOf(part, i));
            }
        }
    }

    private static ReadOnlySpan<byte> CornersOf(List<Shape> all, int index, List<InterfaceVertex> corners) =>
        MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(corners)[(index == 0 ? 0 : all[index - 1].End)..all[index].End]);

    /// <summary>Where a shape shows a part of its texture.</summary>
    private Rect PlaceOf(Microsoft.Xna.Framework.Rectangle part, int index)
    {
        var (shown, first) = (shapes[index], index == 0 ? 0 : shapes[index - 1].End);
        var (origin, right, up) = (vertices[first], vertices[first + 1], vertices[first + 2]);
        var (rightTexel, upTexel) = (right.Texel - origin.Texel, up.Texel - origin.Texel);
        var area = Cross(rightTexel, upTexel);
        var (from, to) = (Vector2.PositiveInfinity, Vector2.NegativeInfinity);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(part.Left, part.Top), (part.Right, part.Top), (part.Left, part.Bottom), (part.Right, part.Bottom)])
        {
            var texel = (new Vector2(x, y) / new Vector2(shown.Texture.Width, shown.Texture.Height)) - origin.Texel;
            var place = origin.Position
                + ((right.Position - origin.Position) * Cross(texel, upTexel) / area) + ((up.Position - origin.Position) * Cross(rightTexel, texel) / area);
            (from, to) = (Vector2.Min(from, place), Vector2.Max(to, place));
        }

        // A filter reads the neighbours too.
        return shown.Place.Intersect(new Rect(from - Vector2.One, to - from + new Vector2(2)));

        static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
    }

    private void EndScenery()
    {
        if (SceneryBatches is null)
        {
            (SceneryBatches, sceneryShapes.Now) = (batchCount, shapes.Count);
        }
    }

    private void FindChanges(int first, int end, int earlierEnd, FrameRegions changed)
    {
        for (var i = first; i < Math.Max(end, earlierEnd); i++)
        {
            if (i < end && i < earlierEnd && IsAsBefore(i, i))
            {
                continue;
            }

            if (i < end)
            {
                changed.Add(shapes[i].Place);
            }

            if (i < earlierEnd)
            {
                changed.Add(earlierShapes[i].Place);
            }
        }
    }

    private bool IsAsBefore(int index, int earlierIndex) =>
        shapes[index].Texture == earlierShapes[earlierIndex].Texture
        && CornersOf(shapes, index, vertices).SequenceEqual(CornersOf(earlierShapes, earlierIndex, earlierVertices));

    private Batch? FindBatch(Rect place)
    {
        Batch? earliest = null;
        for (var i = batchCount - 1; i >= (SceneryBatches ?? 0); i--)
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

    /// <param name="End">Behind its last vertex.</param>
    private readonly record struct Shape(Texture2D Texture, int End, Rect Place);
}
