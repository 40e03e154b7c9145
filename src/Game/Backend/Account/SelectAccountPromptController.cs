using System.Collections;
using Fennow.Engine;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.Account;

/// <summary>The two accounts to choose from.</summary>
public sealed record SelectAccountPromptControllerInfo(
    string FirstUserNameAccount, string SecondUserNameAccount, AccountType FirstAccountType, AccountType SecondAccountType)
    : IScreenControllerInfo;

/// <summary>Asks which of two users the player wants to be. There is no way out but to choose.</summary>
public sealed class SelectAccountPromptController : ScreenController<SelectAccountPromptView>
{
    /// <summary>0 for the first account, 1 for the second.</summary>
    public static readonly PerGameEvent<Action<int>> SelectAccount = new();

    private bool hasChosen;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.FirstAccountClicked += () => Choose(0);
        Screen.SecondAccountClicked += () => Choose(1);
        if (ControllerInfo is SelectAccountPromptControllerInfo info)
        {
            Screen.SetButtonsActive(info.FirstAccountType, info.SecondAccountType);
            Screen.SetData(info.FirstUserNameAccount, info.SecondUserNameAccount);
        }

        yield break;
    }

    private void Choose(int index)
    {
        if (!hasChosen)
        {
            hasChosen = true;
            SelectAccount.Listeners?.Invoke(index);

            // During the start-up buttons take clicks while the prompt is still coming in.
            UIModule.CloseView(ScreenType, new CloseViewParameters { ForceTransition = true });
        }
    }
}
