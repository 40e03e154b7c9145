using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Effects.Motion;

/// <summary>Keeps an effect from turning with the unit that carries it.</summary>
public sealed class FreezeFX : Component, ILateUpdated
{
    public void LateUpdate() => Transform.Rotation = Quaternion.Identity;

    protected override void OnEnabled() => LateUpdate();
}
