using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>What a chest gave, ready to be shown.</summary>
public sealed record ChestOpeningChestVisualData
{
    public ChestSubtype ChestType { get; init; }

    /// <summary>One for each kind of card.</summary>
    public IReadOnlyList<ChestOpeningCardSlotVisualData> CardsVisualDatas { get; init; } = [];

    public int ShardsCount { get; init; }

    public int CoinsCount { get; init; }

    public int OrbsCount { get; init; }

    /// <summary>In the order in which they are shown: the best comes last.</summary>
    public IEnumerable<ChestOpeningCardSlotVisualData> CardsByRarity => CardsVisualDatas.OrderBy(static card => card.RarityVisual.Rarity);

    /// <summary>A card that this version of the game does not know is left out.</summary>
    /// <param name="chestsToCome">Credited together with it, but not shown yet: their copies do not count here.</param>
    public static ChestOpeningChestVisualData Of(ChestItemsDto chest, params ChestItemsDto[] chestsToCome)
    {
        var known = GameEngine.Module<ICardModule>().Cards;
        var cards = new List<ChestOpeningCardSlotVisualData>();
        foreach (var gained in chest.cards)
        {
            if (known.GetValueOrDefault(BackendNumbers.Card(gained.id)) is { } card)
            {
                var toCome = chestsToCome.SelectMany(static later => later.cards).Where(later => later.id == gained.id).Sum(static later => later.quantity);
                var owned = GameEngine.Module<IInventoryModule>().GetCard(gained.id)?.count - toCome ?? gained.quantity;
                cards.Add(ChestOpeningCardSlotVisualData.Of(card, gained.quantity, owned));
            }
        }

        return new ChestOpeningChestVisualData
        {
            ChestType = chest.ChestSubtype,
            CardsVisualDatas = cards,
            ShardsCount = chest.hardCurrency,
            CoinsCount = chest.softCurrency,
            OrbsCount = chest.orbs,
        };
    }
}
