using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Puts up or lifts the sheet that keeps the player from all screens below it. Later prompts lie above it.</summary>
public sealed class ToggleBlockerTutorialStep : BaseTutorialStep
{
    public required bool Enabled { get; init; }

    protected override IEnumerator PlayStep_internal() => Toggle(EScreen.TutorialBlockerPrompt, Enabled);
}
