/*
 * Fills the prompt with a card, its rarity, its time of day and the state of the deal, and turns
 * clicks into events for the controller. SetCardData runs at opening and again after a purchase,
 * so ShowButtons sets each part's visibility both ways instead of relying on what was shown
 * before. DisplayPurchaseFX plays on top of that with the colour that SetCardData has left in the
 * light.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>A daily deal's card, with a button for one copy and one for all that are left.</summary>
public sealed class ShopCardDetailsPromptView : ScreenView
{
    public event Action? BuyUnitButtonClicked;

    public event Action? BuyBundleButtonClicked;

    public required Image Panel { get; set; }

    public required Text TitleTxt { get; set; }

    public required Text RarityTxt { get; set; }

    public required Text CardTypeTxt { get; set; }

    public required Text DescriptionTxt { get; set; }

    public required Image GodRayImage { get; set; }

    public required CardWidget Card { get; set; }

    public required Text CardCountRemaining { get; set; }

    public required SceneObject ButtonsObject { get; set; }

    public required SceneObject PurchasedObject { get; set; }

    public required Text PurchasedTxt { get; set; }

    public required ShopCardDetailsBuyButton ButtonUnit { get; set; }

    /// <summary>
    /// Stands in for ButtonUnit when a single copy costs nothing; ShowButtons shows one of the two.
    /// </summary>
    public required SceneObject ButtonFreeUnit { get; set; }

    public required ShopCardDetailsBuyButton ButtonBundle { get; set; }

    public required SceneObject CloseButton { get; set; }

    /// <summary>Has the states "Unit" and "Bundle".</summary>
    public required Animator PurchaseFx { get; set; }

    /// <summary>The light of a purchase, which takes the rarity's colour.</summary>
    public required Image FxImage { get; set; }

    public void SetCardData(ShopScreenCardSlotVisualData data)
    {
        TitleTxt.Term = data.Definition.CardName;
        DescriptionTxt.Describe(data.Definition.CardDesc);
        Card.Show(data.Card);
        // A card without a rarity visual keeps the texts, panel and colours that were there
        // before.
        if (data.Card.RarityVisual is { } rarity)
        {
            (RarityTxt.Term, RarityTxt.Color) = (rarity.RarityLocId, rarity.TextColor);
            Panel.Sprite = rarity.PopupSupportTextureId.Name;
            // The purchase light is coloured here, ahead of time, so the card must be set before
            // DisplayPurchaseFX plays.
            GodRayImage.Color = FxImage.Color = rarity.RayOfGodColor;
        }

        if (data.Card.ClockCycleVisual is { } cycle)
        {
            (CardTypeTxt.Term, CardTypeTxt.Color) = (cycle.ClockCycleLocId, cycle.TextColor);
        }

        ShowButtons(data);
    }

    public void DisplayPurchaseFX(ERarity rarity, bool isBundle)
    {
        PurchaseFx.SetTrigger(isBundle ? "Bundle" : "Unit");
        // A bundle has one sound for all rarities. For a single copy the sound's name is built
        // from the enum member's name, so renaming a member of ERarity also changes which sound is
        // asked for.
        InterfaceSounds.Play(new SoundId(isBundle ? "SFX_Purchase_Bundle" : $"SFX_Purchase_{rarity}"));
    }

    public void OnBuyUnitButtonClick() => BuyUnitButtonClicked?.Invoke();

    public void OnBuyBundleButtonClick() => BuyBundleButtonClicked?.Invoke();

    /// <summary>
    /// With 3 copies left, both the single copy and the bundle of 3 are offered. With 1 left the
    /// bundle button goes, as it would sell the same single copy.
    /// </summary>
    private void ShowButtons(ShopScreenCardSlotVisualData data)
    {
        var remaining = data.Deal.remainingQuantity;
        CardCountRemaining.SetTerm("Screens/ShopScreen/txtRemaining", ("number", remaining));
        ButtonUnit.SetButtonInfo(data.UnitPrice, 1);
        ButtonUnit.Object.SetActive(!data.UnitPrice.IsFree);
        ButtonFreeUnit.SetActive(data.UnitPrice.IsFree);
        ButtonBundle.SetButtonInfo(data.BundlePrice, remaining);
        ButtonBundle.Object.SetActive(remaining > 1);
        ButtonsObject.SetActive(!data.IsAlreadyPurchased);
        PurchasedObject.SetActive(data.IsAlreadyPurchased);
        PurchasedTxt.Term = data.PurchasedTerm;
        // The buy buttons have just given way to the purchased notice, so the focus moves to a
        // control that still has a use.
        if (data.IsAlreadyPurchased)
        {
            Platform.Interface.Focus.Select(CloseButton);
        }
    }
}
