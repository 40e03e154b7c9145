using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>
/// The shape of the figure that is shown at or below its object, as it leans and turns. It is that of the figure at rest, so
/// that no breath takes it from under the pointer.
/// </summary>
public sealed class FigureCollider : Collider
{
    protected override float? DistanceOn(Ray ray)
    {
        if (Object.GetInChildren<Figure>() is not { Shown: { } model } figure || !Matrix4x4.Invert(figure.Placement, out var fromWorld))
        {
            return null;
        }

        var toModel = Transform.WorldMatrix * fromWorld;
        ray = new Ray(Vector3.Transform(ray.Origin, toModel), Vector3.TransformNormal(ray.Direction, toModel));
        var mesh = model.MeshAt(MeshDetail.Coarse);
        if (BoxCollider.DistanceTo((mesh.Min + mesh.Max) / 2, mesh.Max - mesh.Min, ray) is null)
        {
            return null;
        }

        float? nearest = null;
        for (var i = 0; i + 2 < mesh.Triangles.Length; i += 3)
        {
            if (MeshCollider.DistanceTo(Corner(i), Corner(i + 1), Corner(i + 2), ray) is { } distance && !(nearest <= distance))
            {
                nearest = distance;
            }
        }

        return nearest;

        Vector3 Corner(int place) => mesh.Vertices[mesh.Triangles[place]].Position;
    }
}
