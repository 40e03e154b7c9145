namespace Fennow.Protocol.Backend.Balancing;

public sealed class GetProgressionRewardResponse
{
    /// <summary>"CARD" for the levels of cards, "USER" for those of players.</summary>
    public Dictionary<string, ProgressionRewardDto[]> xpRequiredPerLevel = [];
}
