using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera.Contexts;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>
/// A hireling's death. The player can cut its close-up short, but not the death itself; and its tile is free at the same
/// moment with a close-up as without, so that two clients agree whatever their cameras do.
/// </summary>
public sealed class KillMinionSequence : BaseKillSequence
{
    private const double LongestFall = 3.5;

    private static readonly WaitForSeconds afterwards = new(1);

    private CloseUpOnPositionContext? deathContext;

    protected override IEnumerator ExecuteWithOptional()
    {
        deathContext = CloseUp<CloseUpOnPositionContext>(EntityId);
        yield return StartDeath(Die());

        // The figure has faded by now: the camera is back before the player is asked again.
        deathContext?.PlayOut();
        yield return afterwards;
    }

    protected override IEnumerator ExecuteNonOptional()
    {
        yield return StartDeath(Die());
        yield return afterwards;
    }

    protected override void Interupt_Internal() => deathContext?.PlayOut();

    private IEnumerator Die()
    {
        var clock = GameEngine.Platform.Clock;
        if (Fall() is { } fall)
        {
            for (var end = clock.GameTime + LongestFall; !fall.IsOver && clock.GameTime < end;)
            {
                yield return null;
            }

            GamePlayEngine.CoroutineStopper(fall);
        }

        yield return LetStatusesReact();
        RemoveEntity();
    }
}
