using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Shop.Offers;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>The shop from top to bottom: offers, daily deals, chests, gold and skins.</summary>
public sealed class ShopScreenView : ScreenView
{
    private Shelf<ShopScreenCardSlotVisualData>? cardSlots;
    private Shelf<ShopScreenChestSlotVisualData>? chestSlots;
    private Shelf<ShopScreenCoinSlotVisualData>? coinSlots;

    public event Action<ShopScreenCardSlotVisualData>? CardSlotClicked;

    public event Action<ShopScreenChestSlotVisualData>? ChestSlotClicked;

    public event Action<ShopScreenCoinSlotVisualData>? CoinSlotClicked;

    public required ScrollViewControl ScrollControl { get; set; }

    public required OfferCarousel OffersSection { get; set; }

    public required CountdownText CardOfferTxt { get; set; }

    public required SceneObject CardsContainer { get; set; }

    public required Template CardSlotPrefab { get; set; }

    public required SceneObject ChestsContainer { get; set; }

    public required Template ChestSlotPrefab { get; set; }

    public required SceneObject CoinsContainer { get; set; }

    public required Template CoinSlotPrefab { get; set; }

    public required SkinShelf SkinSection { get; set; }

    public void SetCardSlotDatas(IReadOnlyList<ShopScreenCardSlotVisualData> data) =>
        (cardSlots ??= new(CardsContainer, CardSlotPrefab, card => CardSlotClicked?.Invoke(card))).Show(data);

    public void SetChestSlotDatas(IReadOnlyList<ShopScreenChestSlotVisualData> data) =>
        (chestSlots ??= new(ChestsContainer, ChestSlotPrefab, chest => ChestSlotClicked?.Invoke(chest))).Show(data);

    public void SetCoinSlotDatas(IReadOnlyList<ShopScreenCoinSlotVisualData> data) =>
        (coinSlots ??= new(CoinsContainer, CoinSlotPrefab, pack => CoinSlotClicked?.Invoke(pack))).Show(data);

    public void UpdateCardOfferTimer(float seconds) => CardOfferTxt.Show(seconds);

    public void JumpToSection(EShopSection section)
    {
        var shelf = section switch
        {
            EShopSection.DefaultSection => null,
            EShopSection.ChestSection => ChestsContainer,
            EShopSection.CoinSection => CoinsContainer,

            // Their middle may be screens away from their beginning.
            EShopSection.SkinSection => SkinSection.Object.Children.First(static part => part.IsActiveSelf),
            _ => CardsContainer,
        };
        if (shelf?.Transform is RectTransform area)
        {
            ScrollControl.CancelCoroutine();
            ScrollControl.CenterOnItem(area, useLerp: true);
        }
    }
}
