/*
 * Lists the friends from the friend module and opens the prompts for inviting and for answering
 * requests. Changes in the module or the chat connection lead to Fill, which builds all rows again
 * from the module's current lists. Refreshing runs apart from that: RefreshIfNeeded starts a fetch
 * and OnFriendRefreshed ends it through EndRefresh, with isRefreshing holding the state between
 * the two.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>The player's friends, with the ways to their profiles, to new ones and to those who ask.</summary>
public sealed class ClanFriendsScreenController : SocialScreenController<ClanFriendsScreenView>
{
    private const string RefreshKey = "RefreshFriend";

    private readonly IFriendModule friendModule = GameEngine.Module<IFriendModule>();
    private bool isSortByName = true;
    private bool isRefreshing;

    /// <summary>A refresh that has failed is tried again.</summary>
    public override void OnReveal() => RefreshIfNeeded(isAwaited: true);

    protected override IEnumerator Initialize_Internal()
    {
        TrackPageView("PV_Clan_Friends_List");
        Screen.InviteClicked += () => ShowPrompt(EScreen.ClanAddFriendUsernamePrompt);
        Screen.FriendRequestClicked += ShowRequests;
        Screen.FilterClicked += TurnOrder;

        var chat = GameEngine.Module<IChatModule>();
        this.FollowRequests(Fill);
        this.Follow(Fill, friendModule.OnFriendRemoved);
        this.Follow(Fill, friendModule.OnFriendStatusUpdated);
        Subscribe(Fill, chat.OnDisconnect);
        this.Follow(ShowGenericError, friendModule.OnFriendAnswerError);
        Subscribe(() => RefreshIfNeeded(isAwaited: false), friendModule.OnRefreshNeeded);
        Subscribe(EndRefresh, friendModule.OnFriendRefreshed);
        // Shows what the module knows already, before a refresh is asked for. The subscriptions
        // above come first, so that the end of that refresh is heard.
        Fill();
        RefreshIfNeeded(isAwaited: true);
        yield break;
    }

    private void RefreshIfNeeded(bool isAwaited)
    {
        // Both OnReveal and Initialize_Internal come here, and the flag stops the later one from
        // starting a second fetch.
        if (friendModule.RefreshNeeded && !isRefreshing)
        {
            isRefreshing = true;
            // The lock is taken when the player waits and there is nothing to show yet. A refresh
            // that the module asks for runs without it.
            if (isAwaited && !friendModule.HasState)
            {
                Lock(RefreshKey);
            }

            friendModule.RefreshFriend();
        }
    }

    private void EndRefresh()
    {
        isRefreshing = false;
        Unlock(RefreshKey);
    }

    private void TurnOrder()
    {
        isSortByName = !isSortByName;
        Fill();
    }

    private void Fill()
    {
        // Sorted by name in both settings; the other order is the same rows reversed, so A, B, C
        // becomes C, B, A.
        var rows = friendModule.FriendList
            .OrderBy(static friend => friend.UserName, Platform.Texts.NameOrder)
            .Select(friend => new PlayerRowData(friend.UserName, () => ShowProfile(friend.UserID, friend.UserName)) { IsOnline = friend.IsOnline });
        Screen.SetFilter(isSortByName);
        Screen.SetFriends([.. isSortByName ? rows : rows.Reverse()], friendModule.GetOnlineFriendCount(), friendModule.PendingFriendRequests.Count);
    }

    /// <summary>
    /// The requests are copied into a new list, so the module can change its own while the prompt
    /// is open.
    /// </summary>
    private void ShowRequests() => ShowPrompt(
        EScreen.ClanFriendRequestPendingPrompt,
        new ClanFriendRequestPendingPromptControllerInfo([.. friendModule.PendingFriendRequests.Select(DataOf)], IsGuildModule: false));

    /// <summary>
    /// Somebody without a clan keeps the defaults, a null name and an invalid banner, and no banner
    /// is looked up.
    /// </summary>
    private ClanFriendRequestData DataOf(FriendRequest request) => string.IsNullOrEmpty(request.GuildName)
        ? new(request.UserID, request.Username)
        : new(request.UserID, request.Username) { ClanName = request.GuildName, ClanBanner = GuildModule.Config.BannerSprite(request.GuildIcon) };
}
