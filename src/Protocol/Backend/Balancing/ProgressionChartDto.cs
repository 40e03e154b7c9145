/*
 * Forms one row of the lists in GetProgressionChartResponse, with experience, currency and card
 * costs.
 */
namespace Fennow.Protocol.Backend.Balancing;

/// <summary>What reaching a level takes.</summary>
public sealed class ProgressionChartDto
{
    public int level;
    public string type = "";
    public int xpRequired;
    public int softCurrencyCost;
    public int cardCost;
}
