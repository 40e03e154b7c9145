using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Bench;

/// <summary>Cards at the levels at which those of all rarities are as strong as each other.</summary>
internal static class EqualCards
{
    private const int HeroLevel = 10;

    private static readonly Dictionary<string, int> levels = new() { ["Common"] = 10, ["Rare"] = 7, ["Epic"] = 4, ["Legendary"] = 1 };

    public static IdMapping.SpellDefinition Find(string name) => IdMappingTables.Spells.Single(card => card.Id == name);

    public static SpellId Of(string name) => Of(Find(name));

    public static string NameOf(SpellId card) => IdMappingTables.Spells.Single(known => known.BackendSpellGroup == IdMapping.GetBackendFromSpellId(card)).Id;

    /// <summary>Leaves the loadout as it is but for its levels, and makes the hero as strong as its cards.</summary>
    public static void Raise(PlayerStaticInfo side)
    {
        side.cards = [.. side.cards!.Select(NameOf).Select(Of)];
        side.minions = [.. side.minions!.Select(NameOf).Select(Of)];
        side.level = HeroLevel;
    }

    private static SpellId Of(IdMapping.SpellDefinition card) => IdMapping.GetSpellId(card.BackendSpellGroup, levels[card.Rarity]);
}
