/*
 * Moves what the main camera follows towards the target frame by frame; input or the loss of the
 * target ends it, which is reported as a cancellation before it disposes of itself.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;

namespace Fennow.Game.Presentation.Camera.Contexts;

/// <summary>Keeps the camera on a transform, until the player touches anything.</summary>
public sealed class FollowTransformContext : BaseCameraContext
{
    /// <summary>In tiles for each second.</summary>
    private const float Speed = 10;

    private Transform? target;

    internal void Init(Transform moving) => target = moving;

    protected override IEnumerator Execute_Internal()
    {
        var (input, follow) = (GamePlayEngine.Module<IInputModule>(), MainCameraFollow);
        while (target is { Object.Exists: true } && !input.AnyInput)
        {
            var (distance, step) = (Vector3.Distance(follow.Position, target.Position), Speed * (float)Platform.Clock.FrameTime);
            // At 10 tiles a second, a frame of 0.02 s gives a step of 0.2. Within that distance it
            // lands on the target, so zero is never a divisor.
            follow.Position = distance > step ? Vector3.Lerp(follow.Position, target.Position, step / distance) : target.Position;
            yield return null;
        }

        SendComplete(wasCanceled: true);
        Dispose();
    }
}
