using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Camera;

/// <summary>Shows what the camera around it and those below have drawn as a negative, for as long as it is active.</summary>
public sealed class CameraEffect : Component
{
    protected override void OnCreated() => Object.Add(new MeshRenderer
    {
        Mesh = Mesh.Square(Vector3.UnitX, Vector3.UnitY),
        Material = new Material { Name = nameof(CameraEffect), Blend = Blend.Invert },
        Order = int.MaxValue,
    });

    protected override void OnEnabled()
    {
        var camera = Object.GetInParents<Engine.World.Camera>() ?? throw new InvalidOperationException($"\"{Object.Name}\" stands inside no camera.");
        var distance = 2 * camera.Near;
        var corners = (camera.ViewportToWorld(new Vector3(0, 0, distance)), camera.ViewportToWorld(new Vector3(1, 1, distance)));
        Transform.LocalPosition = new Vector3(0, 0, distance);
        Transform.LocalScale = new Vector3(Vector3.Distance(corners.Item1, corners.Item2));
    }
}
