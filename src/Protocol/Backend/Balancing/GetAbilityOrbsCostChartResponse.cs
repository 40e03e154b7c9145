namespace Fennow.Protocol.Backend.Balancing;

public sealed class GetAbilityOrbsCostChartResponse
{
    /// <summary>By the count of abilities that the hero has paid for, with the next one.</summary>
    public Dictionary<string, int> abilityOrbsCosts = [];
    public Dictionary<string, int> worldEnchantOrbsCosts = [];
}
