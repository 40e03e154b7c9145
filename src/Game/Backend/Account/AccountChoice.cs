/*
 * Puts the question of two users to the player and keeps the answer. AccountModule creates one for
 * a login that needs it and yields Ask, during which Choose listens to the prompt's static event;
 * afterwards the module reads Chosen. Milliseconds runs from construction until Ask ends, and the
 * module adds it to its start-up timeout.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Time;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.Account;

/// <summary>Lets the player say which of two users to play as.</summary>
internal sealed class AccountChoice(AccountDto first, AccountDto second)
{
    private readonly long askedAt = TimeUtil.Epoch;
    private long? endedAt;

    public AccountDto? Chosen { get; private set; }

    /// <summary>How long the player has been thinking.</summary>
    public long Milliseconds => (endedAt ?? TimeUtil.Epoch) - askedAt;

    /// <summary>Stopped before the answer, it takes its prompt away.</summary>
    public IEnumerator Ask()
    {
        var ui = GameEngine.Module<IUIModule>();
        SelectAccountPromptController.SelectAccount.AddListener(Choose);
        try
        {
            var info = new SelectAccountPromptControllerInfo(first.user?.name ?? "", second.user?.name ?? "", first.AccountType, second.AccountType);
            yield return ui.Ask(EScreen.SelectAccountPrompt, info, () => Chosen is not null);
        }
        finally
        {
            endedAt = TimeUtil.Epoch;
            SelectAccountPromptController.SelectAccount.RemoveListener(Choose);
            // The controller closes a prompt that was answered, so only an unanswered one is
            // closed here, even in mid-transition.
            if (Chosen is null && (ui.IsViewLoaded(EScreen.SelectAccountPrompt) || ui.IsTransitioning(EScreen.SelectAccountPrompt)))
            {
                ui.CloseView(EScreen.SelectAccountPrompt, new CloseViewParameters { ForceTransition = true });
            }
        }
    }

    /// <summary>
    /// The first answer stands and later calls change nothing. Any index but 0 means the second
    /// account.
    /// </summary>
    private void Choose(int index) => Chosen ??= index == 0 ? first : second;
}
