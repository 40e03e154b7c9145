using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>
/// Triangles built in code. Seen from the front their corners go round clockwise. Normals, texture places and colours
/// may stay empty; otherwise there is one for each vertex.
/// </summary>
public sealed class Mesh
{
    public string Name { get; set; } = "";

    public Vector3[] Vertices { get; set; } = [];

    /// <summary>Three numbers of vertices for each.</summary>
    public int[] Triangles { get; set; } = [];

    public Vector3[] Normals { get; set; } = [];

    /// <summary>From (0, 0) at the bottom left of the texture to (1, 1).</summary>
    public Vector2[] Uvs { get; set; } = [];

    /// <summary>They multiply the material's colour where that says <see cref="Material.UsesVertexColors"/>.</summary>
    public Color[] Colors { get; set; } = [];

    /// <summary>A square around the origin; the texture's right and top lie along the two sides.</summary>
    public static Mesh Square(Vector3 right, Vector3 up) => new()
    {
        Vertices = [(-right - up) / 2, (up - right) / 2, (right + up) / 2, (right - up) / 2],
        Triangles = [0, 1, 2, 0, 2, 3],
        Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
    };
}
