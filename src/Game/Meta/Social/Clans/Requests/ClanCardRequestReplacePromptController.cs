using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Clans.Requests;

/// <summary>What happens when the player agrees.</summary>
public sealed record ClanCardRequestReplacePromptControllerInfo(Action Callback) : IScreenControllerInfo;

/// <summary>The question whether a new request may end the last one.</summary>
public sealed class ClanCardRequestReplacePromptView : ScreenView
{
    public event Action? ConfirmClicked;

    public void OnConfirmClick() => ConfirmClicked?.Invoke();
}

/// <inheritdoc cref="ClanCardRequestReplacePromptView"/>
public sealed class ClanCardRequestReplacePromptController : ScreenController<ClanCardRequestReplacePromptView>
{
    protected override IEnumerator Initialize_Internal()
    {
        Screen.ConfirmClicked += Info<ClanCardRequestReplacePromptControllerInfo>().Callback + CloseSelf;
        yield break;
    }

    protected override void OnBack() => CloseSelf();
}
