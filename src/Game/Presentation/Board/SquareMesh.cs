using System.Collections.Immutable;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Board;

/// <summary>Collects textured squares, each of two triangles with six vertices of its own.</summary>
internal sealed class SquareMesh
{
    private static readonly ImmutableArray<Vector2> flatCorners = [new(0, 1), new(1, 0), new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    private readonly List<Vector3> vertices = [];
    private readonly List<Vector2> uvs = [];

    public void AddVertex(Vector3 position, Vector2 uv)
    {
        vertices.Add(position);
        uvs.Add(uv);
    }

    /// <summary>A square that lies at height 0, the texture's top towards +Z.</summary>
    public void AddFlat(Vector3 centre, float side, Rect texture)
    {
        foreach (var corner in flatCorners)
        {
            var offset = (corner - new Vector2(0.5f)) * side;
            AddVertex(new Vector3(centre.X + offset.X, 0, centre.Z + offset.Y), texture.Min + corner * texture.Size);
        }
    }

    public Mesh Build() => new()
    {
        Vertices = [.. vertices],
        Triangles = [.. Enumerable.Range(0, vertices.Count)],
        Uvs = [.. uvs],
        Normals = [.. vertices.Select(_ => Vector3.UnitY)],
        Colors = [.. vertices.Select(_ => Color.White.WithAlpha(0))],
    };
}
