using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>
/// Leads between clan, chat and friends, and closes them all when the player goes elsewhere. As it is there for all of
/// them, it also tells of a command that failed after its own screen had gone.
/// </summary>
public sealed class ClanNavigationAuxiliaryController : SocialScreenController<ClanNavigationAuxiliaryView>
{
    private const int ChatTabIndex = 1;
    private const int FriendsTabIndex = 2;

    private readonly IFriendModule friendModule = GameEngine.Module<IFriendModule>();

    /// <summary>The chat's end when it was last open, or else when these tabs came.</summary>
    private ChatMessage? lastRead;

    protected override IEnumerator Initialize_Internal()
    {
        Screen.NavigationButtonClicked += index => ClanSection.SwitchTo(ScreenOf(index));
        Subscribe(Follow, UIModule.OnViewReveal);
        Subscribe(ShowError, GuildModule.OnCommandFailed);
        lastRead = GuildModule.GuildConversation.LastOrDefault();
        this.Follow(ShowUnread, GuildModule.OnGuildMessageReceived);
        this.FollowMembership(ShowTabs);
        this.FollowRequests(ShowTabs);
        ShowTabs();
        yield break;
    }

    private static EScreen ScreenOf(int tab) => tab switch
    {
        ChatTabIndex => EScreen.ClanChatScreen,
        FriendsTabIndex => EScreen.ClanFriendsScreen,
        _ => ClanSection.ClanView,
    };

    private void Follow(EScreen revealing)
    {
        if (ClanSection.All.Contains(revealing))
        {
            Screen.SetSelectedTab(revealing switch { EScreen.ClanChatScreen => ChatTabIndex, EScreen.ClanFriendsScreen => FriendsTabIndex, _ => 0 });
            ShowUnread();
        }
        else if (revealing == UIModule.MainView)
        {
            ClanSection.CloseAll();
        }
    }

    /// <summary>Counted anew each time, because a refresh may bring lines again that were read long ago.</summary>
    private void ShowUnread()
    {
        var lines = GuildModule.GuildConversation;
        if (UIModule.MainView == EScreen.ClanChatScreen)
        {
            lastRead = lines.LastOrDefault();
        }

        Screen.ChatNotification.Show(lines.Reverse().TakeWhile(line => line != lastRead).Count(static line => !line.IsCurrentUser));
    }

    private void ShowTabs()
    {
        Screen.Toggles[ChatTabIndex].Object.SetActive(GuildModule.CurrentGuild is not null);
        Screen.SetRequests(GuildModule.ApplicantsToAnswer(), friendModule.PendingFriendRequests.Count);
    }
}
