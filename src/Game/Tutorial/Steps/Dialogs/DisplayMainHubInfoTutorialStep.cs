/*
 * Opens the narrative prompt, fills it with the translated texts and closes it once the inherited
 * reading rule lets it go.
 */
using System.Collections;
using Fennow.Engine.Localisation;
using Fennow.Game.Tutorial.Narrative;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>Lets the guide of the menus say something.</summary>
public sealed class DisplayMainHubInfoTutorialStep : TimedTextTutorialStep
{
    [Term]
    public string Title { get; init; } = "";

    public ENarrativePromptDirection Side { get; init; } = ENarrativePromptDirection.Right;

    protected override IEnumerator PlayStep_internal()
    {
        yield return Show(EScreen.NarrativePrompt);
        // Fetched only after the wait for Show, so that the view is there to be filled.
        var narrative = ViewOf<NarrativePromptView>(EScreen.NarrativePrompt);
        narrative.DisplayNarrative(Translate(Title), Translate(Description), Side);
        // DisplayHudInfoTutorialStep places an arrow in this same prompt; here there is nothing to
        // point at.
        narrative.HideArrow();
        yield return UntilRead(EScreen.NarrativePrompt);
        yield return Close(EScreen.NarrativePrompt);
    }
}
