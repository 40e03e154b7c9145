/*
 * Connects the clan's state with the board's view. Initialize_Internal subscribes to both, takes
 * note of the player's rank and draws everything; later events redraw only the part they concern,
 * through ShowClan, InitObjective or UpdateTradeStatus. The field currentRank is shared by
 * ShowClan, which reports a change against it, and OnGuildLeft, which clears it so that a lost
 * clan is reported once. Clicks open prompts, and OpenChest runs as a coroutine that ends by
 * announcing the change to the clan's other listeners.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Meta.Shop.Details;
using Fennow.Game.Meta.Social.Clans.Details;
using Fennow.Game.Meta.Social.Clans.Requests;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>
/// Keeps the board true and leads to the clan's prompts. It stays loaded behind chat and friends, and tells the player
/// there too of a new rank or a lost clan.
/// </summary>
public sealed class ClanMessageBoardScreenController : SocialScreenController<ClanMessageBoardScreenView>
{
    /// <summary>The one that the player knows of; none once they know that they have left.</summary>
    private GuildRank? currentRank;

    public override void OnReveal() => RefreshGuildIfNeeded(isAwaited: true);

    protected override IEnumerator Initialize_Internal()
    {
        TrackPageView("PV_Clan_Message_Board");
        ListenToView();
        ListenToClan();

        // The services pay no bonus.
        Screen.SetGuildBonus(0);

        // The clan may have been lost while this screen was loading.
        currentRank = GuildModule.CurrentMember?.Rank ?? GuildRank.MEMBER;
        // Without a clan this leads to OnGuildLeft, which does nothing while currentRank is null.
        // The MEMBER fallback above is what lets the player still hear of the loss.
        ShowAll();
        yield break;
    }

    private void ListenToView()
    {
        Screen.GuildDetailClicked += ShowDetails;
        Screen.JoinRequestClicked += ShowApplicants;
        Screen.SearchClicked += () => ShowPrompt(EScreen.ClanSearchPrompt);
        Screen.LeaderboardClicked += () => ShowPrompt(EScreen.ClanLeaderboardScreen);
        Screen.ChestDetailsClicked += ShowChestDetails;
        Screen.ChestClicked += () => StartTask(OpenChest());
        Screen.CardRequestClicked += ShowCardRequest;
        // When a lock or a period runs out, the state is worked out anew and the countdown gets
        // its next date.
        Screen.Objective.Countdown.Ended += InitObjective;
    }

    private void ListenToClan()
    {
        var (clans, list) = (GuildModule, Screen.EventList);
        this.FollowMembers(ShowClan);
        this.FollowRequests(ShowClan);
        Subscribe(ShowClan, clans.OnGuildUpdateReceived);
        Subscribe(() => RefreshGuildIfNeeded(isAwaited: false), clans.OnRefreshNeeded);
        Subscribe(ShowAll, clans.OnGuildRefreshed);
        this.Follow(ShowAll, clans.OnGuildJoined);
        Subscribe(OnGuildLeft, clans.OnGuildLeft);
        this.Follow(InitObjective, clans.OnObjectiveUpdated);
        this.Follow(InitObjective, clans.OnGuildObjectiveCompleted);
        this.Follow(UpdateTradeStatus, clans.OnCardRequestSent);
        Subscribe(list.Add, clans.OnGuildEventReceived);
        // Null matches no request, so the entries of a member who has left are all closed.
        Subscribe(member => list.UpdateRequests(member.UserID, null), clans.OnMemberLeft);
        Subscribe(request => list.UpdateRequests(request.UserID, request), clans.OnCardRequestUpdated);
    }

    private void ShowAll()
    {
        if (GuildModule.CurrentGuild is null)
        {
            // Only the clan's absence is noticed here, not why it is gone.
            OnGuildLeft(ELeaveReason.Unknown);
            return;
        }

        ShowClan();
        InitObjective();
        UpdateTradeStatus();
        Screen.EventList.Show(GuildModule.GuildEvents);
    }

    private void ShowClan()
    {
        // Needs both a clan and a membership; without either the view keeps what it shows, and
        // currentRank is left to OnGuildLeft.
        if (GuildModule is not { CurrentGuild: { } clan, CurrentMember.Rank: var rank })
        {
            return;
        }

        Screen.SetGuildInfo(GuildModule.Config.BannerSprite(clan.BannerId), clan.GuildName, clan.AveragePoints, GuildModule.GetOnlineMemberCount());
        Screen.SetMainView(isOfficer: rank != GuildRank.MEMBER, GuildModule.ApplicantsToAnswer());
        // A null rank means that the last clan's loss was reported, so joining another brings no
        // rank popup. From MEMBER to MASTER there is one popup, and the next call finds both
        // equal.
        if (currentRank is { } known && known != rank)
        {
            KeepPopup(InfoPopup.ShowRankUpdatedPopup(rank));
        }

        currentRank = rank;
    }

    private void InitObjective()
    {
        if (GuildModule is not { CurrentGuild: { } clan, CurrentMember: { } player })
        {
            return;
        }

        // First: with a new period the trophies begin anew.
        var reset = GuildModule.GetObjectiveResetDate();
        var goal = GuildModule.Config.ServerConfig.guildObjective;
        // The order decides: a chest that waits is shown even while the player is locked, and a
        // lock hides the clan's progress. Without either, a goal of 100 is in progress at 99
        // trophies and completed at 100.
        var state = player.HasGuildChest ? EWeeklyObjectiveState.Chest
            : player.ObjectiveUnlockDate > LocalDate.Now ? EWeeklyObjectiveState.Locked
            : clan.Trophies < goal ? EWeeklyObjectiveState.InProgress
            : EWeeklyObjectiveState.Completed;
        // Only a lock ends at the player's own date; the other states are given the clan's reset.
        Screen.Objective.Show(state, clan.Trophies, goal, until: state == EWeeklyObjectiveState.Locked ? player.ObjectiveUnlockDate : reset);
    }

    private void UpdateTradeStatus() => Screen.CardRequestCooldownView.Until(GuildModule.TradeCooldown);

    private void OnGuildLeft(ELeaveReason reason)
    {
        // The loss can be noticed both by the event and by ShowAll; the second call stops here.
        if (currentRank is null)
        {
            return;
        }

        // Cleared before the wait, so that a call in between does not line up a second popup.
        currentRank = null;
        WhenAtRest(() =>
        {
            CloseSubScreens();
            KeepPopup(InfoPopup.ShowGuildLeftPopup(reason, static () => ClanSection.Replace(EScreen.ClanMessageBoardScreen)));
        });
    }

    private void ShowDetails()
    {
        if (GuildModule.CurrentGuild is { } clan)
        {
            ShowPrompt(EScreen.ClanDetailsPrompt, new ClanDetailsPromptControllerInfo(clan.Dto));
        }
    }

    private void ShowApplicants()
    {
        var applicants = GuildModule.PendingJoinRequestList.Select(static user => new ClanFriendRequestData(user.userId, user.name));
        ShowPrompt(EScreen.ClanFriendRequestPendingPrompt, new ClanFriendRequestPendingPromptControllerInfo([.. applicants], IsGuildModule: true));
    }

    private void ShowCardRequest()
    {
        // A player who already has a request sees that one first and can go on from there to a new
        // one; otherwise the choice opens directly.
        if (GuildModule.GetCardRequest(GameEngine.Module<IAccountModule>().UserId) is { } request)
        {
            ShowPrompt(EScreen.ClanCardRequestCurrentPrompt, new ClanCardRequestCurrentPromptControllerInfo(request, NewClicked: ChooseCard));
        }
        else
        {
            ChooseCard();
        }
    }

    private void ChooseCard() => ShowPrompt(EScreen.ClanCardRequestPrompt);

    private void ShowChestDetails()
    {
        var chest = ChestPreviewVisualData.ExtractVisualData(ChestSubtype.CLAN, GameEngine.Module<IAccountModule>().CurrentTier);
        ShowPrompt(EScreen.ShopDuzevaBoxDetailsPrompt, new ShopDuzevaBoxDetailsPromptControllerInfo(chest));
    }

    private IEnumerator OpenChest()
    {
        // The using declaration keeps the hold until the coroutine finishes, on the error path as
        // well as after the loot.
        using var waiting = GameEngine.Module<IProcessingModule>().Hold($"{ChestSubtype.CLAN}:{ChestModule.NoSlot}");
        var open = GameEngine.Module<IChestModule>().OpenChest(ChestSubtype.CLAN, ChestModule.NoSlot);
        yield return open.Coroutine;
        // An answer without items counts as a failure. HasGuildChest is left as it was, so the
        // chest stays on the board.
        if (open.Data?.items is not { } items)
        {
            KeepPopup(InfoPopup.ShowServerErrorHandlingMessage(EServerError.OpenChestError));
            yield break;
        }

        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticClanChestOpenedEvent());
        // Does nothing if the player has lost their membership while the request ran. It must
        // precede the event below, since InitObjective reads this flag and would show the chest
        // again.
        GuildModule.CurrentMember?.HasGuildChest = false;
        yield return GameEngine.Module<IOpenLootFlowModule>().OpenLoot(items, EScreen.MainHubScreen, []).Execute(waitForScreenDestroy: false);

        // The board and the tabs follow once the opened chest covers them.
        GuildModule.OnGuildObjectiveCompleted.Invoke(false);
    }
}
