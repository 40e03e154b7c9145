using System.Collections;
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.World;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>Looks closely at a position, until it is played out.</summary>
public class CloseUpOnPositionContext : BaseCameraContext
{
    private Vector3 position;
    private bool playOut;

    public required Animator Animator { get; set; }

    /// <summary>Hidden in the template.</summary>
    public required VirtualCamera VirtualCamera { get; set; }

    /// <summary>Whether any press of the player's ends it, too.</summary>
    public bool EndsWithPress { get; set; }

    public void PlayOut() => playOut = true;

    internal void Init(Vector3 target) => position = target;

    protected override IEnumerator Execute_Internal()
    {
        AimAt(position);
        CameraModule.Show([position]);
        VirtualCamera.Object.SetActive(true);
        Animator.SetTrigger("play");
        while (!playOut && !(EndsWithPress && GamePlayEngine.Module<IInputModule>().AnyInputDown))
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
