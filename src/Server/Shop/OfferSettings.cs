namespace Fennow.Server.Shop;

/// <summary>A bundle of the type OFFER, and when it is on sale.</summary>
public sealed class OfferSettings
{
    public long id;
    public string displayType = "";
    public string campaignCode = "";
    public long shopBundleId;
    public int value;
    public Schedule schedule = new();
}
