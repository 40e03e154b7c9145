/*
 * Hands the black screen to Toggle, which waits for its running transition and changes nothing if
 * it already is as asked.
 */
using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Covers the viewport in black, or uncovers it.</summary>
public sealed class ToggleBlackScreenTutorialStep : BaseTutorialStep
{
    public required bool Enabled { get; init; }

    protected override IEnumerator PlayStep_internal() => Toggle(EScreen.TutorialHiderPrompt, Enabled);
}
