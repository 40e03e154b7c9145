using System.Numerics;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>What the <see cref="SoftwareRasterizer"/> draws.</summary>
/// <param name="Pose">For each bone the way from the mesh at rest into the world.</param>
internal abstract record PosedMesh(Matrix4x4[] Pose)
{
    /// <summary>Multiplies its colours.</summary>
    public Vector3 Tint { get; init; } = Vector3.One;

    /// <summary>The width of its outline in the world.</summary>
    public float Line { get; init; }

    /// <summary>How much light catches on its edges.</summary>
    public float Rim { get; init; } = Shading.RimOfFigures;

    public abstract ColoredMesh Mesh { get; }

    public virtual IEnumerable<Lamp> Lamps => [];

    public Vector3 PlaceOf(in ColoredVertex vertex) => Vector3.Transform(vertex.Position, Pose[vertex.Bone]);
}

/// <summary>A chunk of a scenery's land.</summary>
internal sealed record PosedLand(ColoredMesh Chunk, Matrix4x4 Placement) : PosedMesh([Placement])
{
    public override ColoredMesh Mesh => Chunk;
}
