/*
 * Yields the inventory module's request, so the steps that follow start only once it has ended.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;

namespace Fennow.Game.Tutorial.Steps.Menus;

/// <summary>Fetches anew what the player owns.</summary>
public sealed class UpdateInventoryTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        yield return GameEngine.Module<IInventoryModule>().GetInventory();
    }
}
