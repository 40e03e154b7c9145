/*
 * Shows the new card over the equipped ones, which are CardButtons, and raises an event when one
 * of those is pressed. One place serves both the question and the description of the card under
 * the pointer, and Describe switches between them.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding.CardLists;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardSwap;

/// <summary>A new card above the slots of the preset, for spells and hirelings alike.</summary>
public sealed class CardSwapPromptView : ScreenView
{
    public event Action<CardDefinition>? EquippedCardClicked;

    public required CardWidget CardToSwapIn { get; set; }

    public required Text NewCardTxt { get; set; }

    public required SceneObject Question { get; set; }

    /// <summary>In the place of the question, what the card under the pointer does.</summary>
    public required Text DescriptionTxt { get; set; }

    public required Repeater EquippedCards { get; set; }

    public void Show(CardDefinition newCard, IEnumerable<CardDefinition> equipped)
    {
        CardToSwapIn.Show(CardVisualData.Of(newCard));
        NewCardTxt.Term = newCard.CardName;
        var cards = equipped.Select(static card => DeckBuildingCollectableVisualData.ExtractData(card));
        // Describe goes in as the rest handler: it gets the card while the pointer rests on it,
        // and null when the long press is released.
        CardButton.Fill(EquippedCards, cards, card => EquippedCardClicked?.Invoke(card), Describe);
        // No card is under the pointer at first, so the prompt starts with the question.
        Describe(null);
    }

    private void Describe(CardDefinition? card)
    {
        Question.SetActive(card is null);
        DescriptionTxt.Object.SetActive(card is not null);
        if (card is not null)
        {
            DescriptionTxt.Describe(card.CardDesc);
        }
    }
}
