/*
 * Applies what the services push to the clan in memory and raises an event for whoever shows it.
 * ListenToPushes binds the handlers by push type. Most handlers first look up the clan, member or
 * request concerned and stop without an event if it is missing or already up to date. Small
 * changes go straight into CurrentGuild and the board, and the event follows them. When the player
 * joins or leaves, far more has to be replaced, so those pushes start a fetch that ends in its own
 * event.
 */
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Time;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Game.Meta.Social.Notices;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

// What the services tell of their own accord. A push may tell what a refresh has just brought: it then changes nothing.
public sealed partial class GuildModule
{
    /// <summary>Times that are closer to each other name the same card request.</summary>
    private const long SameRequestMilliseconds = 1000;

    public UEventHandler<GuildUserDto> OnJoinRequestReceived { get; } = new();

    public UEventHandler<GuildMember> OnMemberJoined { get; } = new();

    public UEventHandler<MemberRefusedEventDto> OnMemberRejected { get; } = new();

    public UEventHandler<GuildMember> OnMemberLeft { get; } = new();

    public UEventHandler<GuildMember> OnMemberUpdated { get; } = new();

    public UEventHandler OnGuildUpdateReceived { get; } = new();

    public UEventHandler<GuildEvent> OnGuildEventReceived { get; } = new();

    public UEventHandler<CardRequestEvent> OnCardRequestUpdated { get; } = new();

    public UEventHandler<bool> OnGuildObjectiveCompleted { get; } = new();

    public UEventHandler<int> OnObjectiveUpdated { get; } = new();

    private void ListenToPushes()
    {
        Listen<JoinRequestReceivedEventDto>(push => AddApplicant(new GuildUserDto { userId = push.userId, name = push.name }));
        Listen<MemberJoinedEventDto>(ReceiveMemberJoined);
        Listen<MemberRefusedEventDto>(ReceiveMemberRejected);
        Listen<MemberQuitEventDto>(ReceiveMemberQuit);
        Listen<GuildDeletedEventDto>(_ => LoseGuild(ELeaveReason.GuildDeleted, "Screens/ClanInfoPopup/txtDeletedMessage"));
        Listen<GuildUpdatedEventDto>(ReceiveGuildUpdated);
        Listen<MemberRankUpdatedEventDto>(ReceiveMemberRankUpdated);
        Listen<MemberKickedEventDto>(ReceiveMemberKicked);
        Listen<CardRequestEventDto>(ReceiveCardRequestUpdate);
        Listen<HardCurrencyBonusEventDto>(static _ => { });
        Listen<GuildObjectiveUpdatedDto>(ReceiveObjectiveUpdate);
        Listen<GuildLeaderboardUpdateDto>(ReceiveLeaderboardUpdate);
        Listen<GuildChestAddedEventDto>(ReceiveGuildChest);
    }

    /// <summary>
    /// AddJoinRequest must give something back before the event is raised. Without a clan the whole
    /// expression is null, so nothing is told then either.
    /// </summary>
    private void AddApplicant(GuildUserDto applicant)
    {
        if (CurrentGuild?.AddJoinRequest(applicant) is not null)
        {
            OnJoinRequestReceived.Invoke(applicant);
        }
    }

    private void ReceiveMemberJoined(MemberJoinedEventDto push)
    {
        if (CurrentGuild is not { } clan)
        {
            // The push carries one member only, so the player's own joining fetches the whole
            // clan. Another player's joining means nothing while there is no clan.
            if (push.userId == PlayerId)
            {
                BeginFetch(JoinAndNotify());
            }
        }
        else if (push.userId != PlayerId && clan.GetMember(push.userId) is null)
        {
            var member = clan.AddMember(new GuildMemberDto { userId = push.userId, name = push.name, rank = GuildRank.MEMBER, rankingPoints = push.rankingPoints });
            Follow(member);
            if (lacksLines)
            {
                // They may be his own, from before he left.
                JoinConversation(clan);
            }

            // Whoever was let in no longer waits for an answer, so the request goes before
            // listeners hear of the new member.
            clan.RemoveJoinRequest(push.userId);
            OnMemberJoined.Invoke(member);
            AddGuildEvent(member, EGuildMemberEventType.Joined);
        }
    }

    /// <summary>
    /// Two cases share this push: another player's refusal takes an applicant off the clan's list,
    /// the player's own closes one of their applications. Either is told only if there was
    /// something to change, so a repeated push is silent.
    /// </summary>
    private void ReceiveMemberRejected(MemberRefusedEventDto push)
    {
        if (push.userId != PlayerId)
        {
            if (CurrentGuild?.RemoveJoinRequest(push.userId) is not null)
            {
                OnMemberRejected.Invoke(push);
            }
        }
        else if (GetActiveJoinRequest(push.guildId) is { status: not GuildUserStatus.REFUSED } request)
        {
            request.status = GuildUserStatus.REFUSED;
            // The wait comes in seconds and is kept as a time on the local clock: 3600 closes the
            // clan for an hour from now. Until then GetActiveJoinRequest still finds the request,
            // although it no longer waits for approval.
            closedUntil[push.guildId] = LocalDate.Now.AddSeconds(push.remainingTime);
            OnMemberRejected.Invoke(push);
        }
    }

    private void ReceiveMemberQuit(MemberQuitEventDto push)
    {
        if (push.userId == PlayerId)
        {
            LeaveGuild(ELeaveReason.UserQuit);
        }
        else
        {
            RemoveGuildMember(push.userId);
        }
    }

    private void ReceiveMemberKicked(MemberKickedEventDto push)
    {
        if (push.userId == PlayerId)
        {
            LoseGuild(ELeaveReason.Kicked, "Screens/ClanInfoPopup/txtKickedMessage");
        }
        else
        {
            RemoveGuildMember(push.userId);
        }
    }

    private void LoseGuild(ELeaveReason reason, string term)
    {
        // The notice takes the clan's name and banner from CurrentGuild, so it must come before
        // LeaveGuild, which clears it. With no clan left, both calls do nothing.
        SendNotification(EClanNotificationState.Negative, term);
        LeaveGuild(reason);
    }

    private void RemoveGuildMember(long userId)
    {
        // An unknown member ends it here, so a second push about the same departure adds no second
        // entry to the board. The record found is kept in hand because the event and the entry
        // need it after the removal.
        if (CurrentGuild is { } clan && clan.GetMember(userId) is { } member)
        {
            board.RemoveCardRequests(userId);
            clan.RemoveMember(member);
            Chat.RemoveFriend(userId);
            OnMemberLeft.Invoke(member);
            AddGuildEvent(member, EGuildMemberEventType.Left);
        }
    }

    private void ReceiveGuildUpdated(GuildUpdatedEventDto push)
    {
        if (CurrentGuild is { } clan)
        {
            clan.UpdateGuild(push);
            OnGuildUpdateReceived.Invoke();
        }
    }

    private void ReceiveMemberRankUpdated(MemberRankUpdatedEventDto push)
    {
        // A rank that the member already holds stops here. Otherwise a push that repeats a refresh
        // would notify the player and fill the board again.
        if (GetGuildMember(push.userId) is not { } member || member.Rank == push.rank)
        {
            return;
        }

        member.Rank = push.rank;
        if (member == CurrentMember && push.rank == GuildRank.MEMBER)
        {
            // A plain member hears no more of the applicants. With the next promotion the services name them anew.
            CurrentGuild?.Dto.users.Clear();
        }

        OnMemberUpdated.Invoke(member);
        AddGuildEvent(member, GuildMemberEvent.TypeOfNewRank(push.rank));
        // Listeners and the board hear of anyone's new rank; only the player's own leads on to a
        // notice. MEMBER gives the negative one, any other rank the positive one.
        if (member != CurrentMember)
        {
            return;
        }

        if (push.rank == GuildRank.MEMBER)
        {
            SendNotification(EClanNotificationState.Negative, "Screens/ClanInfoPopup/txtDemotedMessage");
        }
        else
        {
            SendNotification(EClanNotificationState.Positive, "Screens/ClanInfoPopup/txtPromotedMessage");
        }
    }

    /// <summary>
    /// Compares the push's time with the request on the board. With a request at 10000, a push at
    /// 11000 or later is a new request and replaces it, one from 9001 to 10999 updates it, and one
    /// at 9000 or earlier belongs to an older request and is dropped.
    /// </summary>
    private void ReceiveCardRequestUpdate(CardRequestEventDto push)
    {
        if (CurrentGuild is not { } clan)
        {
            return;
        }

        var request = board.GetCardRequest(push.userId);
        if (request is null || push.timestamp - request.Timestamp >= SameRequestMilliseconds)
        {
            request = new CardRequestEvent(push, push.userId == PlayerId);
            board.RemoveCardRequests(push.userId);
            AddGuildEvent(request);
        }
        else if (request.Timestamp - push.timestamp < SameRequestMilliseconds)
        {
            // The push holds the total received, so the gifts are the difference: 3 known and 5
            // pushed make 2, which the clan's donations gain as well. A late push with 2 gives 0
            // instead of -1, so neither number ever falls.
            var gifts = Math.Max(0, push.quantityReceived - request.QuantityReceived);
            request.UpdateQuantity(request.QuantityReceived + gifts);
            clan.Dto.donation += gifts;
        }
        else
        {
            return;
        }

        // Only the player's own request touches the inventory. The push brings the quantity owned,
        // not the number of gifts, so handling it twice does not add a card twice.
        if (request is { IsCurrentUser: true, QuantityReceived: > 0 })
        {
            Inventory.ForceCardQuantity(push.cardId, push.inventoryQuantity);
            Inventory.ForceUpdate();
        }

        OnCardRequestUpdated.Invoke(request);
    }

    private void ReceiveObjectiveUpdate(GuildObjectiveUpdatedDto push)
    {
        if (CurrentGuild is not { } clan)
        {
            return;
        }

        // A period that ended before this push must not take its trophies.
        GetObjectiveResetDate();
        clan.Trophies = push.trophies;
        // Tests the total, not the step across the target: with a target of 100, pushes of 100 and
        // 130 both raise the event and 99 does not.
        if (push.trophies >= Config.ServerConfig.guildObjective)
        {
            OnGuildObjectiveCompleted.Invoke(false);
        }

        OnObjectiveUpdated.Invoke(push.trophies);
    }

    private void ReceiveLeaderboardUpdate(GuildLeaderboardUpdateDto push)
    {
        // The id is compared because the push names a clan, and the average of another one must
        // not overwrite this one's.
        if (CurrentGuild is { } clan && clan.GuildID == push.id)
        {
            clan.AveragePoints = push.avgRankingPoints;
            OnGuildUpdateReceived.Invoke();
        }
    }

    private void ReceiveGuildChest(GuildChestAddedEventDto push)
    {
        if (CurrentMember is { } player)
        {
            player.HasGuildChest = push.guildChest;
            OnGuildObjectiveCompleted.Invoke(push.guildChest);
        }
    }

    private void AddGuildEvent(GuildMember member, EGuildMemberEventType type) =>
        AddGuildEvent(new GuildMemberEvent(TimeUtil.Epoch, member.UserID, member.Username, type));

    /// <summary>
    /// The board takes the entry before the event is raised, so a listener that reads GuildEvents
    /// finds the board already changed.
    /// </summary>
    private void AddGuildEvent(GuildEvent entry)
    {
        board.Add(entry);
        OnGuildEventReceived.Invoke(entry);
    }
}
