/*
 * Builds message popups from localisation terms and keeps track of the open ones by id. Each
 * public Show method chooses terms, buttons and actions and ends in the private Show, which
 * instantiates the PreInitPopup template, numbers and records the popup and connects its clicks. A
 * click goes through Choose, which closes the popup by way of HidePopup before it runs the
 * button's action. A popup without buttons offers the player no answer, so its caller must keep
 * the returned id and pass it to HidePopup.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Localisation;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.UI.Framework.Popups;

/// <summary>
/// The catalogue of fixed messages. Each is a popup of its own above all screens, which outlives scenes and ignores the
/// back key; its id closes it again. A button closes its popup first and then runs the action.
/// </summary>
public static class InfoPopup
{
    /// <summary>
    /// Holds the popups that were shown and not yet closed by id. An entry can outlast its popup
    /// when the object is destroyed in another way, so readers check Exists, and the next Show
    /// clears such entries out.
    /// </summary>
    private static readonly PerGame<List<PopupInstance>> instances = new(() => []);
    /// <summary>
    /// The id given out last. Show raises it before use, so the first popup gets 1, and closing a
    /// popup does not free its number: a late HidePopup with an old id cannot hit a newer popup.
    /// </summary>
    private static readonly PerGame<int> currentId = new(() => 0);

    /// <summary>
    /// Asks each popup whether it still exists instead of counting entries, because a destroyed
    /// popup stays in the list until the next Show.
    /// </summary>
    public static bool PopupDisplayed => instances.Value.Exists(static popup => popup.Instance.Exists);

    /// <summary>Closes a popup without running its actions; one that is not open is ignored.</summary>
    public static void HidePopup(int id)
    {
        // An unknown id, or one that was closed before, finds null and falls through, so closing
        // twice does no harm.
        if (instances.Value.Find(popup => popup.Id == id) is { } found)
        {
            // Records compare by value, but the id is part of the value and differs for each
            // popup, so this removes exactly the entry found.
            instances.Value.Remove(found);
            found.Instance.Close();
        }
    }

    /// <summary>Yield it to show a popup and wait for its button: <c>UntilConfirmed(ShowTutorialInterrupted)</c>.</summary>
    public static IEnumerator UntilConfirmed(Func<Action, int> show)
    {
        // The lambda below captures this local, so the button's action and the loop share one
        // flag.
        var isConfirmed = false;
        // The returned id is dropped, so the caller cannot close this popup by it. The method
        // passed in must hand the action to a button, as that is what ends the wait.
        show(() => isConfirmed = true);
        while (!isConfirmed)
        {
            // Gives up control until the coroutine is resumed, then looks at the flag again.
            yield return null;
        }
    }

    /// <summary>
    /// The button has no action of its own, so it does nothing but close the popup.
    /// </summary>
    public static int ShowNoOpponentFound() => Show(
        "Screens/PopupPrompt/TitleErrorNoOpponent",
        "Screens/PopupPrompt/MessageErrorNoOpponent",
        new("Screens/PopupPrompt/ConfirmReconnectionFail"));

    public static int ShowMatchmakingError() => Show(
        "Screens/PopupPrompt/TitleErrorReachingGameServer",
        "Screens/PopupPrompt/MessageErrorReachingGameServer",
        new("Screens/PopupPrompt/ConfirmReconnectionFail"));

    /// <summary>
    /// Retrying is marked safe, so the focus starts on it and not on cancel. The message term is
    /// shared with ShowReconnectingFail, so a change to that text shows in both.
    /// </summary>
    public static int ShowMatchmakingTimeout(Action onConfirm, Action onCancel) => Show(
        "Screens/PopupPrompt/TitleMatchmakingTimeout",
        "Screens/PopupPrompt/MessageReconnectionFail",
        new("General/Boot/retry", onConfirm, IsSafe: true),
        new("Screens/PopupPrompt/btnCancel", onCancel));

    /// <summary>
    /// Has no button: it stays until the caller passes the returned id to HidePopup.
    /// </summary>
    public static int ShowReconnecting() => Show("Screens/PopupPrompt/TitleReconnection", "Screens/PopupPrompt/MessageReconnection");

    /// <summary>For a change that the host may not have heard of. It is carried out once or not at all, so closing the game loses nothing.</summary>
    public static int ShowHostSilent(Action onQuit) => Show(
        "Screens/PopupPrompt/TitleReconnection",
        "Screens/PopupPrompt/MessageHostSilent",
        new("Screens/PopupPrompt/ButtonHostSilentQuit", onQuit),
        new("Screens/PopupPrompt/ButtonHostSilentWait"));

    public static int ShowReconnectingFail(Action onConfirm) => Show(
        "Screens/PopupPrompt/TitleReconnectionFail",
        "Screens/PopupPrompt/MessageReconnectionFail",
        new("Screens/PopupPrompt/ConfirmReconnectionFail", onConfirm));

    public static int ShowOpponentForfeit(Action onConfirm) => Show(
        "Screens/PopupPrompt/TitleOpponentForfeit",
        "Screens/PopupPrompt/MessageOpponentForfeit",
        new("Screens/PopupPrompt/ConfirmOpponentForfeit", onConfirm));

    public static int ShowMatchCanceled(Action onConfirm) => Show(
        "Screens/PopupPrompt/TitleMatchCanceled",
        "Screens/PopupPrompt/MessageMatchCanceled",
        new("Screens/PopupPrompt/ConfirmMatchCanceled", onConfirm));

    /// <summary>For who comes back after the program has ended in the middle of a match.</summary>
    public static int ShowMatchLost() => Show(
        "Screens/PopupPrompt/TitleMatchLost",
        "Screens/PopupPrompt/MessageMatchLost",
        new("Screens/PopupPrompt/ConfirmMatchCanceled"));

    /// <summary>For a match of which the services know nothing any more, because they were started again.</summary>
    public static int ShowMatchCutOff() => Show(
        "Screens/PopupPrompt/TitleMatchCutOff",
        "Screens/PopupPrompt/MessageMatchCutOff",
        new("Screens/PopupPrompt/ConfirmMatchCanceled"));

    /// <summary>
    /// Like ShowReconnecting, it can only be taken down by its id, for instance once the opponent
    /// is there.
    /// </summary>
    public static int ShowWaitingForOpponent() => Show("Screens/PopupPrompt/TitleWaitingForOpponent", "Screens/PopupPrompt/MessageWaitingForOpponent");

    /// <summary>
    /// Shares title and message with ShowReconnecting and differs by its button, which makes it fit
    /// for UntilConfirmed.
    /// </summary>
    public static int ShowTutorialInterrupted(Action onConfirm) => Show(
        "Screens/PopupPrompt/TitleReconnection",
        "Screens/PopupPrompt/MessageReconnection",
        new("Screens/PopupPrompt/ConfirmReconnectionFail", onConfirm));

    /// <summary>
    /// Has no button, so whoever starts the validation must close it by id before or after showing
    /// the outcome.
    /// </summary>
    public static int ShowPromoCodeValidationProcess() => Show("", "Screens/PopupPrompt/ValidatingPromoCode");

    public static int ShowPromoCodeValidationError() => Show(
        "Screens/PopupPrompt/titlePromoCodeValidationError",
        "Screens/PopupPrompt/messagePromoCodeValidationError",
        new("Screens/PopupPrompt/btnOKPromoCode"));

    public static int ShowPromoCodeInvalidCodeError() => Show(
        "Screens/PopupPrompt/titlePromoCodeInvalidError",
        "Screens/PopupPrompt/messagePromoCodeInvalidError",
        new("Screens/PopupPrompt/btnOKPromoCode"));

    public static int ShowPassReceived() => Show(
        "Screens/PromoCodePrompt/titlePass",
        "Screens/PromoCodePrompt/messagePass",
        new("Screens/PopupPrompt/btnOKPromoCode"));

    /// <summary>For a call to the backend whose tries have all failed. Who plays alone has the backend on their own disk, which may be full.</summary>
    public static int ShowServerErrorHandlingMessage(EServerError error, Action? callback = null)
    {
        // May be empty, in which case there is no folder to check or to name.
        var folder = GameEngine.Platform.Device.PersistentFolder;
        // The length is tested first, so HasRoomIn is not called with an empty folder; that case
        // counts as having room.
        var hasRoom = folder.Length == 0 || SaveFile.HasRoomIn(folder);
        // The terms are put together from the enum member's name: OpenChestError gives
        // TitleOpenChestError, MessageOpenChestError and ButtonOpenChestError. Renaming a member
        // therefore means renaming its three terms. On a full disk only the message changes: it
        // becomes the disk text, followed by a blank line and the folder, while title and button
        // remain those of the failed call.
        return Show(
            $"Screens/PopupPrompt/Title{error}",
            hasRoom ? $"Screens/PopupPrompt/Message{error}" : "General/Boot/error_disk_text",
            new($"Screens/PopupPrompt/Button{error}", callback),
            detail: hasRoom ? "" : $"\n\n{folder}");
    }

    /// <summary>
    /// Retrying is marked safe and takes the focus, so confirming without a look does not leave the
    /// campaign.
    /// </summary>
    public static int ShowCampaignError(Action onRetry, Action onLeave) => Show(
        "Screens/Campaign/errorTitle",
        "Screens/Campaign/errorMessage",
        new("General/Boot/retry", onRetry, IsSafe: true),
        new("Screens/Campaign/errorLeave", onLeave));

    /// <summary>
    /// Passes no action for the second button. That button is shown all the same and just closes
    /// the popup.
    /// </summary>
    public static int ShowNotificationPermission(Action continueCallback) => ShowPermission(continueCallback, null);

    public static int ShowEnjoyPlaying(Action yesCallback, Action noCallback) => ShowPermission(yesCallback, noCallback);

    public static int ShowRateApp(Action yesCallback, Action noCallback) => ShowPermission(yesCallback, noCallback);

    public static int ShowCantPlayMessage(Action callback) => Show(
        "Screens/PopupPrompt/TitleCantPlay",
        "Screens/PopupPrompt/MessageCantPlay",
        new("Screens/PopupPrompt/ButtonCantPlay", callback));

    /// <summary>
    /// Neither button is marked safe, so the focus starts on cancel and going on in spite of the
    /// warning takes a deliberate move.
    /// </summary>
    public static int ShowWarningConnectionPlayMessage(Action continueCallback, Action cancelCallback) => Show(
        "Screens/PopupPrompt/TitleWarningPlay",
        "Screens/PopupPrompt/MessageWarningPlay",
        new("Screens/PopupPrompt/ButtonWarningtPlayContinue", continueCallback),
        new("Screens/PopupPrompt/ButtonWarningtPlayCancel", cancelCallback));

    /// <summary>
    /// UNKNOWN has no arm of its own in ShowGuildErrorPopup, so it gets the generic message there.
    /// </summary>
    public static int ShowGenericGuildErrorPopup(Action? continueCallback = null) => ShowGuildErrorPopup(EGuildError.UNKNOWN, continueCallback);

    /// <summary>Gives the reason where a player can run into it, and trying again would not help.</summary>
    public static int ShowGuildErrorPopup(EGuildError error, Action? continueCallback = null) => Show(
        "Screens/ClanInfoPopup/txtGenericErrorTitle",
        error switch
        {
            EGuildError.MAX_CARDS_GIVEN => "Screens/ClanInfoPopup/txtNoMoreGifts",
            EGuildError.MAX_CARDS_RECEIVED or EGuildError.TRADE_REQUEST_NOT_FOUND or EGuildError.GUILD_JOIN_REQUEST_NOT_FOUND =>
                "Screens/ClanInfoPopup/txtRequestGone",
            EGuildError.NOT_EPIC_DAY => "Screens/ClanInfoPopup/txtEpicDayOver",
            EGuildError.GUILD_NOT_FOUND => "Screens/ClanInfoPopup/txtClanGone",
            EGuildError.GUILD_FULL => "Screens/ClanSuggestionScreen/txtLockedInfoMaxMember",
            EGuildError.NOT_ENOUGH_RANKING_POINTS => "Screens/ClanSuggestionScreen/txtLockedInfoRanking",
            EGuildError.REFUSED or EGuildError.KICKED => "Screens/ClanInfoPopup/txtClosedForNow",
            EGuildError.INVALID_GUILD_NAME => "Screens/UsernameSelection/txtErrorGuildNameInappropriate",
            _ => "Screens/ClanInfoPopup/txtGenericErrorMessage",
        },
        new("Screens/ClanInfoPopup/txtGenericErrorContine", continueCallback));

    public static int ShowNameTakenErrorPopup(Action? continueCallback = null) => Show(
        "Screens/ClanInfoPopup/txtClanNameTakenTitle",
        "Screens/ClanInfoPopup/txtClanNameTakenMessage",
        new("Screens/ClanInfoPopup/txtClanNameTakenContinue", continueCallback));

    /// <summary>
    /// A reason other than Kicked or GuildDeleted falls to the last arm and reads as an ordinary
    /// departure.
    /// </summary>
    public static int ShowGuildLeftPopup(ELeaveReason reason, Action? continueCallback = null) => Show(
        "Screens/ClanInfoPopup/txtLeftTitle",
        reason switch
        {
            ELeaveReason.Kicked => "Screens/ClanInfoPopup/txtKickedMessage",
            ELeaveReason.GuildDeleted => "Screens/ClanInfoPopup/txtDeletedMessage",
            _ => "Screens/ClanInfoPopup/txtLeftMessage",
        },
        new("Screens/ClanInfoPopup/txtLeftContinue", continueCallback));

    /// <summary>
    /// Judges by the new rank alone: OFFICER is worded as a promotion and MEMBER as a demotion. The
    /// previous rank is not known here, so the caller must call this only for a change in that
    /// direction.
    /// </summary>
    public static int ShowRankUpdatedPopup(GuildRank rank, Action? continueCallback = null) => Show(
        "Screens/ClanInfoPopup/txtRankUpdatedTitle",
        rank switch
        {
            GuildRank.OFFICER => "Screens/ClanInfoPopup/txtPromotedMessage",
            GuildRank.MEMBER => "Screens/ClanInfoPopup/txtDemotedMessage",
            _ => "",
        },
        new("Screens/ClanInfoPopup/txtRankUpdatedContinue", continueCallback));

    /// <param name="hasChest">A clan chest that the player has not opened.</param>
    public static int ShowLeaveGuildPopup(Action continueCallback, bool hasChest = false) => Show(
        "Screens/ClanInfoPopup/txtLeaveClanTitle",
        hasChest ? "Screens/ClanInfoPopup/txtLeaveClanWithChest" : "Screens/ClanInfoPopup/txtLeaveClanMessage",
        new("Screens/ClanInfoPopup/txtLeaveClanContinue", continueCallback, IsLoss: true),
        new("Screens/ClanInfoPopup/txtLeaveClanCancel"));

    /// <summary>
    /// Marked as a loss, so the confirming button is red. It is not marked safe, so the focus
    /// starts on cancel, which has no action and only closes.
    /// </summary>
    public static int ShowDeleteGuildPopup(Action continueCallback) => Show(
        "Screens/ClanInfoPopup/txtClanDeletedTitle",
        "Screens/ClanInfoPopup/txtClanDeletedMessage",
        new("Screens/ClanInfoPopup/txtClanDeletedContinue", continueCallback, IsLoss: true),
        new("Screens/ClanInfoPopup/txtClanDeletedCancel"));

    /// <summary>
    /// The name fills the message's "name" placeholder. Passing it also turns markup off for the
    /// whole message, so tags in the translated text would show as plain characters too.
    /// </summary>
    public static int ShowUserNotFoundErrorPopup(string username, Action? continueCallback = null) => Show(
        "Screens/ClanInfoPopup/txtUserNotFoundTitle",
        "Screens/ClanInfoPopup/txtUserNotFoundMessage",
        new("Screens/ClanInfoPopup/txtUserNotFoundContinue", continueCallback),
        username: username);

    public static int ShowAlreadySentErrorPopup(string username, Action? continueCallback = null) => Show(
        "Screens/ClanInfoPopup/txtAlreadySentTitle",
        "Screens/ClanInfoPopup/txtAlreadySentMessage",
        new("Screens/ClanInfoPopup/txtAlreadySentContinue", continueCallback),
        username: username);

    public static int ShowAlreadyFriendErrorPopup(string username, Action? continueCallback = null) => Show(
        "Screens/ClanInfoPopup/txtAlreadyFriendTitle",
        "Screens/ClanInfoPopup/txtAlreadyFriendMessage",
        new("Screens/ClanInfoPopup/txtAlreadyFriendContinue", continueCallback),
        username: username);

    public static int ShowFriendYourselfErrorPopup(Action? continueCallback = null) => Show(
        "Screens/ClanInfoPopup/txtFriendYourselfTitle",
        "Screens/ClanInfoPopup/txtFriendYourselfMessage",
        new("Screens/ClanInfoPopup/txtFriendYourselfContinue", continueCallback));

    /// <summary>
    /// A null action for no still gives two buttons, since what counts in Show is whether there is
    /// a Choice, not whether it has an action.
    /// </summary>
    private static int ShowPermission(Action yes, Action? no) => Show(
        "Screens/PopupPrompt/TitleNotificationPermission",
        "Screens/PopupPrompt/MessageNotificationPermission",
        new("Screens/PopupPrompt/ButtonNotificationPermissionContinue", yes),
        new("Screens/PopupPrompt/ButtonNotificationPermissionCancel", no));

    /// <summary>
    /// The choices decide the form: none gives a bare message, confirm alone gives one button, both
    /// give two. A cancel without a confirm is not shown, because confirm is tested first.
    /// </summary>
    private static int Show(string titleTerm, string messageTerm, Choice? confirm = null, Choice? cancel = null, string? username = null, string detail = "")
    {
        var platform = GameEngine.Platform;
        var popup = platform.Assets.Get<Template>(PreInitPopup.PopupResource).Instantiate<PreInitPopup>(platform);
        // Needed for popups that are opened around a change of scene, which would otherwise take
        // them away with the old scene.
        popup.Object.SurviveSceneChanges();
        var id = ++currentId.Value;
        // Drops entries whose popup was destroyed without HidePopup, so that the list does not
        // grow over a long game.
        instances.Value.RemoveAll(static old => !old.Instance.Exists);
        instances.Value.Add(new PopupInstance(id, popup));

        // What a player has written is shown as it is, whatever tags it holds.
        popup.MessageTxt.HasMarkup = username is null;
        // A Wording is a function of the texts, so the term is looked up when the label composes
        // it and not here.
        Wording title = texts => texts[titleTerm];
        // The detail is added after the lookup, so it is shown untranslated, and placeholders in
        // it are not filled in.
        Wording message = texts => texts.Get(messageTerm, ("name", username)) + detail;
        if (confirm is null)
        {
            popup.Init(title, message);
        }
        else if (cancel is null)
        {
            popup.Init(title, message, confirm.Text);
        }
        else
        {
            popup.Init(title, message, confirm.Text, cancel.Text, confirm.IsSafe);
            // Only the form with two buttons honours IsLoss; on a single button the flag has no
            // effect.
            if (confirm.IsLoss)
            {
                // The assignment is skipped when the button has no Image, and the popup then works
                // with its usual look.
                popup.DualConfirmButton.Get<Image>()?.Sprite = "danger";
            }
        }

        // The id is captured for each popup, so a click closes its own popup even when others were
        // opened later. A null choice is allowed and only closes.
        popup.ConfirmClick += () => Choose(id, confirm);
        popup.CancelClick += () => Choose(id, cancel);
        return id;
    }

    private static void Choose(int id, Choice? choice)
    {
        // Comes before the action, so an action that opens another popup or reads PopupDisplayed
        // no longer finds this one. If the action throws, the popup is already gone.
        HidePopup(id);
        choice?.Action?.Invoke();
    }

    /// <summary>A button's text and what it does besides closing.</summary>
    /// <param name="IsSafe">Of a confirming button: it spends and gives up nothing, so the focus starts there.</param>
    /// <param name="IsLoss">Of a confirming button: it gives something up for good, so it is red.</param>
    private sealed record Choice(string Term, Action? Action = null, bool IsSafe = false, bool IsLoss = false)
    {
        /// <summary>
        /// Builds a new function at each read; the term itself stays fixed.
        /// </summary>
        public Wording Text => texts => texts[Term];
    }

    /// <summary>
    /// Ties an id to its popup, so that callers hold a number and not the object.
    /// </summary>
    private sealed record PopupInstance(int Id, PreInitPopup Instance);
}
