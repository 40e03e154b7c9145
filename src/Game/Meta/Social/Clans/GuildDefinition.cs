using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>The player's clan as it is now, and nothing from the content: it keeps the services' record in step with every change.</summary>
public sealed class GuildDefinition(GuildDto dto)
{
    private readonly List<GuildMember> memberList = dto.members.ConvertAll(static member => new GuildMember(member));

    public GuildDto Dto => dto;

    public long GuildID => dto.id;

    public string GuildName => dto.name;

    public string GuildDesc => dto.description;

    /// <summary>The services' number of the banner; <see cref="Protocol.Identifiers.IdMapping.GetGuildBannerId"/> gives its identifier.</summary>
    public int BannerId => dto.icon;

    public int Location => dto.location;

    public GuildType GuildType => dto.type;

    public int MinimumPoints => dto.minimumRankingPoint;

    public int AveragePoints
    {
        get => dto.avgRankingPoints;
        set => dto.avgRankingPoints = value;
    }

    /// <summary>Gathered towards the clan's objective.</summary>
    public int Trophies
    {
        get => dto.trophies;
        set => dto.trophies = value;
    }

    public IReadOnlyList<GuildMember> MemberList => memberList;

    /// <summary>The players who have asked to join and wait for an answer.</summary>
    public IReadOnlyList<GuildUserDto> JoinRequest => dto.users;

    public void UpdateGuild(GuildUpdatedEventDto update)
    {
        dto.description = update.description;
        dto.icon = update.icon;
        dto.type = update.type;
        dto.minimumRankingPoint = update.minimumRankingPoint;
        dto.location = update.location;
    }

    public GuildUserDto? GetJoinRequestById(long userId) => dto.users.Find(user => user.userId == userId);

    /// <returns>Nothing when that player waits already.</returns>
    public GuildUserDto? AddJoinRequest(GuildUserDto request)
    {
        if (GetJoinRequestById(request.userId) is not null)
        {
            return null;
        }

        dto.users.Add(request);
        return request;
    }

    public GuildUserDto? RemoveJoinRequest(long userId) => GetJoinRequestById(userId) is { } request && dto.users.Remove(request) ? request : null;

    public GuildMember? GetMember(long userId) => memberList.Find(member => member.UserID == userId);

    public GuildMember AddMember(GuildMemberDto joined)
    {
        dto.members.Add(joined);
        memberList.Add(new GuildMember(joined));
        return memberList[^1];
    }

    public void RemoveMember(GuildMember member)
    {
        dto.members.Remove(member.Dto);
        memberList.Remove(member);
    }
}
