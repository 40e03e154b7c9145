namespace Fennow.Protocol.Backend.Balancing;

/// <summary>When each table was last changed. The client asks only for tables that are newer than its own.</summary>
public sealed class GetGameBalancingModificationResponse
{
    public long progressionChartLastModified;
    public long progressionRewardLastModified;
    public long chestConfigLastModified;
    public long chestStatsLastModified;
    public long tiersLastModified;
    public long heroLevelUpLastModified;
    public long abilityOrbsCostsLastModified;
    public long guildLastModified;
}
