/*
 * Holds the parts of the shop screen and stands between them and whoever supplies the data. Card,
 * chest and coin data go straight into their repeaters, whose clicks come back out as this view's
 * events with the clicked entry. Skins and offers have sections of their own, which callers reach
 * through the properties.
 */
using Fennow.Engine.UI;
using Fennow.Game.Meta.Shop.Offers;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>The shop from top to bottom: offers, daily deals, chests, gold and skins.</summary>
public sealed class ShopScreenView : ScreenView
{
    public event Action<ShopScreenCardSlotVisualData>? CardSlotClicked;

    public event Action<ShopScreenChestSlotVisualData>? ChestSlotClicked;

    public event Action<ShopScreenCoinSlotVisualData>? CoinSlotClicked;

    public required ScrollViewControl ScrollControl { get; set; }

    public required OfferCarousel OffersSection { get; set; }

    public required CountdownText CardOfferTxt { get; set; }

    public required Repeater CardsContainer { get; set; }

    public required Repeater ChestsContainer { get; set; }

    public required Repeater CoinsContainer { get; set; }

    public required SkinShelf SkinSection { get; set; }

    public void SetCardSlotDatas(IEnumerable<ShopScreenCardSlotVisualData> data) =>
        CardsContainer.Fill(data, card => CardSlotClicked?.Invoke(card));

    public void SetChestSlotDatas(IEnumerable<ShopScreenChestSlotVisualData> data) =>
        ChestsContainer.Fill(data, chest => ChestSlotClicked?.Invoke(chest));

    public void SetCoinSlotDatas(IEnumerable<ShopScreenCoinSlotVisualData> data) =>
        CoinsContainer.Fill(data, pack => CoinSlotClicked?.Invoke(pack));

    public void UpdateCardOfferTimer(float seconds) => CardOfferTxt.Show(seconds);

    public void JumpToSection(EShopSection section)
    {
        // The default section yields null and so leaves the scroll position alone. Sections
        // without an arm of their own, such as DailyDealSection and DeduzoziRection, end at the
        // cards. For skins the target is the shelf's first active child, and First throws if there
        // is none.
        var shelf = section switch
        {
            EShopSection.DefaultSection => null,
            EShopSection.ChestSection => ChestsContainer.Object,
            EShopSection.CoinSection => CoinsContainer.Object,

            // Their middle may be screens away from their beginning.
            EShopSection.SkinSection => SkinSection.Object.Children.First(static part => part.IsActiveSelf),
            _ => CardsContainer.Object,
        };
        if (shelf?.Transform is RectTransform area)
        {
            // The scroll control's coroutine is cancelled first, so that it does not compete with
            // the new movement.
            ScrollControl.CancelCoroutine();
            ScrollControl.CenterOnItem(area, useLerp: true);
        }
    }
}
