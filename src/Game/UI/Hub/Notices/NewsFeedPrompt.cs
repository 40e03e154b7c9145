using System.Collections;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Hub.Notices;

/// <summary>The news, whose entries stand in its template.</summary>
public sealed class NewsFeedPromptView : ScreenView
{
    public event Action? CloseButtonClicked;

    public void OnCloseButtonClick() => CloseButtonClicked?.Invoke();
}

/// <summary>Stays until its close button is pressed.</summary>
public sealed class NewsFeedPromptController : ScreenController<NewsFeedPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.CloseButtonClicked += CloseSelf;
        yield break;
    }
}
