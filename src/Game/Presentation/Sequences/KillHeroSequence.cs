using System.Collections;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>A hero's death, which ends the match.</summary>
public sealed class KillHeroSequence : BaseKillSequence
{
    private static readonly WaitForSeconds Afterwards = new(2);

    protected override IEnumerator ExecuteWithOptional()
    {
        // Not built yet: the kill cam around the fall, with its slow motion, background, caption, sound and events.
        yield return Fall();
        yield return LetStatusesReact();
        yield return Afterwards;
        RemoveEntity();
    }
}
