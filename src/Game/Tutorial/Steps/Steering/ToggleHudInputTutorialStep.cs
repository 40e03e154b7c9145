using System.Collections;
using Fennow.Game.Presentation.Hud;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Makes the HUD deaf, or lets it hear again. Outside a match it does nothing.</summary>
public sealed class ToggleHudInputTutorialStep : BaseTutorialStep
{
    public required bool Interactable { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        IHud.Current?.ToggleHudInput(Interactable);
        yield break;
    }
}
