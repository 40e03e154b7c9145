/*
 * Takes a name through three gates before it accepts it: local checks, the word filter, then the
 * services. Confirm starts the chain, Send makes the change, and each failure ends in Refuse,
 * which explains it and lets the player try again. Only one attempt runs at a time, guarded by
 * isBusy. Success stores the name, tells whoever opened the prompt and closes it.
 */
using System.Collections;
using System.Net;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Profile;

/// <summary>Lets the player choose a name. It cannot be dismissed: only a name that the word filter and the services accept closes it.</summary>
public sealed class UsernameSelectionPromptController : SocialScreenController<UsernameSelectionPromptView>
{
    private const string ProcessingKey = "username";
    /// <summary>
    /// The status code for a conflict, kept as a constant integer so that it can serve as a pattern
    /// in the switch on the answer.
    /// </summary>
    private const int UsernameTakenErrorCode = (int)HttpStatusCode.Conflict;
    private const string UsernameTakenError = "Screens/UsernameSelection/txtErrorAlreadyTaken";
    private const string UsernameTooShort = "Screens/UsernameSelection/txtErrorEmpty";
    private const string UnableToValidate = "Screens/UsernameSelection/txtErrorUnableToValidate";
    private const string InappropriateUsername = "Screens/UsernameSelection/txtErrorInappropriate";

    /// <summary>From a confirm until its refusal has been read.</summary>
    private bool isBusy;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.ConfirmButtonClicked += Confirm;
        yield break;
    }

    private void Confirm()
    {
        if (isBusy)
        {
            return;
        }

        // Read once, so that the name sent is the one that was checked, even if the field changes
        // meanwhile.
        var name = Screen.Username;
        isBusy = true;
        Screen.ToggleConfirmButton(false);
        // Settled without any call. A name reserved for AI players is reported as taken, not as
        // forbidden.
        if (name.Length < SocialLimits.ShortestName || AiNames.IsAiName(name))
        {
            StartTask(Refuse(name.Length < SocialLimits.ShortestName ? UsernameTooShort : UsernameTakenError));
            return;
        }

        Lock(ProcessingKey);
        // The filter answers through a callback, so the next step starts as a new task. Any status
        // but the two named counts as unable to validate, and the name is not sent.
        ValidateText(name, status => StartTask(status switch
        {
            EValidationStatus.Valid => Send(name),
            EValidationStatus.Invalid => Refuse(InappropriateUsername),
            _ => Refuse(UnableToValidate),
        }));
    }

    private IEnumerator Send(string name)
    {
        var call = GameEngine.Module<INetworkModule>().SendChange(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = name }));
        yield return call;
        if (!call.Success)
        {
            // Yielded, not started apart, so this task lasts until the refusal has been read.
            yield return Refuse(call.StatusCode switch
            {
                UsernameTakenErrorCode => UsernameTakenError,

                // Blanks, or signs that cannot be seen.
                (int)HttpStatusCode.UnprocessableContent => InappropriateUsername,
                _ => UnableToValidate,
            });
            yield break;
        }

        // Stored only after the services have accepted it, and before the callback, which may
        // already read it. The form stays busy, as it is about to close.
        GameEngine.Module<IAccountModule>().UserName = name;
        (ControllerInfo as UsernameSelectionPromptControllerInfo)?.ConfirmClickCallback(name);
        Unlock(ProcessingKey);
        CloseSelf();
    }

    private IEnumerator Refuse(string term)
    {
        Unlock(ProcessingKey);
        ShowPrompt(EScreen.PopupPrompt, new SingleButtonPopupPromptControllerInfo { Message = texts => texts[term] });
        // Waits frame by frame until the popup is gone. The transition counts too, so the form
        // does not wake while the popup is still moving.
        while (UIModule.IsViewLoaded(EScreen.PopupPrompt) || UIModule.IsTransitioning(EScreen.PopupPrompt))
        {
            yield return null;
        }

        isBusy = false;
        Screen.ToggleConfirmButton(true);
        Screen.InputField.Activate();
        // The same term as in the popup, left on the form as a reminder while the player types
        // another name.
        Screen.ShowErrorMessage(Platform.Texts[term]);
    }
}
