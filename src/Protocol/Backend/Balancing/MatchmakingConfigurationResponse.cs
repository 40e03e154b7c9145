namespace Fennow.Protocol.Backend.Balancing;

public sealed class MatchmakingConfigurationResponse
{
    /// <summary>By tier; "-1" holds the rules of tiers without their own.</summary>
    public Dictionary<string, PerPlayerConfigurationDto[]> tiers = [];
}
