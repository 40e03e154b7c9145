/*
 * Fills one slot of the daily deals from its visual data: texts and colours from the card's
 * definition and rarity, the rest from the deal's remaining copies and unit price. Shelf.Fill
 * calls Show on the same slot again with later data, so each switch is set both on and off.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A daily deal on its shelf: <c>screens/shop/CardSlot</c>.</summary>
public sealed class ShopScreenCardSlot : ShopSlot<ShopScreenCardSlotVisualData>
{
    /// <summary>The panel below it all.</summary>
    public required Image SupportImage { get; set; }

    public required Text CardTitleTxt { get; set; }

    public required Text RarityTxt { get; set; }

    public required Image GodRayImage { get; set; }

    public required CardWidget Card { get; set; }

    public required SceneObject BuyObject { get; set; }

    public required SceneObject FreeObject { get; set; }

    public required SceneObject PurchasedObject { get; set; }

    public required Text PurchasedTxt { get; set; }

    public override void Show(ShopScreenCardSlotVisualData data)
    {
        CardTitleTxt.Term = data.Definition.CardName;
        if (data.Card.RarityVisual is { } rarity)
        {
            (RarityTxt.Term, RarityTxt.Color, GodRayImage.Color) = (rarity.RarityLocId, rarity.TextColor, rarity.RayOfGodColor);
            SupportImage.Sprite = rarity.ShopSupportTextureId.Name;
        }

        // The copy made by "with" gets the lock, and the card in data stays as it was.
        Card.Show(data.Card with { IsLocked = data.IsAlreadyPurchased });
        GodRayImage.Object.SetActive(!data.IsAlreadyPurchased);
        BuyObject.SetActive(!data.IsAlreadyPurchased);
        PurchasedObject.SetActive(data.IsAlreadyPurchased);
        PurchasedTxt.Term = data.PurchasedTerm;
        // A singleCardPrice of 0 shows FreeObject and hides the tag; 50 does the reverse.
        FreeObject.SetActive(data.UnitPrice.IsFree);
        PriceTag.Object.SetActive(!data.UnitPrice.IsFree);
        PriceTag.Show(data.UnitPrice);
    }
}
