using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.World;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Camera;

/// <summary>All that the match's camera consists of.</summary>
public sealed class CameraRig : Component, ILateUpdated
{
    /// <summary>The one that draws the board.</summary>
    public required Engine.World.Camera Camera { get; set; }

    /// <summary>Where that one stands while no context shows a shot of its own.</summary>
    public required VirtualCamera MainCamera { get; set; }

    public required CameraController Controller { get; set; }

    public required CameraBackground CameraBackground { get; set; }

    /// <summary>Moves its own object, and the frame is shifted by as many units of the interface.</summary>
    public required Animator ShakeAnimator { get; set; }

    public required SceneObject ContextContainer { get; set; }

    public void Shake(CameraShakeId shakeId)
    {
        if (shakeId is { IsValid: true, Name: [_, ..] trigger })
        {
            ShakeAnimator.SetTrigger(trigger);
        }
    }

    public void LateUpdate() => Camera.Shift = ShakeAnimator.Transform.LocalPosition.AsVector2() * Platform.Screen.Unit / Platform.Screen.Size;
}
