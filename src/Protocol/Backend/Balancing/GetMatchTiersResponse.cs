namespace Fennow.Protocol.Backend.Balancing;

public sealed class GetMatchTiersResponse
{
    /// <summary>By their numbers, ascending.</summary>
    public Dictionary<string, MatchTierDto> matchTiersByTier = [];
}
