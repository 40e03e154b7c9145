using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Board;

/// <summary>Bobs over the chosen tile and faces the camera.</summary>
public sealed class SelectedTileArrow : Component, IUpdated
{
    private const float Height = 0.15f;
    private const float RadiansPerSecond = 3.5f;

    private Vector3 basePos;

    public void Update()
    {
        Transform.LocalPosition = basePos + Vector3.UnitY * (Height * (float)Math.Sin(Platform.Clock.GameTime * RadiansPerSecond));
        if (Platform.World.MainCamera is { } camera)
        {
            Transform.Rotation = camera.Transform.Rotation;
        }
    }

    protected override void OnStart() => basePos = Transform.LocalPosition;
}
