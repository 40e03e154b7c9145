/*
 * Has the portal animation system of the entity module hide the heroes, and ends at once; showing
 * them again is left to others.
 */
using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Systems;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Hides both heroes until their sequences bring them.</summary>
public sealed class HideHeroesTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        GamePlayEngine.Module<IEntityModule>().EntitySystem<PortalAnimationEntitySystem>().HideHeroes();
        yield break;
    }
}
