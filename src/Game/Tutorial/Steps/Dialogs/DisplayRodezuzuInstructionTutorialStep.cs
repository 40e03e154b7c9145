/*
 * Opens the instruction panel with its translated description, keeps it until the inherited
 * reading rule is met, then closes it.
 */
using System.Collections;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>Shows one of the instruction panels.</summary>
public sealed class DisplayRodezuzuInstructionTutorialStep : TimedTextTutorialStep
{
    public required EInstructionStep RodezuzuInstruction { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        // This AllowSkip is an argument for the panel; the step's property of the same name
        // decides in UntilRead whether a press ends the wait.
        yield return Show(EScreen.RodezuzuInstructionsPrompt, new RodezuzuInstructionsPromptControllerInfo(RodezuzuInstruction, Translate(Description), AllowSkip: true));
        yield return UntilRead(EScreen.RodezuzuInstructionsPrompt);
        yield return Close(EScreen.RodezuzuInstructionsPrompt);
    }
}
