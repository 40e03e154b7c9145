/*
 * Swaps a hireling into the preset by the slot of the one it replaces.
 */
using Fennow.Game.Meta.Collection.Cards;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardSwap;

/// <summary>Brings a hireling into the preset.</summary>
public sealed class DeckBuildingHirelingSwapPromptController : CardSwapPromptController
{
    protected override CardDefinition NewCard => Info<DeckBuildingHirelingSwapPromptControllerInfo>().SwapHireling;

    protected override IEnumerable<CardDefinition> EquippedCards => Presets.CurrentHirelings;

    /// <summary>
    /// The position in the list is the slot to overwrite: replacing the second hireling sends 1.
    /// </summary>
    protected override void Replace(CardDefinition oldCard) => Presets.UpdateHirelings(EquippedCards.ToList().IndexOf(oldCard), NewCard);
}
