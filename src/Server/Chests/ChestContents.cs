using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Chests;

/// <summary>Decides what is in a chest and gives it to its player. Clients add the answer to what they hold, so both must be equal.</summary>
public sealed class ChestContents
{
    private const int CommonFamilies = 2;

    private readonly GameRules rules;
    private readonly Random random;

    /// <summary>One in how many common copies is so rare, the rarest first.</summary>
    private readonly (CardRarity Rarity, int Odds)[] upgrades;

    public ChestContents(GameRules rules, Random random)
    {
        this.rules = rules;
        this.random = random;
        upgrades = [.. rules.Settings.chest.upgradeOdds
            .Select(odds => (Enum.Parse<CardRarity>(odds.Key), odds.Value))
            .OrderByDescending(odds => odds.Item1)];
    }

    /// <param name="count">Clients show one chest at a time, so several come as one with the contents of all.</param>
    public ChestItemsDto Give(Player player, EChestType type, ChestSubtype kind, int tier, int count = 1)
    {
        var stats = rules.Tables.StatsOf(kind, tier);
        var items = new ChestItemsDto
        {
            orbs = Between(stats.minOrbs * count, stats.maxOrbs * count),
            softCurrency = Between(stats.minSoftCurrency * count, stats.maxSoftCurrency * count),
            hardCurrency = Between(stats.minHardCurrency * count, stats.maxHardCurrency * count),
            cards = kind == ChestSubtype.TUTORIAL
                ? CopiesToRaise(stats.totalCards)
                : Cards(stats.totalCards * count, stats.minRareCards * count, stats.minEpicCards * count, tier),
            chestType = type.ToString(),
            chestSubtype = kind.ToString(),
        };

        player.Orbs += items.orbs;
        player.Add(CurrencyType.SOFT, items.softCurrency);
        player.Add(CurrencyType.HARD, items.hardCurrency);
        foreach (var card in items.cards)
        {
            player.AddCard(card.id, card.quantity);
        }

        return items;
    }

    /// <summary>A card of this rarity, or of the next lower one that has a card for the tier.</summary>
    public CatalogueCard Card(CardRarity rarity, int tier, IEnumerable<long>? except = null)
    {
        var known = except?.ToHashSet() ?? [];
        for (var wanted = rarity; wanted >= CardRarity.COMMON; wanted--)
        {
            var possible = rules.Catalogue.Content.cards
                .Where(card => card.enabled && card.tier <= tier && Catalogue.RarityOf(card) == wanted && !known.Contains(card.id))
                .ToList();
            if (possible.Count > 0)
            {
                return possible[random.Next(possible.Count)];
            }
        }

        throw new InvalidOperationException($"The catalogue has no card for tier {tier} beside {string.Join(", ", known)}");
    }

    private int Between(int least, int most) => random.Next(least, most + 1);

    /// <summary>All of one card, which the tutorial then raises.</summary>
    private ChestCardDto[] CopiesToRaise(int count)
    {
        var deck = rules.Catalogue.Hero(rules.Settings.newUser.hero)!.deck;
        var card = deck.First(card => Catalogue.RarityOf(rules.Catalogue.Card(card)!) == CardRarity.COMMON);
        return [new ChestCardDto { id = card, quantity = count }];
    }

    private ChestCardDto[] Cards(int total, int rare, int epic, int tier)
    {
        var copies = new SortedDictionary<CardRarity, int> { [CardRarity.COMMON] = 0, [CardRarity.RARE] = rare, [CardRarity.EPIC] = epic };
        for (var i = rare + epic; i < total; i++)
        {
            var rarity = upgrades.FirstOrDefault(upgrade => random.Next(upgrade.Odds) == 0).Rarity;
            copies[rarity] = copies.GetValueOrDefault(rarity) + 1;
        }

        // Two epic cards are two different ones, and so a chest with both is as varied as two chests with one each.
        var variety = Math.Max(1, epic);
        var cards = new List<ChestCardDto>();
        foreach (var (rarity, count) in copies.Where(entry => entry.Value > 0))
        {
            var families = Math.Min(count, rarity == CardRarity.COMMON ? CommonFamilies * variety : variety);
            for (var family = 0; family < families; family++)
            {
                // The first family takes what does not divide.
                var fraction = count / families + (family < count % families ? 1 : 0);
                cards.Add(new ChestCardDto { id = Card(rarity, tier, cards.Select(card => card.id)).id, quantity = fraction });
            }
        }

        return [.. cards];
    }
}
