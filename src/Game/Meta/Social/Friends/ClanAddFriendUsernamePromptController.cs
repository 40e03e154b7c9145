/*
 * Sends a friend request to a typed name and explains a refusal in a popup. Send stores the name,
 * locks the screen and hands over to the friend module. Success closes the prompt, while an error
 * goes to Explain, whose popup leads back to the input field through WriteAgain.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>Asks a player, by name, to be friends. It stays open after a refusal, so that the name can be corrected.</summary>
public sealed class ClanAddFriendUsernamePromptController : SocialScreenController<ClanAddFriendUsernamePromptView>
{
    private const string ProcessingKey = "SendFriendRequest";

    private readonly IFriendModule friendModule = GameEngine.Module<IFriendModule>();

    /// <summary>From sending until a refusal has been read: the keyboard could send again under the overlay.</summary>
    private string? currentName;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        TrackPageView("PV_Clan_Friends_Invite");
        Screen.ConfirmUserName += Send;
        Subscribe(CloseSelf, friendModule.OnFriendRequestPosted);
        Subscribe(Explain, friendModule.OnFriendRequestError);
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void Send(string name)
    {
        // A name still held means a request is under way or its refusal is still on show, so a
        // second send is dropped.
        if (currentName is null)
        {
            currentName = name;
            Lock(ProcessingKey);
            friendModule.SendFriendRequest(name);
        }
    }

    private void Explain(EFriendError error)
    {
        // The error event is also raised for requests made by user id, so there may be no name
        // here. The field itself stays set until WriteAgain, which keeps Send shut while the popup
        // is open.
        var name = currentName ?? "";
        Unlock(ProcessingKey);
        KeepPopup(error switch
        {
            EFriendError.INVALID_USER => InfoPopup.ShowFriendYourselfErrorPopup(WriteAgain),
            EFriendError.USER_NOT_FOUND => InfoPopup.ShowUserNotFoundErrorPopup(name, WriteAgain),
            EFriendError.ALREADY_SENT => InfoPopup.ShowAlreadySentErrorPopup(name, WriteAgain),
            EFriendError.ALREADY_FRIEND => InfoPopup.ShowAlreadyFriendErrorPopup(name, WriteAgain),
            _ => InfoPopup.ShowGenericGuildErrorPopup(WriteAgain),
        });
    }

    private void WriteAgain()
    {
        currentName = null;
        Screen.NameInput.Activate();
    }
}
