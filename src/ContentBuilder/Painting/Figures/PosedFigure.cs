/*
 * Puts a figure's fine mesh into a pose, and carries each of its lamps into the world by the
 * matrix of its bone.
 */
using System.Numerics;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>A figure that holds still to be painted.</summary>
internal sealed record PosedFigure(FigureModel Model, Matrix4x4[] Pose) : PosedMesh(Pose)
{
    public override ColoredMesh Mesh => Model.MeshAt(MeshDetail.Fine);

    public override IEnumerable<Lamp> Lamps => Model.Lamps.Select(entry => entry.Lamp.Placed(Pose[entry.Bone]));
}
