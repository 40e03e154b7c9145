/*
 * Keeps friendships and requests as pairs of mirrored rows in the friends table. Ask and Change
 * first look up how the player sees the relation, then decide from that status, and both leave the
 * writing and the push to Relate. AWAITING marks the one who has asked, PENDING the one who is to
 * answer. Refusals are kept in a table of their own, with an end time, since the relation itself
 * is deleted.
 */
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Accounts;
using Fennow.Server.Clans;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Pushes;
using Fennow.Server.Storage;
using static Fennow.Protocol.Backend.Social.EFriendError;
using static Fennow.Protocol.Backend.Social.FriendStatus;

namespace Fennow.Server.Friends;

/// <summary>Who is whose friend, or wants to be. A relation is stored twice, as each of the two sees it; one that has ended is forgotten.</summary>
internal sealed class Friendships(ClanSettings settings, ServerClock clock, PushSockets pushes)
{
    /// <summary>
    /// The relations are read into a list first; each then costs further queries for profile and
    /// clan.
    /// </summary>
    public static List<FriendDto> AllOf(Transaction state, int player) => state
        .Rows(row => (Other: row.GetInt64(0), Status: (FriendStatus)row.GetInt32(1)), "SELECT other, status FROM friends WHERE player = $0", player)
        .ConvertAll(relation => Describe(state, relation.Other, relation.Status));

    public Answer<FriendDto> Ask(Transaction state, int player, AddFriendRequest wanted)
    {
        // A target id of 0 means that the player is looked up by name instead.
        var other = wanted.targetUserId == 0 ? Usernames.Bearer(state, wanted.userName) : Profile.Find(state, wanted.targetUserId);
        if (other is null || other.Id == player)
        {
            return Refusal.Of(other is null ? USER_NOT_FOUND : INVALID_USER);
        }

        // If 7 has asked 9, then 9 sees PENDING, and his asking 7 in turn makes them friends at
        // once, without the checks on refusals and room below. Those apply only where no relation
        // is stored. The asker's open requests are counted against the limit, and the requests
        // that wait for the other are weighed as well.
        return StatusOf(state, player, other.Id) switch
        {
            ACCEPTED => Refusal.Of(ALREADY_FRIEND),
            AWAITING => Refusal.Of(ALREADY_SENT),

            // Each has asked the other.
            PENDING => Relate(state, player, other.Id, ACCEPTED),

            // Whoever has refused is left in peace for a while, and the one who asks need not read it again.
            _ when IsClosedTo(state, player, other.Id) => Refusal.Of(ALREADY_SENT),
            _ when Others(state, player, AWAITING).Count >= SocialLimits.MostRequests
                || !Newcomers.LeaveRoomFor(state, player, Others(state, other.Id, PENDING), SocialLimits.MostRequests) =>
                Refusal.Of(IMPOSSIBLE_RELATION_STATE),
            _ => Relate(state, player, other.Id, AWAITING),
        };
    }

    public Answer<UpdateFriendRelationResponse> Change(Transaction state, int player, UpdateFriendRelationRequest change)
    {
        var status = StatusOf(state, player, change.targetUserId);
        if ((status, change.newStatus) == (null, REFUSED))
        {
            // Asked again, because the first answer was lost.
            return new UpdateFriendRelationResponse { success = true };
        }

        // An impossible new status is reported before a missing relation. Only the one who was
        // asked may accept or refuse; REFUSED on an accepted relation ends the friendship. Whoever
        // has asked sees AWAITING and falls to the last arm, so he can neither accept his own
        // request nor withdraw it.
        EFriendError? error = (status, change.newStatus) switch
        {
            (_, not (ACCEPTED or REFUSED)) => INVALID_RELATION_STATUS,
            (null, _) => RELATION_NOT_FOUND,
            (PENDING, _) or (ACCEPTED, REFUSED) => null,
            _ => IMPOSSIBLE_RELATION_STATE,
        };
        if (error is not null)
        {
            return Refusal.Of(error);
        }

        // Only a refused request closes the door for a time. After a friendship has ended, either
        // may ask again at once.
        if ((status, change.newStatus) == (PENDING, REFUSED))
        {
            // Refusals of this player that have run out are cleared whenever he adds one, so his
            // rows do not pile up.
            state.Execute("DELETE FROM friend_refusals WHERE player = $0 AND ends_at <= $1", player, clock.Milliseconds);
            state.Execute(
                "INSERT OR REPLACE INTO friend_refusals VALUES ($0, $1, $2)",
                player, change.targetUserId, clock.Milliseconds + (long)settings.Refusal.TotalMilliseconds);
        }

        // The cast loses nothing: a relation was found under this id, and Relate stores ids that
        // are ints.
        Relate(state, player, (int)change.targetUserId, change.newStatus);
        return new UpdateFriendRelationResponse { success = true };
    }

    /// <summary>
    /// Null means that no relation is stored. The value is unboxed as long first, the type in which
    /// SQLite hands over integers.
    /// </summary>
    private static FriendStatus? StatusOf(Transaction state, int player, long other) =>
        (FriendStatus?)(long?)state.Value("SELECT status FROM friends WHERE player = $0 AND other = $1", player, other);

    private static List<long> Others(Transaction state, int player, FriendStatus status) =>
        state.Rows(row => row.GetInt64(0), "SELECT other FROM friends WHERE player = $0 AND status = $1", player, (int)status);

    /// <summary>
    /// The ids are swapped on purpose: the row belongs to the one who refused, here the other, and
    /// names the asker. Without a row the answer is false.
    /// </summary>
    private bool IsClosedTo(Transaction state, int player, int other) =>
        state.Value("SELECT ends_at FROM friend_refusals WHERE player = $0 AND other = $1", other, player) is long end
        && clock.IsToCome(end, settings.Refusal);

    private static FriendDto Describe(Transaction state, long player, FriendStatus status)
    {
        var clan = Clan.Of(state, player);
        return new FriendDto
        {
            userId = player,
            targetName = Profile.Find(state, player)!.Name,
            status = status,
            guildName = clan?.Name,
            guildIcon = clan?.Icon ?? 0,
        };
    }

    /// <param name="status">As the player sees it; the other is told how he does.</param>
    private FriendDto Relate(Transaction state, int player, int other, FriendStatus status)
    {
        // Only AWAITING has a different counterpart. When 7 asks 9, the rows are (7, 9, AWAITING)
        // and (9, 7, PENDING); ACCEPTED is the same for both.
        var mirrored = status == AWAITING ? PENDING : status;
        if (status == REFUSED)
        {
            // Both views go together, so REFUSED is never stored, only reported.
            state.Execute("DELETE FROM friends WHERE (player = $0 AND other = $1) OR (player = $1 AND other = $0)", player, other);
        }
        else
        {
            state.Execute("INSERT OR REPLACE INTO friends VALUES ($0, $1, $2), ($1, $0, $3)", player, other, (int)status, (int)mirrored);
        }

        // Each side gets the relation described from his own view: the other by push, the player
        // as the return value.
        pushes.Send(state, other, Describe(state, player, mirrored));
        return Describe(state, other, status);
    }
}
