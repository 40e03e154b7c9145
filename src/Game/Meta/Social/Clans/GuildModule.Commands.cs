/*
 * Sends the player's clan commands and queries to the services and turns the answers into events,
 * some also into changes of the local clan or inventory. Commands go through Send and queries
 * through Ask; both start Report, which waits for the call and hands on the answer or an error
 * code. Command wraps Send for those without a failure event of their own. Joining and founding go
 * on with a fetch, quitting and disbanding with LeaveGuild. CurrentGuild can change while a call
 * is under way, so callbacks look at it again before they act.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

// What the player asks of the services. Each is sent once.
public sealed partial class GuildModule
{
    /// <summary>
    /// The latest attempt to join, kept after its end; IsOver tells whether another may start.
    /// </summary>
    private FrameTask? joinRoutine;

    /// <summary>
    /// Null means that no answer came, which a listener can thus tell from a search without
    /// results.
    /// </summary>
    public UEventHandler<IReadOnlyList<GuildDto>?> OnGuildSearched { get; } = new();

    public UEventHandler<GetGuildMembersLeaderboardResponse?> OnGuildMemberLeaderboard { get; } = new();

    public UEventHandler<GetGuildsLeaderboardResponse?> OnGuildsLeaderboard { get; } = new();

    public UEventHandler<EGuildError> OnGuildCreated { get; } = new();

    public UEventHandler<EGuildError> OnGuildDeleted { get; } = new();

    public UEventHandler<EGuildError> OnGuildUpdated { get; } = new();

    public UEventHandler<EGuildError> OnCardRequestSent { get; } = new();

    public UEventHandler<EGuildError> OnMemberKicked { get; } = new();

    public UEventHandler<EGuildError> OnRankUpdated { get; } = new();

    public UEventHandler<GuildDto> OnJoinRequestPosted { get; } = new();

    /// <summary>
    /// Raised by Command alone. Creating, deleting, updating, kicking, ranks and card requests
    /// report through their own events.
    /// </summary>
    public UEventHandler<EGuildError> OnCommandFailed { get; } = new();

    public void SearchGuild(SearchGuildRequest request) =>
        Ask("GetGuildSearch", WebServiceURL.GuildSearch.With(request), answer => OnGuildSearched.Invoke(answer?.searchResults));

    public void GetMemberLeaderboard(long guildID, int page, int size) => Ask(
        "GetGuildMemberLeaderboard",
        WebServiceURL.GuildMemberLeaderboardFormat.Fill(guildID, page, size),
        answer =>
        {
            // Before the event, so that listeners who redraw from the clan's record already find
            // the new trophies there.
            answer?.data.ForEach(TakeStanding);
            OnGuildMemberLeaderboard.Invoke(answer);
        });

    public void GetGuildsLeaderboard(int page, int size) => Ask(
        "GetGuildLeaderboard", WebServiceURL.GuildLeaderboardFormat.Fill(page, size), answer => OnGuildsLeaderboard.Invoke(answer));

    /// <summary>One at a time, until the clan is there: who is a member already can only be refused.</summary>
    public void SendJoinRequest(GuildDto guild)
    {
        // True when nothing was started yet or the last attempt is over; a second tap in between
        // is dropped.
        if (joinRoutine is not { IsOver: false })
        {
            joinRoutine = StartCoroutine(Join());
        }

        IEnumerator Join()
        {
            // Held until the coroutine ends, on whichever path, so it covers the fetch after an
            // open clan has accepted the player.
            using var waiting = GameEngine.Module<IProcessingModule>().Hold("JoinGuild");
            var isMember = false;
            // Waits until the callback has run, so isMember is settled below. After a failure it
            // is still false, and the routine ends there.
            yield return Command("PostJoinRequest", WebServiceURL.GuildJoin.With(new JoinGuildRequest { guildId = guild.id }), answer =>
            {
                isMember = answer.status == GuildUserStatus.MEMBER;
                if (isMember)
                {
                    // An open clan has no request to wait for.
                    return;
                }

                // A push may have brought the clan or the same request before this answer; adding
                // it again would list it twice.
                if (CurrentGuild is null && GetActiveJoinRequest(guild.id) is null)
                {
                    pendingJoinRequestStatus.Add(new GuildUserStatusDto { guildId = guild.id, status = GuildUserStatus.WAITING_APPROVAL });
                }

                OnJoinRequestPosted.Invoke(guild);
            });
            // When a push has made the player a member meanwhile, the clan is there and needs no
            // fetch.
            if (isMember && CurrentGuild is null)
            {
                // Waited for, so that no other join can start before the clan has arrived.
                yield return BeginFetch(JoinAndNotify());
            }
        }
    }

    /// <summary>
    /// Changes nothing locally on success. If the request is gone, Command asks for a refresh.
    /// </summary>
    public void AnswerJoinRequest(long userId, bool accepted) =>
        Command("PostJoinRequestProcessed", WebServiceURL.GuildApplication.With(new ProcessGuildJoinRequest { userId = userId, accepted = accepted }));

    public void QuitGuild() =>
        Command("PostQuitGuild", WebServiceURL.GuildQuit.With(new QuitGuildRequest()), _ => LeaveGuild(ELeaveReason.UserQuit));

    public void CreateGuild(GuildDto guild)
    {
        var request = new CreateGuildRequest
        {
            name = guild.name,
            description = guild.description,
            icon = guild.icon,
            type = guild.type,
            minimumRankingPoint = guild.minimumRankingPoint,
            location = guild.location,
        };
        Send("PostCreateGuild", WebServiceURL.GuildCreate.With(request), (founded, error) =>
        {
            // Told first and for both outcomes, so the form can unlock itself after an error.
            OnGuildCreated.Invoke(error);
            if (founded is null)
            {
                return;
            }

            Analytics.TrackEvent(new AnalyticClanCreatedEvent());

            // The answer does not tell the gold that is left.
            Inventory.GetInventory();
            // The clan may already be the current one by now, and must not be joined twice.
            if (CurrentGuild?.GuildID != founded.id)
            {
                BeginFetch(JoinFounded(founded));
            }
        });
    }

    public void DeleteGuild() =>
        Send("PostDeleteGuild", WebServiceURL.GuildDisband, (answer, error) =>
        {
            // As with founding, the event comes before the clan is left, and a refusal leaves the
            // clan as it is.
            OnGuildDeleted.Invoke(error);
            if (answer is not null)
            {
                LeaveGuild(ELeaveReason.GuildDeleted);
            }
        });

    /// <summary>
    /// The name is not part of the request. The answer's content is not used either: only the
    /// outcome is passed on, and the local record is not touched here.
    /// </summary>
    public void UpdateGuild(GuildDto guild)
    {
        var request = new UpdateGuildCriteriaRequest
        {
            description = guild.description,
            icon = guild.icon,
            type = guild.type,
            minimumRankingPoint = guild.minimumRankingPoint,
            location = guild.location,
        };
        Send("PostUpdateGuild", WebServiceURL.GuildUpdate.With(request), (_, error) => OnGuildUpdated.Invoke(error));
    }

    public void UpdateMemberRank(GuildMember member, GuildRank newRank)
    {
        var request = new ChangeGuildMemberRankRequest { userId = member.UserID, newRank = newRank };
        Send("PostUpdateMemberRank", WebServiceURL.GuildUpdateUser.With(request), (_, error) => OnRankUpdated.Invoke(error));
    }

    public void KickMember(GuildMember member)
    {
        var request = new KickOutGuildMemberRequest { userId = member.UserID };
        Send("PostKickMember", WebServiceURL.GuildKickUser.With(request), (_, error) => OnMemberKicked.Invoke(error));
    }

    public void SendCardRequest(long cardID)
    {
        Analytics.TrackEvent(new AnalyticClanCardRequestEvent(GameEngine.Module<ICardModule>()[BackendNumbers.Card(cardID)].CardName));
        Send("PostCardRequest", WebServiceURL.GuildTradeFormat.Fill(cardID), (answer, error) =>
        {
            if (answer is not null)
            {
                // Both times come from the services, so a wrong clock here does no harm: a timeout
                // ten minutes after their "now" ends ten minutes from now on this machine. Set
                // before the event, for listeners who read it.
                TradeCooldown = LocalDate.Of(answer.tradeTimeout, answer.now);
            }

            OnCardRequestSent.Invoke(error);
        });
    }

    /// <summary>
    /// The task is returned so that the caller can wait for the answer.
    /// </summary>
    public FrameTask AnswerCardRequest(CardRequestEvent request)
    {
        // What the player's own request had received before sending. If it was 2 and is 3 when the
        // answer comes, a gift arrived in between, and the totals in the answer may lack it.
        // Without a request both are null, which counts as unchanged.
        var received = GetCardRequest(PlayerId)?.QuantityReceived;
        return Command("PostGiveCard", WebServiceURL.GuildGiveFormat.Fill(request.UserID, 1), gift =>
        {
            TakeReward(gift);
            if (GetCardRequest(PlayerId)?.QuantityReceived != received)
            {
                // The answer may be older than the copy that has come meanwhile.
                Inventory.GetInventory();
            }
        });
    }

    /// <summary>
    /// The answer holds totals, not differences, so card quantity and gold are overwritten rather
    /// than added to.
    /// </summary>
    private static void TakeReward(GiveCardResponse gift)
    {
        Inventory.ForceCardQuantity(gift.cardId, gift.inventoryQuantity);
        Inventory.SoftCurrency = gift.inventorySoftCurrency;
        var progression = GameEngine.Module<IProgressionModule>();
        // Progression takes differences, so the totals are subtracted: from level 6 with 80 XP to
        // level 7 with 95 gives 1 and 15. Orbs are fetched only when a level was gained.
        var levels = gift.progressionLevel - progression.CurrentLevel;
        if (levels > 0)
        {
            // The answer does not tell the orbs of a new level.
            GameEngine.Module<IAbilityOrbModule>().GetAbilityOrbs();
        }

        // The top bar fills its bar, and then announces the level.
        progression.UpdateInfoFromDelta(new AccountDeltaDto { levelDelta = levels, xpDelta = gift.progressionXp - progression.CurrentXP });
        // Has to follow the delta, which brings the new values.
        progression.UpdateProgressionXp();
    }

    /// <summary>No push tells of a member's trophies, or of a name that is chosen after joining.</summary>
    private void TakeStanding(GuildMemberLeaderboardDto standing)
    {
        // Standings of another clan's members find no match and are passed over. The record
        // written to is the one that the clan's own list holds, so both show the change.
        if (GetGuildMember(standing.userId) is { Dto: var member })
        {
            (member.name, member.rankingPoints) = (standing.name, standing.rankingPoints);
        }
    }

    /// <summary>For those that have no event of their own for a failure.</summary>
    private FrameTask Command<T>(string operation, Route<T> route, Action<T>? succeeded = null)
        where T : class => Send(operation, route, (answer, error) =>
        {
            if (answer is null)
            {
                // Listeners hear of the error before any refresh begins, and can unlock their
                // screens at once.
                OnCommandFailed.Invoke(error);
                if (error is EGuildError.GUILD_JOIN_REQUEST_NOT_FOUND or EGuildError.TRADE_REQUEST_NOT_FOUND)
                {
                    // Its end was pushed while the line was down, and the player would answer it again and again.
                    AskForRefresh();
                }
            }
            else
            {
                succeeded?.Invoke(answer);
            }
        });

    /// <param name="answered">Gets the answer, or the reason why there is none.</param>
    private FrameTask Send<T>(string operation, Route<T> route, Action<T?, EGuildError> answered)
        where T : class => StartCoroutine(Report(operation, Network.SendChange(route), answered));

    /// <summary>For what changes nothing.</summary>
    private FrameTask Ask<T>(string operation, Route<T> route, Action<T?> answered)
        where T : class => StartCoroutine(Report(operation, Network.SendRequest(route), (answer, _) => answered(answer)));

    /// <summary>
    /// Calls answered once when the call is over, after a failure too, so that no caller is left
    /// waiting.
    /// </summary>
    private IEnumerator Report<T>(string operation, IServerCall<T> call, Action<T?, EGuildError> answered)
        where T : class
    {
        yield return call;
        // A call without an error but also without a response counts as failed, since callers take
        // null for failure.
        var isAnswered = !HasFailed(call, operation) && call.Response is not null;
        // The services' code where there is one, otherwise UNKNOWN, so a missing answer does not
        // pass for a success.
        answered(call.Response, isAnswered ? EGuildError.NO_ERROR : call.Error?.CodeOr(EGuildError.UNKNOWN) ?? EGuildError.UNKNOWN);
    }
}
