/*
 * Opens the narrative prompt and passes texts to its view between a start and an end of the
 * sequence; a text that comes outside that span, or before the view is there, is dropped with a
 * warning.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tutorial.Narrative;

/// <inheritdoc cref="INarrativeModule"/>
public sealed class NarrativeModule : BaseModule, INarrativeModule
{
    private bool isInSequence;

    public override string Id => nameof(INarrativeModule);

    public override long InitTimeout => -1;

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    public void StartNarrativeSequence()
    {
        isInSequence = true;
        Screens.ShowView(EScreen.NarrativePrompt, EViewLayer.Prompt);
    }

    public void EndNarrativeSequence()
    {
        isInSequence = false;
        Screens.CloseView(EScreen.NarrativePrompt);
    }

    public void DisplayNarrative(string title, string description, ENarrativePromptDirection direction)
    {
        // The flag alone is not enough: after the start the prompt may still be loading, and
        // without a view the text ends in the warning and is not kept for later.
        if (isInSequence && Screens.GetView<NarrativePromptView>(EScreen.NarrativePrompt) is { } view)
        {
            view.DisplayNarrative(title, description, direction);
        }
        else
        {
            GameEngine.Platform.Log.Warning("NarrativeModule: StartNarrativeSequence before displaying a narrative.");
        }
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
