using System.Collections;
using Fennow.Engine;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

public sealed record FTUETutorialPromptControllerInfo(InformationPopupData InformationData) : IScreenControllerInfo;

/// <summary>Pictured pages that the player reads to the end before a training battle.</summary>
public sealed class FTUETutorialPromptController : ScreenController<FTUETutorialPromptView>
{
    private static readonly PerGame<Action?> completeHandlers = new(() => null);

    /// <summary>The player has left the last page. Each listener hears it once.</summary>
    public static event Action Complete
    {
        add => completeHandlers.Value += value;
        remove => completeHandlers.Value -= value;
    }

    protected override IEnumerator Initialize_Internal()
    {
        Screen.SetContent(Info<FTUETutorialPromptControllerInfo>());
        Screen.QuitClicked += OnQuitClicked;
        yield break;
    }

    private void OnQuitClicked()
    {
        (var listeners, completeHandlers.Value) = (completeHandlers.Value, null);
        listeners?.Invoke();
        CloseSelf();
    }
}
