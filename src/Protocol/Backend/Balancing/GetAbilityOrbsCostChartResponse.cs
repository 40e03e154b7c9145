using System.Globalization;

namespace Fennow.Protocol.Backend.Balancing;

public sealed class GetAbilityOrbsCostChartResponse
{
    /// <summary>By the count of abilities that the hero has paid for, with the next one.</summary>
    public Dictionary<string, int> abilityOrbsCosts = [];
    public Dictionary<string, int> worldEnchantOrbsCosts = [];

    /// <summary>The orbs that a hero pays for one more ability; 0 when no price is listed.</summary>
    /// <param name="free">How many of the learned ones cost nothing.</param>
    public int PriceOfNext(int learned, int free) => abilityOrbsCosts.GetValueOrDefault((learned - free + 1).ToString(CultureInfo.InvariantCulture));
}
