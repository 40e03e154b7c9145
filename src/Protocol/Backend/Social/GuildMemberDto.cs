namespace Fennow.Protocol.Backend.Social;

public sealed class GuildMemberDto
{
    public long userId;
    public string name = "";
    public GuildRank rank;

    /// <summary>A clan chest waits for the member.</summary>
    public bool guildChest;

    /// <summary>In milliseconds since 1970, as is the next.</summary>
    public long now;
    public long objectiveUnlockDate;
    public int rankingPoints;
}
