using System.Collections;
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>Closes in on a portal and stays there. Its arguments are the portal's side, as the player sees it, and its position.</summary>
public sealed class EnterPortalContext : BaseCameraContext
{
    private BoardSideId boardSideId;
    private Vector3 position;
    private bool animationComplete;

    public required Animator Animator { get; set; }

    public void AnimDone() => animationComplete = true;

    internal override void Init(object[] args) => (boardSideId, position) = ((BoardSideId)args[0], (Vector3)args[1]);

    protected override IEnumerator Execute_Internal()
    {
        AimAt(position);
        animationComplete = !Animator.SetTrigger(boardSideId == BoardSideId.Left ? "left" : "right");
        while (!animationComplete)
        {
            yield return null;
        }

        SendComplete(wasCanceled: false);
    }
}
