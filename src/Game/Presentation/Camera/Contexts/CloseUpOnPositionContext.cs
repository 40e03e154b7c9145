using System.Collections;
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>Looks closely at a position, until it is played out.</summary>
public class CloseUpOnPositionContext : BaseCameraContext
{
    private Vector3 position;
    private bool playOut;

    public required Animator Animator { get; set; }

    /// <summary>Hidden in the template.</summary>
    public required VirtualCamera VirtualCamera { get; set; }

    public void PlayOut() => playOut = true;

    internal void Init(Vector3 target) => position = target;

    protected override IEnumerator Execute_Internal()
    {
        AimAt(position);

        // The main camera comes along, so that the way back is short.
        CameraModule.ScrollTo(position);
        VirtualCamera.Object.SetActive(true);
        Animator.SetTrigger("play");
        while (!playOut)
        {
            yield return null;
        }

        Dispose();
    }
}

/// <summary>The close-up of a dying hero and the winner, with a template of its own.</summary>
public sealed class FocusOnHeroKill : CloseUpOnPositionContext;

/// <summary>The close-up in which the player's own hero enters the match, with a template of its own.</summary>
public sealed class FocusOnArrival : CloseUpOnPositionContext;
