/*
 * Runs the prompt that swaps a new card for an equipped one: it fills the view, waits for a press
 * on an equipped card, lets the subclass carry out the exchange and closes.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardSwap;

/// <summary>Asks which card of the preset makes room for a new one.</summary>
public abstract class CardSwapPromptController : ScreenController<CardSwapPromptView>
{
    protected IPresetModule Presets { get; } = GameEngine.Module<IPresetModule>();

    protected abstract CardDefinition NewCard { get; }

    protected abstract IEnumerable<CardDefinition> EquippedCards { get; }

    public override void OnReveal() => GreyOutTopBar();

    protected abstract void Replace(CardDefinition oldCard);

    protected override IEnumerator Initialize_Internal()
    {
        Screen.Show(NewCard, EquippedCards);
        Screen.EquippedCardClicked += oldCard =>
        {
            // Comes before closing, as the subclasses read NewCard from this prompt's info here.
            Replace(oldCard);
            CloseSelf();
        };
        // Nothing is awaited; this makes the method the iterator that its return type asks for.
        yield break;
    }

    protected override void OnBack() => CloseSelf();
}
