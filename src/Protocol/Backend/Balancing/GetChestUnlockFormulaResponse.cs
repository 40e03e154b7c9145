namespace Fennow.Protocol.Backend.Balancing;

/// <summary>The price of opening a chest before its time.</summary>
public sealed class GetChestUnlockFormulaResponse
{
    /// <summary>Seconds for each step of the price.</summary>
    public int currencyTimeInterval;

    /// <summary>Shards for each step.</summary>
    public int currencyCostInterval;

    /// <summary>Up to so many steps it costs nothing.</summary>
    public int chestOpeningFreeInterval;

    /// <summary>The shards for so many seconds. Beyond the free steps all are charged, those too.</summary>
    public int PriceOf(long seconds)
    {
        var steps = (int)((seconds + currencyTimeInterval - 1) / currencyTimeInterval);
        return steps > chestOpeningFreeInterval ? steps * currencyCostInterval : 0;
    }
}
