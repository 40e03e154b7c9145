using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Closes the arrow and the hint that an earlier step has left up.</summary>
public sealed class CloseViewTutorialStep : BaseTutorialStep
{
    protected override IEnumerator PlayStep_internal()
    {
        Log.Info(nameof(CloseViewTutorialStep));
        return Close(EScreen.TutorialButtonFocusModal, EScreen.HintPrompt);
    }
}
