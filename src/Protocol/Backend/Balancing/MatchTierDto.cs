namespace Fennow.Protocol.Backend.Balancing;

public sealed class MatchTierDto
{
    public int tier;
    public int minTrophy;

    /// <summary>Negative: without an upper bound.</summary>
    public int maxTrophy;

    /// <summary>So far below the tier a player still keeps it.</summary>
    public int demotionBuffer;
}
