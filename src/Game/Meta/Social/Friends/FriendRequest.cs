using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>A wish to be friends, of the player or of somebody else. It describes the other one.</summary>
public sealed record FriendRequest(FriendDto Dto)
{
    public long UserID => Dto.userId;

    public string Username => Dto.targetName;

    public string? GuildName => Dto.guildName;

    public int GuildIcon => Dto.guildIcon;
}
