using System.Collections;
using Fennow.Game.Presentation.Hud;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Lowers every card of the hand.</summary>
public sealed class DeselectAllSpellCardsTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        IHud.Current?.ToggleAllCardSelection(true);
        IHud.Current?.ToggleAllCardSelection(false);
        yield break;
    }
}
