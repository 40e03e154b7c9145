using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Loot;

/// <summary>What an answer brings, in the order in which the player sees it: chests, then heroes, then skins.</summary>
internal sealed record ReceivedLoot(IReadOnlyList<ChestItemsDto> Chests)
{
    public IReadOnlyList<HeroId> Heroes { get; private init; } = [];

    /// <summary>Without the two that every new hero comes in.</summary>
    public IReadOnlyList<SkinDatabaseEntry> Skins { get; private init; } = [];

    /// <summary>Compares the new inventory with the one that is still held.</summary>
    /// <param name="cards">Those that lie in no chest.</param>
    public static ReceivedLoot Of(InventoryDto? after, IReadOnlyList<ChestItemsDto> chests, CardDeltaDto[] cards)
    {
        if (after is null)
        {
            return new ReceivedLoot(chests);
        }

        var before = GameEngine.Module<IInventoryModule>();
        var shards = after.hardCurrency - before.HardCurrency - chests.Sum(static chest => chest.hardCurrency);
        var gold = after.softCurrency - before.SoftCurrency - chests.Sum(static chest => chest.softCurrency);
        HeroId[] heroes = [.. after.heroOwned.Select(BackendNumbers.Hero).Where(hero => !before.IsHeroOwned(hero))];
        var broughtAlong = heroes.Select(GameEngine.Module<IHeroModule>().Config.GetHeroDefinitionForId)
            .SelectMany(static hero => new[] { hero?.DefaultDaySkin, hero?.DefaultNightSkin })
            .ToHashSet();
        return new ReceivedLoot(WithLooseGoods(chests, Math.Max(0, shards), Math.Max(0, gold), cards))
        {
            Heroes = heroes,
            Skins = [.. after.skinOwned.Where(skin => !before.IsSkinOwned(skin))
                .Select(GameEngine.Module<IDatabasesModule>().Skins.Find)
                .OfType<SkinDatabaseEntry>()
                .Where(skin => !broughtAlong.Contains(skin.Id))],
        };
    }

    /// <summary>What lies in no chest comes out of the first one, or out of a free chest.</summary>
    private static IReadOnlyList<ChestItemsDto> WithLooseGoods(IReadOnlyList<ChestItemsDto> chests, int shards, int gold, CardDeltaDto[] cards)
    {
        if (shards + gold + cards.Length == 0)
        {
            return chests;
        }

        var first = chests.FirstOrDefault() ?? new ChestItemsDto { chestSubtype = nameof(ChestSubtype.FREE) };
        first.hardCurrency += shards;
        first.softCurrency += gold;
        first.cards = [.. first.cards
            .Concat(cards.Select(static card => new ChestCardDto { id = card.cardId, quantity = card.cardDelta }))
            .GroupBy(static card => card.id)
            .Select(static copies => new ChestCardDto { id = copies.Key, quantity = copies.Sum(static card => card.quantity) })];
        return [first, .. chests.Skip(1)];
    }
}
