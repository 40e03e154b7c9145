/*
 * Binds one recycled list row to a friend request and passes the player's yes or no up to the
 * enclosing pending-requests view. The row sends nothing itself; it only keeps the request it
 * currently shows.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>The row of somebody who asks, with the buttons for yes and no.</summary>
public sealed class FriendRequestTemplate : Component, ILoopCell
{
    private ClanFriendRequestData? friendRequestData;

    public required Text UserName { get; set; }

    public required SceneObject ClanView { get; set; }

    public required Text ClanName { get; set; }

    public required TextureItem ClanBanner { get; set; }

    public void ScrollCellContent(object data)
    {
        friendRequestData = (ClanFriendRequestData)data;
        UserName.Value = friendRequestData.UserName;
        ClanView.SetActive(friendRequestData.ClanName is not null);
        ClanName.Value = friendRequestData.ClanName ?? "";
        ClanBanner.UpdateTextureIfValid(friendRequestData.ClanBanner);
    }

    /// <summary>
    /// Once the row is returned it holds no request, so a late tap on either button does nothing.
    /// </summary>
    public void ScrollCellReturn() => friendRequestData = null;

    public void OnConfirm() => Answer(accepted: true);

    public void OnCancel() => Answer(accepted: false);

    private void Answer(bool accepted)
    {
        if (friendRequestData is { } request)
        {
            // Looked up at each tap; without such a parent the answer is dropped.
            Object.GetInParents<ClanFriendRequestPendingPromptView>()?.Answer(request, accepted);
        }
    }
}
