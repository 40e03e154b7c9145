/*
 * Switches between three views according to how many friends and open requests there are, and
 * passes the clicks on as events. The controller calls SetFriends with rows that are already
 * sorted, and SetFilter for the label of the order.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>The list of friends, or in its place an invitation to find the first.</summary>
public sealed class ClanFriendsScreenView : ScreenView
{
    public event Action? FilterClicked;

    public event Action? InviteClicked;

    public event Action? FriendRequestClicked;

    public required SceneObject FriendView { get; set; }

    public required Text FriendOnlineText { get; set; }

    public required Text FilterText { get; set; }

    public required Badge FriendRequestNotification { get; set; }

    public required LoopList Friends { get; set; }

    public required SceneObject NoFriendView { get; set; }

    /// <summary>Somebody asks to be the first friend.</summary>
    public required SceneObject OnlyRequestsView { get; set; }

    public void SetFriends(IReadOnlyList<PlayerRowData> rows, int onlineCount, int inviteCount)
    {
        // These three conditions exclude one another, so exactly one view is active. Ten friends
        // show the list, whatever the requests; no friends and two requests show OnlyRequestsView;
        // none of either shows NoFriendView.
        FriendView.SetActive(rows.Count > 0);
        OnlyRequestsView.SetActive(rows.Count == 0 && inviteCount > 0);
        NoFriendView.SetActive(rows.Count + inviteCount == 0);
        Friends.Show(rows);
        // Online friends out of all of them: 3 of 10 gives 3/10.
        FriendOnlineText.SetTerm("Screens/ClanFriendsScreen/txtFriendOnline", ("number", $"{onlineCount}/{rows.Count}"));
        FriendRequestNotification.Show(inviteCount);
    }

    public void SetFilter(bool byName) =>
        FilterText.Term = byName ? "Screens/ClanFriendsScreen/txtSortByName" : "Screens/ClanFriendsScreen/txtSortByPoints";

    public void OnFilterClick() => FilterClicked?.Invoke();

    public void OnInviteClick() => InviteClicked?.Invoke();

    public void OnFriendRequestClick() => FriendRequestClicked?.Invoke();
}
