using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>A card that can be pressed, in a slot or in the collection. One that is not found yet is grey and names its tier.</summary>
public sealed class CardButton : Component
{
    private DeckBuildingCollectableVisualData? shown;
    private Action<CardDefinition>? clicked;
    private Action<CardDefinition?>? rested;

    public required CardWidget Card { get; set; }

    public Text? NameTxt { get; set; }

    public Text? TierTxt { get; set; }

    /// <param name="rested">Hears of the card on which the pointer rests, and of none when it leaves. Only for templates whose long press is a tooltip.</param>
    public static void Fill(
        Repeater list, IEnumerable<DeckBuildingCollectableVisualData> cards, Action<CardDefinition>? clicked, Action<CardDefinition?>? rested = null) =>
        list.Show(cards, (CardButton button, DeckBuildingCollectableVisualData card) =>
        {
            button.rested = rested;
            button.Show(card, clicked);
        });

    public void OnPressed()
    {
        if (shown is not null)
        {
            clicked?.Invoke(shown.Card);
        }
    }

    public void OnRested() => rested?.Invoke(shown?.Card);

    protected override void OnStart() => Get<UButton>()?.OnLongPressRelease.AddListener(() => rested?.Invoke(null));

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
