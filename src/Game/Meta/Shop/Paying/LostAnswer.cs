using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Shop.Paying;

/// <summary>A payment that seems to have failed may have lost only its answer. Whoever then tries again would pay twice.</summary>
internal static class LostAnswer
{
    /// <summary>Asks for the balance. If that has fallen, the game fetches what the player has now, and says so.</summary>
    public static IEnumerator Check(ECurrency currency, int fundsBefore)
    {
        // The lesson fetches everything anew itself, and must not lose the prompt that it points at.
        if (GameEngine.Module<ITutorialModule>() is var tutorial && tutorial.IsTutorialInProgress())
        {
            tutorial.RepeatLesson();
            yield break;
        }

        using var waiting = GameEngine.Module<IProcessingModule>().Hold(nameof(LostAnswer));
        yield return currency == ECurrency.Orbs
            ? GameEngine.Module<IAbilityOrbModule>().GetAbilityOrbs()
            : GameEngine.Module<IInventoryModule>().GetInventory();
        if (Price.FundsOf(currency) >= fundsBefore)
        {
            yield break;
        }

        // They still offer what has been bought.
        GameEngine.Module<IUIModule>().CloseAllViewsFromLayer(EViewLayer.Prompt);
        yield return GameEngine.Module<IAccountModule>().ReinitAllAccountRelativeModules();
        InfoPopup.ShowPaidAfterAll();
    }
}
