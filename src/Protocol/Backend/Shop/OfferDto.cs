namespace Fennow.Protocol.Backend.Shop;

/// <summary>A bundle that is on sale for a while. Times are milliseconds since 1970.</summary>
public sealed class OfferDto
{
    public long id;
    public string displayType = "";
    public string campaignCode = "";
    public long shopBundleId;
    public long startTimestamp;
    public long endTimestamp;
    public long nowTimestamp;
    public bool viewed;
    public int value;

    public OfferType DisplayType => MemberNamed.Of<OfferType>(displayType);
}
