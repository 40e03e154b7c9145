/*
 * Fills a skin's slot with its name, its low-resolution store texture and the price of the bundle
 * that sells it.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A skin on its shelf: <c>screens/shop/SkinSlot</c>.</summary>
public sealed class ShopScreenSkinSlot : ShopSlot<ShopScreenSkinSlotVisualData>
{
    public required Text SkinNameTxt { get; set; }

    public required TextureItem SkinImage { get; set; }

    public required SceneObject DaySupportObject { get; set; }

    public required SceneObject NightSupportObject { get; set; }

    public override void Show(ShopScreenSkinSlotVisualData data)
    {
        SkinNameTxt.Term = data.Skin.SkinName;
        SkinImage.UpdateTextureIfValid(data.Skin.LowResStoreTexure);
        // IsDay switches the two supports in opposite ways, so a refilled slot shows the right one
        // and not both.
        DaySupportObject.SetActive(data.IsDay);
        NightSupportObject.SetActive(!data.IsDay);
        PriceTag.Show(Price.Of(data.Bundle));
    }
}
