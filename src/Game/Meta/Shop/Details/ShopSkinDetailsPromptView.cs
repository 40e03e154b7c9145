/*
 * Fills the prompt from one skin's data and passes clicks on its two buttons to the controller as
 * events. The day flag picks both the wearer's sentence and the backdrop.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>A skin from head to foot, before its time of day, and the button that buys it.</summary>
public sealed class ShopSkinDetailsPromptView : ScreenView
{
    public event Action? CloseButtonClicked;

    public event Action? BuyButtonClicked;

    public required Text TitleTxt { get; set; }

    /// <summary>Says whose it is, and when it is worn.</summary>
    public required Text WearerTxt { get; set; }

    public required TextureItem SkinImage { get; set; }

    public required SceneObject DaySupportObject { get; set; }

    public required SceneObject NightSupportObject { get; set; }

    public required PriceTag PriceTag { get; set; }

    public void SetSkinData(ShopScreenSkinSlotVisualData data)
    {
        TitleTxt.Term = data.Skin.SkinName;
        // The hero's name is itself a term, so it is looked up in the same texts before it is put
        // into the sentence.
        WearerTxt.Compose(texts => texts.Get(
            data.IsDay ? "Screens/ShopScreen/txtWornByDay" : "Screens/ShopScreen/txtWornByNight", ("hero", texts[data.Hero.HeroName])));
        SkinImage.UpdateTextureIfValid(data.Skin.HighResStoreTexure);
        // The two backdrops get opposite values, so exactly one of them is switched on.
        DaySupportObject.SetActive(data.IsDay);
        NightSupportObject.SetActive(!data.IsDay);
        // Derived from the same bundle that the controller charges for, which keeps the shown
        // price and the asked one alike.
        PriceTag.Show(Price.Of(data.Bundle));
    }

    public void OnCloseButtonClick() => CloseButtonClicked?.Invoke();

    public void OnBuyButtonClick() => BuyButtonClicked?.Invoke();
}
