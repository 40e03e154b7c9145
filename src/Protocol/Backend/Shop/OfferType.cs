namespace Fennow.Protocol.Backend.Shop;

/// <summary>Where an offer shows itself.</summary>
public enum OfferType
{
    POPUP_ONLY = 0,
    SHOP_BANNER = 1,
    POPUP = 2,
}
