/*
 * Fills one chest slot, with the panel from the rarity that the visual data derives and the texts
 * and textures from the chest itself. The price comes from the bundle, in gold if it has a gold
 * cost and otherwise in shards.
 */
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A chest on its shelf: <c>screens/shop/ChestSlot</c>.</summary>
public sealed class ShopScreenChestSlot : ShopSlot<ShopScreenChestSlotVisualData>
{
    /// <summary>The panel below it all.</summary>
    public required Image SupportImage { get; set; }

    public required Text RarityTxt { get; set; }

    public required TextureItem GodRayImage { get; set; }

    public required TextureItem ChestImage { get; set; }

    public override void Show(ShopScreenChestSlotVisualData data)
    {
        if (data.RarityVisual is { } rarity)
        {
            SupportImage.Sprite = rarity.ShopSupportTextureId.Name;
        }

        // Takes the chest's name, not that of the rarity.
        RarityTxt.Term = data.Chest.ChestName;
        GodRayImage.UpdateTextureIfValid(data.Chest.PopupTexture);
        ChestImage.UpdateTextureIfValid(data.Chest.MainTexture);
        PriceTag.Show(Price.Of(data.Bundle));
    }
}
