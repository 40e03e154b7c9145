using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A hireling's death. The player can cut its close-up short, but not the death itself.</summary>
public sealed class KillMinionSequence : BaseKillSequence
{
    private const double LongestFall = 3.5;

    private static readonly WaitForSeconds Afterwards = new(1);

    // Not built yet: the close-up, which keeps the hireling on the board until it ends or is cut short.
    protected override IEnumerator ExecuteWithOptional() => ExecuteNonOptional();

    protected override IEnumerator ExecuteNonOptional()
    {
        yield return StartDeath(Die());
        yield return Afterwards;
    }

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
