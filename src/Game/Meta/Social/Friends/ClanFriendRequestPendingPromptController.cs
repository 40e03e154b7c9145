/*
 * Shows one list of requests for two uses, chosen by IsGuildModule: it sets the title, whether a
 * page view is tracked, and which module gets the answers. The view takes an answered request off
 * its list and then calls Answer here.
 */
using System.Collections;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>Lets the player answer those who want to be friends, or to join the clan. It closes with the last answer.</summary>
public sealed class ClanFriendRequestPendingPromptController : SocialScreenController<ClanFriendRequestPendingPromptView>
{
    private ClanFriendRequestPendingPromptControllerInfo Asked => Info<ClanFriendRequestPendingPromptControllerInfo>();

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        if (!Asked.IsGuildModule)
        {
            TrackPageView("PV_Clan_Friends_Pending");
        }

        Screen.TitleTxt.Term = Asked.IsGuildModule
            ? "Screens/ClanFriendRequestPendingPrompt/txtJoinRequest"
            : "Screens/ClanFriendRequestPendingPrompt/txtFriendRequest";
        Screen.FillFriendRequest(Asked.RequestList);
        Screen.OnAnswer += Answer;
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void Answer(long userId, bool accepted, int requestLeft)
    {
        if (Asked.IsGuildModule)
        {
            GuildModule.AnswerJoinRequest(userId, accepted);
        }
        else
        {
            GameEngine.Module<IFriendModule>().AnswerFriendRequest(userId, accepted);
        }

        // Counted after the answered request has left the list. With two requests the first answer
        // gives 1 and the prompt stays; the second gives 0 and closes it, without waiting for the
        // server.
        if (requestLeft == 0)
        {
            CloseSelf();
        }
    }
}
