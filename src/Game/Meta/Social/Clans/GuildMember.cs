using Fennow.Game.Meta.Social.Chat;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>A member of the player's clan: the services' record, which has just arrived, and what the chat knows.</summary>
public sealed class GuildMember(GuildMemberDto dto) : ChatUser
{
    public GuildMemberDto Dto => dto;

    public long UserID => dto.userId;

    public string Username => dto.name;

    public GuildRank Rank
    {
        get => dto.rank;
        set => dto.rank = value;
    }

    /// <summary>Whether a clan chest waits for the member.</summary>
    public bool HasGuildChest
    {
        get => dto.guildChest;
        set => dto.guildChest = value;
    }

    /// <summary>By this machine's clock, however wrong that is set.</summary>
    public DateTimeOffset ObjectiveUnlockDate { get; } = LocalDate.Of(dto.objectiveUnlockDate, dto.now);
}
