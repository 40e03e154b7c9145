/*
 * Holds a close-up on the hireling given to Init for up to 1.6 seconds of game time, then plays
 * the camera out and waits 0.4 more. An interruption plays the same close-up out early.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A close-up of a new hireling.</summary>
public sealed class FocusOnEntitySpawnSequence : BaseScriptedSequence
{
    // Two seconds together: the camera is back before the player is asked again.
    private const double Close = 1.6;
    private static readonly WaitForSeconds wayBack = new(0.4f);

    private EntityId entityId;
    private CloseUpOnPositionContext? closeUp;

    internal void Init(EntityId hireling) => entityId = hireling;

    protected override IEnumerator ExecuteWithOptional()
    {
        var clock = GameEngine.Platform.Clock;
        closeUp = CloseUp<CloseUpOnPositionContext>(entityId);
        // Without a close-up, or once it no longer exists, the loop ends at once instead of using
        // up its time.
        for (var end = clock.GameTime + Close; closeUp is { Exists: true } && clock.GameTime < end;)
        {
            yield return null;
        }

        closeUp?.PlayOut();
        yield return wayBack;
    }

    protected override void Interupt_Internal() => closeUp?.PlayOut();
}
