namespace Fennow.Protocol.Backend.Social;

/// <summary>The clan has come nearer to its objective.</summary>
public sealed class GuildObjectiveUpdatedDto
{
    public int trophies;
}
