/*
 * Seats players in clans and takes them out again by writing the members table within the caller's
 * transaction. Join seats a player at once in a public clan but files an application in a private
 * one, which a leader later settles through Answer; both ways in end in Welcome. Quit and Kick
 * both end in Remove. The methods that can refuse make their checks before their own writes, and
 * those that return a bare Refusal return null for success.
 */
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Accounts;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Storage;
using static Fennow.Protocol.Backend.Social.EGuildError;

namespace Fennow.Server.Clans;

/// <summary>Who comes into a clan, what he may do there, and how he goes.</summary>
internal sealed class Memberships(ClanSettings settings, ServerClock clock, ClanNews news, Applications applications, ClanStandings standings)
{
    public Answer<JoinGuildResponse> Join(Transaction state, Profile player, long clanId)
    {
        if (Clan.Find(state, clanId) is not { } clan)
        {
            return Refusal.Of(GUILD_NOT_FOUND);
        }

        // The arms are tried from the top, so their order decides which error a player reads when
        // several apply: one who is already in a clan reads that, even if this clan is full too. A
        // waiting applicant of a clan that is now public passes the WAITING_APPROVAL arm and still
        // has to pass the last room check. GUILD_FULL stands for a lack of seats as well as for a
        // lack of room among the applications.
        var error = applications.StatusOf(state, player.Id, clan.Id) switch
        {
            _ when Member.Find(state, player.Id) is not null => ALREADY_GUILD_MEMBER,
            _ when clan.Size >= settings.maxMembers => GUILD_FULL,
            _ when player.Trophies < clan.Minimum => NOT_ENOUGH_RANKING_POINTS,

            // A clan that has opened its doors since lets him in.
            GuildUserStatus.WAITING_APPROVAL when clan.Type == GuildType.PRIVATE => ALREADY_WAITING_APPROVAL,
            GuildUserStatus.REFUSED => REFUSED,
            GuildUserStatus.KICKED => KICKED,
            _ when clan.Type == GuildType.PRIVATE && !applications.HasRoomFor(state, player.Id, clan.Id) => GUILD_FULL,
            _ when clan.Type == GuildType.PUBLIC && !HasRoomFor(state, player.Id, clan.Id) => GUILD_FULL,
            _ => NO_ERROR,
        };
        if (error != NO_ERROR)
        {
            return Refusal.Of(error);
        }

        if (clan.Type == GuildType.PRIVATE)
        {
            applications.Add(state, player, clan.Id);
            return new JoinGuildResponse { status = GuildUserStatus.WAITING_APPROVAL };
        }

        Welcome(state, clan, player);
        return new JoinGuildResponse { status = GuildUserStatus.MEMBER };
    }

    public Refusal? Answer(Transaction state, Member leader, ProcessGuildJoinRequest answer)
    {
        var clan = Clan.Find(state, leader.ClanId)!;
        // Rank is checked first, so a plain member learns nothing about who has applied. Only
        // acceptance needs a free seat; a full clan can still turn applicants down.
        var error = !leader.IsLeader ? PERMISSION_DENIED
            : applications.StatusOf(state, answer.userId, clan.Id) != GuildUserStatus.WAITING_APPROVAL ? GUILD_JOIN_REQUEST_NOT_FOUND
            : answer.accepted && clan.Size >= settings.maxMembers ? GUILD_FULL
            : NO_ERROR;
        if (error != NO_ERROR)
        {
            return Refusal.Of(error);
        }

        var applicant = Profile.Find(state, answer.userId)!;
        if (answer.accepted)
        {
            Welcome(state, clan, applicant);
        }
        else
        {
            applications.Refuse(state, applicant, clan.Id);
        }

        return null;
    }

    /// <summary>
    /// The founder's trophies count from this moment, without the delay that Welcome adds, and
    /// nothing is announced or recounted here.
    /// </summary>
    public void SeatFounder(Transaction state, long clan, Profile founder) => Seat(state, clan, founder, GuildRank.MASTER, clock.Milliseconds);

    public Answer<QuitGuildResponse> Quit(Transaction state, Member member)
    {
        if (member.Rank == GuildRank.MASTER)
        {
            return Refusal.Of(GUILD_MASTER_CANNOT_QUIT);
        }

        Remove(state, member, new MemberQuitEventDto { userId = member.Id, name = member.Name });
        return new QuitGuildResponse { success = true };
    }

    public Refusal? Kick(Transaction state, Member leader, long player)
    {
        // A plain member reads PERMISSION_DENIED even when he names himself; only a leader gets
        // the error about kicking himself.
        if (!leader.IsLeader || player == leader.Id)
        {
            return Refusal.Of(leader.IsLeader ? CANNOT_KICK_OUT_YOURSELF : PERMISSION_DENIED);
        }

        // A player without a clan and one from another clan get the same answer.
        if (Member.Find(state, player) is not { } member || member.ClanId != leader.ClanId)
        {
            return Refusal.Of(CANNOT_KICK_MEMBER_FROM_ANOTHER_GUILD);
        }

        // Officers can remove plain members only; removing an officer takes the master.
        if (member.IsLeader && leader.Rank != GuildRank.MASTER)
        {
            return Refusal.Of(RANK_HIGHER_THAN_YOURS);
        }

        var kicked = new MemberKickedEventDto { userId = member.Id, name = member.Name };
        // The KICKED status is what Join later looks up to keep him from coming straight back.
        applications.Bar(state, member.Id, member.ClanId, GuildUserStatus.KICKED);
        // He is told by himself, because the announcement in Remove goes out when his row is
        // already gone.
        news.Tell(state, member.Id, kicked);
        Remove(state, member, kicked);
        return null;
    }

    public Refusal? ChangeRank(Transaction state, Member master, ChangeGuildMemberRankRequest change)
    {
        var members = Member.AllOf(state, master.ClanId);
        var rank = change.newRank;
        // MASTER cannot be handed out here, so this path never makes a second master.
        if (master.Rank != GuildRank.MASTER || rank is not (GuildRank.OFFICER or GuildRank.MEMBER))
        {
            return Refusal.Of(PERMISSION_DENIED);
        }

        if (members.Find(member => member.Id == change.userId) is not { } member)
        {
            return Refusal.Of(CANNOT_PROMOTE_MEMBER_FROM_ANOTHER_GUILD);
        }

        // RANK_NOT_HIGHER also answers a demotion of someone who is a plain member already. The
        // officers are counted before the update, hence the >=: with maxOfficer at 3, two officers
        // leave room for one more and three do not. Demotions have no such limit.
        var error = member.Id == master.Id ? CANNOT_PROMOTE_YOURSELF
            : member.Rank == rank ? RANK_NOT_HIGHER
            : rank == GuildRank.OFFICER && members.Count(other => other.Rank == rank) >= settings.maxOfficer ? PERMISSION_DENIED
            : NO_ERROR;
        if (error != NO_ERROR)
        {
            return Refusal.Of(error);
        }

        state.Execute("UPDATE members SET rank = $1 WHERE player = $0", member.Id, (int)rank);
        news.Announce(state, member.ClanId, new MemberRankUpdatedEventDto { userId = member.Id, name = member.Name, rank = rank });
        // A new officer may answer applications from now on, so he gets one event for each that is
        // already waiting.
        if (rank == GuildRank.OFFICER)
        {
            Applications.WaitingAt(state, member.ClanId).ForEach(applicant =>
                news.Tell(state, member.Id, new JoinRequestReceivedEventDto { userId = applicant.userId, name = applicant.name }));
        }

        return null;
    }

    private bool HasRoomFor(Transaction state, long player, long clan) =>
        Newcomers.LeaveRoomFor(state, player, Member.AllOf(state, clan).ConvertAll(static member => (long)member.Id), settings.maxMembers);

    private void Welcome(Transaction state, Clan clan, Profile player)
    {
        // His trophies count only after the unlock time: with an unlock of one hour, a player who
        // joins at 1,000,000 ms counts from 4,600,000. He is seated before the news and the
        // recount, so that both come when his row exists.
        Seat(state, clan.Id, player, GuildRank.MEMBER, clock.Milliseconds + (long)settings.ObjectiveUnlock.TotalMilliseconds);
        news.Announce(state, clan.Id, new MemberJoinedEventDto { userId = player.Id, name = player.Name, rankingPoints = player.Trophies });
        standings.Recount(state, clan);
    }

    private void Seat(Transaction state, long clan, Profile player, GuildRank rank, long countsFrom)
    {
        state.Execute("INSERT INTO members (clan, player, rank, counts_from) VALUES ($0, $1, $2, $3)", clan, player.Id, (int)rank, countsFrom);
        // Once seated he needs no applications any more; founders pass through here as well as
        // newcomers.
        applications.DropAllOf(state, player, clan);
    }

    /// <param name="farewell">For those who stay.</param>
    private void Remove(Transaction state, Member member, object farewell)
    {
        // Member rows are found by player alone, which relies on a player being in one clan at a
        // time; Join checks this before it seats anyone.
        state.Execute("DELETE FROM members WHERE player = $0", member.Id);
        state.Execute("DELETE FROM card_requests WHERE player = $0", member.Id);
        news.Announce(state, member.ClanId, farewell);
        // The clan is read anew after the deletion, so the recount does not start from a copy that
        // still includes him. It has to exist still: Quit turns the master away, and Kick protects
        // him from his officers.
        standings.Recount(state, Clan.Find(state, member.ClanId)!);
    }
}
