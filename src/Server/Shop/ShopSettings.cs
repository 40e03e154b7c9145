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

    /// <summary>Bundles beside those that follow from the above. One that is not consumable is sold once to each player. Their rebate follows from the prices.</summary>
    public ShopBundleDto[] bundles = [];
    public OfferSettings[] offers = [];
    public Schedule? weekLongEvent;
    public CodeSettings[] codes = [];
}
