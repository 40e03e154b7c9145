using System.Collections;
using Fennow.Engine.Localisation;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>Shows a hint at one side of the viewport.</summary>
public sealed class DisplayHintTutorialStep : TimedTextTutorialStep
{
    [Term]
    public string Title { get; init; } = "";

    public EHintSide HintSide { get; init; }

    public bool ShowTapToActivate { get; init; } = true;

    /// <summary>Leaves the hint for a later step to close.</summary>
    public bool KeepUp { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        yield return ShowHint(HintSide, Title, Description, new HintPromptDefaultPositioner(), ShowTapToActivate);
        yield return UntilRead(EScreen.HintPrompt);
        if (!KeepUp)
        {
            yield return Close(EScreen.HintPrompt);
        }
    }
}
