using Fennow.Game.Meta.Shop.Offers;

namespace Fennow.Game.Meta.Shop;

/// <summary>How the shop shows what the services only know by a code.</summary>
public sealed class ShopModuleConfig
{
    public IReadOnlyList<ShopSoftCurrencyEntry> SoftCurrencyEntries { get; init; } = [];

    /// <summary>That of the week-long offer's bundle among them.</summary>
    public IReadOnlyList<ShopOfferData> OfferDatas { get; init; } = [];

    /// <param name="id">The code of the gold pack's bundle.</param>
    public ShopSoftCurrencyEntry? GetSoftCurrencyEntry(string id) => SoftCurrencyEntries.FirstOrDefault(entry => entry.Id == id);
}
