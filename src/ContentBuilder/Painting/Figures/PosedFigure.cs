using System.Numerics;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>A figure that holds still to be painted.</summary>
/// <param name="Pose">For each bone the way from the model at rest into the world.</param>
internal sealed record PosedFigure(FigureModel Model, Matrix4x4[] Pose)
{
    private const int Detail = 2;

    /// <summary>Multiplies its colours.</summary>
    public Vector3 Tint { get; init; } = Vector3.One;

    /// <summary>The width of its outline in the world.</summary>
    public float Line { get; init; }

    /// <summary>How much light catches on its edges.</summary>
    public float Rim { get; init; } = Shading.RimOfFigures;

    public ColoredMesh Mesh
    {
        get
        {
            // A model builds its mesh when it is first asked, and several sprites of it may be painted at once.
            lock (Model)
            {
                return Model.MeshAt(Detail);
            }
        }
    }

    public IEnumerable<Lamp> Lamps => Model.Lamps.Select(entry => entry.Lamp.Placed(Pose[entry.Bone]));

    public Vector3 PlaceOf(in ColoredVertex vertex) => Vector3.Transform(vertex.Position, Pose[vertex.Bone]);
}
