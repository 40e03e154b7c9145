using System.Numerics;
using System.Runtime.InteropServices;

namespace Fennow.Engine.World;

/// <summary>A corner of a figure or of the land, laid out as the graphics card reads it.</summary>
/// <param name="Color">As <see cref="Engine.Color.ToBytes"/> gives it. On land, its alpha is how much it takes of <see cref="Lighting.GroundTint"/>.</param>
/// <param name="Light">What its neighbours leave of the light.</param>
/// <param name="Glow">How much it shines by itself.</param>
/// <param name="Gloss">How much it reflects.</param>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct ColoredVertex(Vector3 Position, Vector3 Normal, uint Color, byte Bone = 0, byte Light = 255, byte Glow = 0, byte Gloss = 0);

/// <summary>Triangles that carry their colours and never change: what figures and land are made of.</summary>
public sealed record ColoredMesh(ColoredVertex[] Vertices, int[] Triangles, Vector3 Min, Vector3 Max)
{
    /// <summary>The same shape without creases and without what is painted on it: grown a little, it is the outline. Null where the mesh itself serves.</summary>
    public ColoredMesh? Hull { get; init; }

    /// <summary>For each bone the box around what moves with it; inside out where that is nothing.</summary>
    public (Vector3 Min, Vector3 Max)[] BoneBoxes => field ??= FindBoneBoxes();

    private (Vector3 Min, Vector3 Max)[] FindBoneBoxes()
    {
        var boxes = new (Vector3 Min, Vector3 Max)[Skeleton.MostBones];
        Array.Fill(boxes, (new Vector3(float.MaxValue), new Vector3(float.MinValue)));
        foreach (var vertex in Vertices)
        {
            var (min, max) = boxes[vertex.Bone];
            boxes[vertex.Bone] = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        }

        return boxes;
    }
}

/// <summary>Collects triangles; corners that are alike become one, so that they are worked out once when drawn.</summary>
internal sealed class ColoredMeshBuilder
{
    private readonly List<ColoredVertex> vertices = [];
    private readonly List<int> triangles = [];
    private readonly Dictionary<ColoredVertex, int> numbers = [];

    /// <summary>Takes the corners of a triangle that has been mirrored, which turns it round.</summary>
    public void AddMirrored(ColoredVertex a, ColoredVertex b, ColoredVertex c) => triangles.AddRange(NumberOf(a), NumberOf(c), NumberOf(b));

    /// <summary>Adds a whole mesh that will stand still.</summary>
    public void Add(ColoredMesh mesh, in Matrix4x4 placement, float brightness, float alpha)
    {
        // A placement may be slanted, and then normals do not go the way of the corners.
        Matrix4x4.Invert(placement, out var inverse);
        var ofNormals = Matrix4x4.Transpose(inverse);
        foreach (var corner in mesh.Triangles)
        {
            triangles.Add(vertices.Count + corner);
        }

        foreach (var vertex in mesh.Vertices)
        {
            vertices.Add(vertex with
            {
                Position = Vector3.Transform(vertex.Position, placement),
                Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, ofNormals)),
                Color = Color.FromBytes(vertex.Color).Brighter(brightness).WithAlpha(alpha).ToBytes(),
                Bone = 0,
            });
        }
    }

    public ColoredMesh Build()
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var vertex in vertices)
        {
            (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        }

        return new ColoredMesh([.. vertices], [.. triangles], min, max);
    }

    private int NumberOf(ColoredVertex vertex)
    {
        if (numbers.TryAdd(vertex, vertices.Count))
        {
            vertices.Add(vertex);
        }

        return numbers[vertex];
    }
}
