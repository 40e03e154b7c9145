using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>A card that can be pressed, in a slot or in the collection. One that is not found yet is grey and names its tier.</summary>
public sealed class CardButton : Component
{
    private DeckBuildingCollectableVisualData? shown;
    private Action<CardDefinition>? clicked;

    public required CardWidget Card { get; set; }

    public Text? NameTxt { get; set; }

    public Text? TierTxt { get; set; }

    public static void Fill(Repeater list, IEnumerable<DeckBuildingCollectableVisualData> cards, Action<CardDefinition>? clicked) =>
        list.Show(cards, (CardButton button, DeckBuildingCollectableVisualData card) => button.Show(card, clicked));

    public void OnPressed()
    {
        if (shown is not null)
        {
            clicked?.Invoke(shown.Card);
        }
    }

    private void Show(DeckBuildingCollectableVisualData data, Action<CardDefinition>? onClick)
    {
        clicked = onClick;
        if (data == shown)
        {
            return;
        }

        shown = data;
        Card.Show(data.IsUnlocked ? data.Face : data.Face with { IsLocked = true, Level = 0, Copies = null });
        NameTxt?.Term = data.Card.CardName;
        if (TierTxt is not null)
        {
            TierTxt.Object.SetActive(!data.IsUnlocked);
            data.ShowTierIn(TierTxt);
        }
    }
}
