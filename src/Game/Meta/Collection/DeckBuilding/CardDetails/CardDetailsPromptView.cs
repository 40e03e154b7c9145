/*
 * Draws a card's face, texts, levels, copies and price from one set of visual data, and leaves the
 * numbers to ShowStats in the subclasses. The controller calls Show first and SetButtonsEnabled
 * after it, because Show settles whether the upgrade button is chosen. For an upgrade it plays
 * PlayUpgradeCardSequence with the old copies, then calls Show again with the new data. Presses go
 * out as events.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>A card in full, with its way to the next level: <c>screens/deck/CardDetails</c>. Spells and hirelings add their numbers.</summary>
public abstract class CardDetailsPromptView : ScreenView
{
    private const double DrainSeconds = 0.5;

    public event Action? EquipButtonClicked;

    public event Action? UpgradeButtonClicked;

    public required SceneObject Veil { get; set; }

    public required Image Panel { get; set; }

    public required CardWidget Card { get; set; }

    public required Text NameTxt { get; set; }

    public required Text RarityTxt { get; set; }

    public required Text DescriptionTxt { get; set; }

    /// <summary>In the simplified form it takes the place of <see cref="DetailsPanel"/>.</summary>
    public required SceneObject SimplePanel { get; set; }

    public required Text TierTxt { get; set; }

    public required SceneObject DetailsPanel { get; set; }

    public required Text CurrentLevelTxt { get; set; }

    public required Text NextLevelTxt { get; set; }

    public required CardUpgradeProgressBar ProgressBar { get; set; }

    public required Button EquipButton { get; set; }

    public required SceneObject EquippedWrapper { get; set; }

    public required Button UpgradeButton { get; set; }

    public required PriceTag UpgradePriceTag { get; set; }

    public required Animator FloatingAlertAnimator { get; set; }

    public required Text FloatingAlertTxt { get; set; }

    public required Animator UpgradeAnimator { get; set; }

    public required Image UpgradeRays { get; set; }

    public required ParticleEmitter UpgradeSparks { get; set; }

    [SoundName]
    public SoundId UpgradeSound { get; set; } = SoundId.Invalid;

    public void Show(DeckBuildingCollectableVisualData data, bool displaySimplePanel)
    {
        // The face's IsLevelingUp is turned off here, whatever the data says.
        Card.Show(data.Face with { IsLevelingUp = false });
        NameTxt.Term = data.Card.CardName;
        DescriptionTxt.Describe(data.Card.CardDesc);
        // Without a visual for the rarity, the label, panel and rays keep what they showed before.
        if (data.Face.RarityVisual is { } rarity)
        {
            (RarityTxt.Term, RarityTxt.Color) = (rarity.RarityLocId, rarity.TextColor);
            Panel.Sprite = rarity.PopupSupportTextureId.Name;
            UpgradeRays.Color = rarity.RayOfGodColor;
        }

        SimplePanel.SetActive(displaySimplePanel);
        DetailsPanel.SetActive(!displaySimplePanel);
        data.ShowTierIn(TierTxt);
        EquipButton.Object.SetActive(!data.IsEquipped);
        EquippedWrapper.SetActive(data.IsEquipped);
        ShowUpgrade(data);
        // Gains are told only when the copies suffice and the details panel is the one in view.
        ShowStats(data, showsGains: data.HasRequiredQuantityForUpgrade && !displaySimplePanel);
    }

    /// <summary>The one that upgrades looks usable only with enough copies. A press on it still tells how many are missing.</summary>
    public void SetButtonsEnabled(bool areEnabled) =>
        (EquipButton.Interactable, UpgradeButton.Interactable) = (areEnabled, areEnabled && UpgradeButton.IsChosen);

    public void DisplayUpgradeAlert(int missingCopies)
    {
        FloatingAlertTxt.SetTerm("Screens/DeckBuildingCard/txtMissingCopies", ("number", missingCopies));
        FloatingAlertAnimator.SetTrigger("appear");
    }

    /// <summary>The copies run out of the bar; it ends as the card begins to shine.</summary>
    public IEnumerator PlayUpgradeCardSequence(CardCopies copies)
    {
        // Needs the copies from before the upgrade. With 25 owned and 20 needed, halfway gives a
        // count of 15 and a fill of 10 out of 20, and the end gives 5 and 0. The cast cuts off
        // fractions, so the count moves in whole copies while the fill glides. The 5 left over
        // fill the bar only at the next Show.
        yield return ScriptedTween.Over(Platform.Clock, DrainSeconds, fraction =>
            ProgressBar.UpdateCardProgress(copies.Owned - (int)(fraction * copies.Needed), (1 - fraction) * copies.Needed, copies.Needed));
        // Nothing waits for the sound, the shine or the sparks, so the caller can put in the new
        // level while they play.
        InterfaceSounds.Play(UpgradeSound);
        UpgradeAnimator.SetTrigger("Shine");
        UpgradeSparks.Play();
    }

    public void OnEquipClick() => EquipButtonClicked?.Invoke();

    public void OnUpgradeClick() => UpgradeButtonClicked?.Invoke();

    /// <param name="showsGains">Whether to tell what the next level adds.</param>
    protected abstract void ShowStats(DeckBuildingCollectableVisualData data, bool showsGains);

    private void ShowUpgrade(DeckBuildingCollectableVisualData data)
    {
        var level = data.Spell.Level;
        // A card at level 4 shows 4 and 5. At the highest level the second number would be one too
        // many, so HasReachMaxLevel goes along with it and SetLevelText can tell. Each text passes
        // in its own colour.
        UILevelText.SetLevelText(CurrentLevelTxt, level, isLevelMax: false, CurrentLevelTxt.Color);
        UILevelText.SetLevelText(NextLevelTxt, level + 1, data.Face.HasReachMaxLevel, NextLevelTxt.Color);
        ProgressBar.SetProgress(data.Copies);
        // Without a price there is no next level to buy: the button is hidden and its tag keeps
        // its old text.
        UpgradeButton.Object.SetActive(data.UpgradePrice is not null);
        // SetButtonsEnabled reads this back to decide whether the button is interactable, so a
        // change here takes effect there only at its next call.
        UpgradeButton.IsChosen = data.HasRequiredQuantityForUpgrade;
        if (data.UpgradePrice is { } price)
        {
            UpgradePriceTag.Show(price);
        }
    }
}
