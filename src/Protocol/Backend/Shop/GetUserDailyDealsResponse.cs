namespace Fennow.Protocol.Backend.Shop;

/// <summary>The cards on sale today. Times are seconds since 1970.</summary>
public sealed class GetUserDailyDealsResponse
{
    public DailyDealDto[] dailyDeals = [];
    public long dailyDealsExpiration;
    public long now;
}
