using Fennow.Protocol.Backend.Shop;

namespace Fennow.Server.Shop;

public sealed class ShopSettings
{
    public DealSettings[] deals = [];

    /// <summary>By kind, in shards.</summary>
    public Dictionary<string, int> chests = [];
    public GoldPackSettings[] goldPacks = [];

    /// <summary>In shards.</summary>
    public int skinPrice;
    public int codeTriesPerMinute;

    /// <summary>Bundles beside those that follow from the above; offers sell them.</summary>
    public ShopBundleDto[] bundles = [];
    public OfferDto[] offers = [];
    public WeekLongSettings? weekLongEvent;
    public CodeSettings[] codes = [];
}
