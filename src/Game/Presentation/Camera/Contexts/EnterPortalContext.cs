/*
 * Places the shot at the portal, plays the animation for its side and waits for AnimDone before it
 * reports completion. Init must come before execution, and the object then stays until its owner
 * disposes of it.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>Closes in on a portal and stays there.</summary>
public sealed class EnterPortalContext : BaseCameraContext
{
    private BoardSideId boardSideId;
    private Vector3 position;
    private bool animationComplete;

    public required Animator Animator { get; set; }

    public void AnimDone() => animationComplete = true;

    /// <param name="side">Of the portal, as the player sees it.</param>
    internal void Init(BoardSideId side, Vector3 portal) => (boardSideId, position) = (side, portal);

    protected override IEnumerator Execute_Internal()
    {
        AimAt(position);
        // If SetTrigger returns false the wait is skipped, so completion is still reported.
        animationComplete = !Animator.SetTrigger(boardSideId == BoardSideId.Left ? "left" : "right");
        while (!animationComplete)
        {
            yield return null;
        }

        SendComplete(wasCanceled: false);
    }
}
