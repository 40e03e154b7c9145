using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Texts;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardLists;

/// <summary>What the tabs of spells and hirelings share: the preset's cards, the others in an order, and those not found yet.</summary>
public abstract class CardCollectionController : DeckBuildingController
{
    /// <summary>What a frame can take beside all else while the tab is built.</summary>
    private const int CardsPerFrame = 6;

    private int sorting;

    protected ICardModule Cards { get; } = GameEngine.Module<ICardModule>();

    protected IPresetModule Presets { get; } = GameEngine.Module<IPresetModule>();

    protected abstract string PageView { get; }

    /// <summary>In the order in which the button goes through them.</summary>
    protected abstract IReadOnlyList<CardSorting> Sortings { get; }

    protected abstract IReadOnlyList<SpellGroupId> AllCards { get; }

    /// <summary>In the order of their slots.</summary>
    protected abstract IEnumerable<SpellGroupId> EquippedCards { get; }

    private CardCollectionView Screen => (CardCollectionView)View;

    public override void SetActive(bool isActive)
    {
        base.SetActive(isActive);
        OnDeckUpdate();
    }

    protected abstract void OpenDetails(CardDefinition card);

    protected override IEnumerator Initialize_Internal()
    {
        GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent(PageView));
        Subscribe(OnDeckUpdate, CardModule.onCardUpdate);
        Subscribe(OnDeckUpdate, InventoryModule.update);
        Subscribe(OnDeckUpdate, DeckModule.updateDeck);
        Subscribe(OnDeckUpdate, PresetModule.changePreset);
        Screen.CardClicked += OpenDetails;
        Screen.SortButtonClicked += SortByNext;

        // Built while it waits unseen, so that neither the way into the deck nor the change of tab stands still for it.
        for (var most = CardsPerFrame; most < AllCards.Count; most += CardsPerFrame)
        {
            ShowCards(most);
            yield return null;
        }

        ShowCards();
    }

    private void OnDeckUpdate()
    {
        if (IsActive)
        {
            ShowCards();
        }
    }

    private void SortByNext()
    {
        sorting = (sorting + 1) % Sortings.Count;
        ShowCards();
    }

    private void ShowCards(int most = int.MaxValue)
    {
        var order = Sortings[sorting];
        var equipped = EquippedCards.Select(DataOf).OfType<DeckBuildingCollectableVisualData>().ToList();
        var others = AllCards.Select(DataOf).OfType<DeckBuildingCollectableVisualData>().Where(static data => !data.IsEquipped).ToList();
        var owned = others.Where(static data => data.IsUnlocked).OrderBy(data => order.Key(data.Card)).ToList();
        var missing = others.Where(static data => !data.IsUnlocked).OrderBy(static data => data.Card.Tier);
        Screen.SetCount(found: equipped.Count + owned.Count, total: equipped.Count + others.Count);
        Screen.SetEquipped(equipped.Take(most));
        Screen.SetCollection([.. owned.Take(most - equipped.Count)], [.. missing.Take(most - equipped.Count - owned.Count)]);
        Screen.SetSortName(order.NameTerm);
    }

    /// <summary>Nothing for a card that an older preset holds and the services no longer list.</summary>
    private DeckBuildingCollectableVisualData? DataOf(SpellGroupId id)
    {
        if (Cards.IsCardUnlocked(id))
        {
            return DeckBuildingCollectableVisualData.ExtractData(Cards[id]);
        }

        Platform.Log.Error($"No CardDefinition found for {id}: {CardModule.CardName(id)}\n".Lime());
        return null;
    }
}
