using System.Numerics;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>A figure that holds still to be painted.</summary>
internal sealed record PosedFigure(FigureModel Model, Matrix4x4[] Pose) : PosedMesh(Pose)
{
    public override ColoredMesh Mesh
    {
        get
        {
            // A model builds its mesh when it is first asked, and several sprites of it may be painted at once.
            lock (Model)
            {
                return Model.MeshAt(MeshDetail.Fine);
            }
        }
    }

    public override IEnumerable<Lamp> Lamps => Model.Lamps.Select(entry => entry.Lamp.Placed(Pose[entry.Bone]));
}
