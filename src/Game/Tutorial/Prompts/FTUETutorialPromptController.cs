using System.Collections;
using Fennow.Engine;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

public sealed record FTUETutorialPromptControllerInfo(InformationPopupData InformationData) : IScreenControllerInfo;

/// <summary>Pictured pages that the player reads to the end before a training battle.</summary>
public sealed class FTUETutorialPromptController : ScreenController<FTUETutorialPromptView>
{
    /// <summary>The player has left the last page. Each listener hears it once.</summary>
    public static readonly PerGameEvent<Action> Complete = new();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.SetContent(Info<FTUETutorialPromptControllerInfo>());
        Screen.QuitClicked += OnQuitClicked;
        yield break;
    }

    private void OnQuitClicked()
    {
        Complete.TakeListeners()?.Invoke();
        CloseSelf();
    }
}
