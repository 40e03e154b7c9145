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

    protected override IEnumerator Initialize_Internal()
    {
        Screen.NavigationButtonClicked += index => ClanSection.SwitchTo(ScreenOf(index));
        Subscribe(Follow, UIModule.OnViewReveal);
        Subscribe(ShowError, GuildModule.OnCommandFailed);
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
        }
        else if (revealing == UIModule.MainView)
        {
            ClanSection.CloseAll();
        }
    }

    private void ShowTabs()
    {
        Screen.Toggles[ChatTabIndex].Object.SetActive(GuildModule.CurrentGuild is not null);
        Screen.ClanNotification.Show(GuildModule.ApplicantsToAnswer());
        Screen.FriendNotification.Show(friendModule.PendingFriendRequests.Count);
    }
}
