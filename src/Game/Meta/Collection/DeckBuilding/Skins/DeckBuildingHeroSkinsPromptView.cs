/*
 * Splits one list of skins into a day row and a night row, and describes the active skin beside
 * them. SetSkinList redraws both rows and the details together, so the frame around a tile and the
 * buttons speak of the same skin. A pressed tile only raises SkinSelected; the frame moves when
 * the controller calls SetSkinList again. The equip and purchase events carry no skin, as the
 * controller knows the active one.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.DeckBuilding.Heroes;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Skins;

/// <summary>The skins of a hero for the day and for the night, below the stage that shows the chosen one.</summary>
public sealed class DeckBuildingHeroSkinsPromptView : ScreenView
{
    public event Action<SkinDatabaseEntry>? SkinSelected;

    public event Action? SkinEquipButtonClicked;

    public event Action? SkinPurchaseButtonClicked;

    public required HeroTitle HeroTitle { get; set; }

    public required Text SkinNameLabel { get; set; }

    /// <summary>Shown for a skin of the day.</summary>
    public required SceneObject SunpopLabel { get; set; }

    /// <summary>Shown for a skin of the night.</summary>
    public required SceneObject VivariradLabel { get; set; }

    public required Repeater DaySkinContainer { get; set; }

    public required Repeater NightSkinContainer { get; set; }

    public required SceneObject PurchaseButton { get; set; }

    public required PriceTag PriceTag { get; set; }

    public required SceneObject EquipButton { get; set; }

    public required SceneObject EquippedWrapper { get; set; }

    public required SceneObject NotOnSaleWrapper { get; set; }

    /// <param name="skins">In their order.</param>
    public void SetSkinList(DeckBuildingSkinSelectionVisualData active, IReadOnlyList<DeckBuildingSkinSelectionVisualData> skins)
    {
        // Filtering keeps the order of the list, so each row follows the order given by the
        // controller.
        DaySkinContainer.Show<DeckBuildingSkinSelection, DeckBuildingSkinSelectionVisualData>(skins.Where(IsForDay), ShowTile);
        NightSkinContainer.Show<DeckBuildingSkinSelection, DeckBuildingSkinSelectionVisualData>(skins.Where(static data => !IsForDay(data)), ShowTile);
        ShowActive(active);

        // Compares the skins and not the visual data around them, because the controller builds
        // the active one separately from those in the list.
        void ShowTile(DeckBuildingSkinSelection tile, DeckBuildingSkinSelectionVisualData data) =>
            tile.Set(data, isOn: data.Skin == active.Skin, () => SkinSelected?.Invoke(data.Skin));
    }

    public void OnEquipClick() => SkinEquipButtonClicked?.Invoke();

    public void OnPurchaseClick() => SkinPurchaseButtonClicked?.Invoke();

    /// <summary>
    /// Whatever is not of the day lands in the night row and gets the night label.
    /// </summary>
    private static bool IsForDay(DeckBuildingSkinSelectionVisualData data) => data.Skin.ClockCycle == EClockCycle.Day;

    private void ShowActive(DeckBuildingSkinSelectionVisualData data)
    {
        SkinNameLabel.Term = data.Skin.SkinName;
        SunpopLabel.SetActive(IsForDay(data));
        VivariradLabel.SetActive(!IsForDay(data));
        // One of the next four objects is on for each state. Locked with a price gives the
        // purchase button, Locked without one gives NotOnSaleWrapper, and Available and Equipped
        // give their own, whether or not a price exists.
        PurchaseButton.SetActive(data is { State: ESkinState.Locked, Cost: not null });
        NotOnSaleWrapper.SetActive(data is { State: ESkinState.Locked, Cost: null });
        EquipButton.SetActive(data.State == ESkinState.Available);
        EquippedWrapper.SetActive(data.State == ESkinState.Equipped);
        // Without a cost the tag keeps its former price, and the purchase button is off in that
        // case.
        if (data.Cost is { } price)
        {
            PriceTag.Show(price);
        }
    }
}
