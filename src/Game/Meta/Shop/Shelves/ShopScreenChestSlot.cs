using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A chest on its shelf: <c>screens/shop/ChestSlot</c>.</summary>
public sealed class ShopScreenChestSlot : ShopSlot<ShopScreenChestSlotVisualData>
{
    public required Text RarityTxt { get; set; }

    public required TextureItem GodRayImage { get; set; }

    public required TextureItem ChestImage { get; set; }

    public override void Show(ShopScreenChestSlotVisualData data)
    {
        RarityTxt.Term = data.Chest.ChestName;
        GodRayImage.UpdateTextureIfValid(data.Chest.PopupTexture);
        ChestImage.UpdateTextureIfValid(data.Chest.MainTexture);
        PriceTag.Show(Price.Of(data.Bundle));
    }
}
