namespace Fennow.Protocol.Backend.Social;

public sealed class SearchGuildRequest
{
    public string name = "";

    /// <summary>The name of a <see cref="GuildType"/>, or nothing for both.</summary>
    public string? guildType;
    public int location;
    public bool suggestion;
    public int firstResult;
    public int maxResults;
    public int avgRankingPoints;
}
