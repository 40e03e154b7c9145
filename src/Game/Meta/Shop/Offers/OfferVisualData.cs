/*
 * Fills a banner from an offer and keeps its countdown and button up to date. Show sets the texts
 * that stay the same and then calls Update, which goes on to compare the time left with the second
 * last shown. The texts are composed through callbacks that receive the translations and number
 * format.
 */
using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>An offer's banner, the same in the carousel and in the prompt: <c>screens/shop/offers/Banner</c>. It counts down by itself.</summary>
public sealed class OfferVisualData : Component, IUpdated
{
    /// <summary>
    /// The whole seconds last written to the timer. Null differs from any number, so Show resets it
    /// to force a new text even if the new offer has the same time left.
    /// </summary>
    private long? shownSeconds;

    public event Action? Clicked;

    public ShopOffer? Offer { get; private set; }

    public required UButton PurchaseButton { get; set; }

    public required Text Timer { get; set; }

    public required Text Price { get; set; }

    public required Text GoodsTxt { get; set; }

    public required Text RebateTxt { get; set; }

    /// <summary>Only the week-long offer points to a pack on the gold shelf.</summary>
    public Text? RareCoinsTxt { get; set; }

    public void Show(ShopOffer offer)
    {
        (Offer, shownSeconds) = (offer, null);
        Price.Compose(texts => $"{texts["Screens/SpecialOffer/Welcome/buy"]} {offer.Bundle.hardCurrencyCost}<size=120%><sprite=42>");
        GoodsTxt.Compose(texts => Goods(offer.Bundle, texts));
        RebateTxt.ShowRebate(offer.Bundle);
        // The line about the gold shelf is left alone if the pack is not in the catalogue or has
        // no items. The quantity comes from its first item. A rebate of 25 becomes 0.25, which the
        // percent format turns back into 25; the decimal divisor keeps the fraction.
        if (GameEngine.Module<IShopModule>().GetBundle(ShopBundleType.SOFT_CURRENCY, WeekLongDto.GoldPackId) is { items: [var gold, ..] } pack)
        {
            RareCoinsTxt?.Compose(texts => texts.Get(
                "Screens/SpecialOffer/goldShelf",
                ("quantity", string.Create(texts.Numbers, $"x {gold.quantity:n0}")),
                ("percent", string.Create(texts.Numbers, $"{pack.rebatePercentage / 100m:0%}"))));
        }

        // Sets the button and timer at once, without waiting for the next update.
        Update();
    }

    public void OnButtonClick() => Clicked?.Invoke();

    public void Update()
    {
        // Updates can come before Show has given the banner an offer.
        if (Offer is null)
        {
            return;
        }

        PurchaseButton.Interactable = Offer.IsRunning;
        // Fractions are cut off, so 59.9 seconds show as 59, and the text is composed again only
        // when the whole second changes.
        if ((long)Offer.TimeLeft.TotalSeconds is var seconds && seconds != shownSeconds)
        {
            shownSeconds = seconds;
            // An offer without special data is the week-long one, which counts in days. With 30
            // hours left it shows 1 day and 06 hours, any other offer 30 hours.
            var (left, isWeekLong) = (TimeSpan.FromSeconds(seconds), Offer.Special is null);
            Timer.Compose(texts => $"{texts["Screens/SpecialOffer/Welcome/end"]} {Countdown(left, withDays: isWeekLong, texts)}");
        }
    }

    /// <summary>To the second: "02 h 04 min 06 s", and with the days before it "5 d 02 h 04 min 06 s".</summary>
    private static string Countdown(TimeSpan left, bool withDays, Texts texts) => texts.Get(
        withDays ? "Screens/SpecialOffer/countdownWithDays" : "Screens/SpecialOffer/countdown",
        ("days", left.Days), ("hours", $"{(withDays ? left.Hours : (int)left.TotalHours):00}"), ("minutes", $"{left.Minutes:00}"), ("seconds", $"{left.Seconds:00}"));

    /// <summary>
    /// Chests come first, then gold, joined by plus signs. Two chest items with the same translated
    /// name become one entry with "2 x" before it, while each gold item keeps its own entry.
    /// </summary>
    private static string Goods(ShopBundleDto bundle, Texts texts)
    {
        var chests = GameEngine.Module<IChestModule>().ChestsData;
        var names = bundle.items.Where(static item => item.Type == ShopItemType.CHEST).CountBy(item => texts[chests[(ChestSubtype)item.itemId].ChestName])
            .Select(static chest => chest.Value > 1 ? $"{chest.Value} x {chest.Key}" : chest.Key);
        // The namespace is spelled out because Price alone means this banner's text.
        var gold = bundle.items.Where(static item => item.Type == ShopItemType.SOFT_CURRENCY)
            .Select(item => string.Create(texts.Numbers, $"{item.quantity:n0} {Paying.Price.Gold(item.quantity).TextIcon}"));
        return string.Join(" + ", names.Concat(gold));
    }
}
