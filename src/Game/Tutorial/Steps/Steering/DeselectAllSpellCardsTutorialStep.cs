using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Hud;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Lowers every card of the hand, and drops the one that is being aimed.</summary>
public sealed class DeselectAllSpellCardsTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        IHud.Current?.ToggleAllCardSelection(true);
        IHud.Current?.ToggleAllCardSelection(false);
        GamePlayEngine.Module<IPlayerModule>().LocalController.Hud.DeselectCard();
        yield break;
    }
}
