using Fennow.Protocol.Backend.Shop;

namespace Fennow.Server.Shop;

/// <summary>What the shop keeps of a player.</summary>
public sealed class ShopState
{
    /// <summary>The day of the deals, in days since 1970.</summary>
    public long DealsDay { get; set; }

    public List<DailyDealDto> Deals { get; set; } = [];

    public List<SeenOffer> OffersSeen { get; set; } = [];

    /// <summary>The bundles that each player can buy only once.</summary>
    public List<long> BundlesBought { get; set; } = [];

    public List<string> CodesUsed { get; set; } = [];
}
