using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Effects.Motion;

/// <summary>Lowers what would pop up above the frame: over a unit at the upper edge of the board there is only room for its head.</summary>
public sealed class StaysInFrame : Component
{
    /// <summary>Of the highest point that it reaches above the ground, in tiles.</summary>
    public float Height { get; set; }

    protected override void OnEnabled()
    {
        // A copy is used again, in another place.
        Transform.LocalPosition = Vector3.Zero;
        if (Platform.World.MainCamera is { } camera)
        {
            var ground = camera.WorldToScreen(Transform.Position);
            var tile = Vector3.Distance(ground, camera.WorldToScreen(Transform.Position + Vector3.UnitX));
            var room = (Platform.Screen.Size.Y - ground.Y) / tile;
            Transform.LocalPosition = new Vector3(0, Math.Min(0, room - Height), 0);
        }
    }
}
