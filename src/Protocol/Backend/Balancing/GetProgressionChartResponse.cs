namespace Fennow.Protocol.Backend.Balancing;

public sealed class GetProgressionChartResponse
{
    /// <summary>"CARD" for the levels of cards, "USER" for those of players.</summary>
    public Dictionary<string, ProgressionChartDto[]> xpRequiredPerLevel = [];
}
