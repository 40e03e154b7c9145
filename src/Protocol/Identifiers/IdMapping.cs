/*
 * Turns the tables of IdMappingTables into dictionaries once, before the first lookup, and answers
 * from them after that. Heroes, skins, banners and cards stand under several keys, so that they
 * can be found from either side. Each dictionary is built from the tables alone and not from
 * another dictionary, so the order of the fields does not matter. A key that occurs twice in a
 * table makes ToDictionary throw, and then the whole class is unusable, not just that one lookup.
 */
using System.Globalization;
using Fennow.Protocol.Match;
using static Fennow.Protocol.Identifiers.IdMappingTables;

namespace Fennow.Protocol.Identifiers;

/// <summary>
/// Translates between the numbers by which the backend knows heroes, abilities, skins, cards, banners and collectibles
/// and the identifiers under which the game holds them. An unknown key fails the lookup unless the method says otherwise.
/// </summary>
public static class IdMapping
{
    /// <summary>
    /// Leads one way only, from the type to the backend's text.
    /// </summary>
    private static readonly IReadOnlyDictionary<ECollectableType, CollectibleDefinition> collectibleByType =
        Collectibles.ToDictionary(collectible => collectible.Type);

    private static readonly IReadOnlyDictionary<long, SkinDefinition> skinsByBackendId = Skins.ToDictionary(skin => skin.BackendId);

    private static readonly IReadOnlyDictionary<SkinId, SkinDefinition> skinsBySkinId = Skins.ToDictionary(skin => skin.Id);

    /// <summary>
    /// Allows one hero per entity definition; a second with the same one would fail here.
    /// </summary>
    private static readonly IReadOnlyDictionary<EntityDefinitionId, HeroDefinition> heroByEntityDefinition =
        Heroes.ToDictionary(hero => hero.EntityDefinition);

    private static readonly IReadOnlyDictionary<HeroId, HeroDefinition> heroByHeroId = Heroes.ToDictionary(hero => hero.Id);

    /// <summary>
    /// Grouped by hero first, so a BackendId must be unique only within one hero: two heroes may
    /// both have an ability 1.
    /// </summary>
    private static readonly IReadOnlyDictionary<EntityDefinitionId, Dictionary<int, AbilityDefinition>> abilitiesByHero =
        Abilities.GroupBy(ability => ability.EntityDefinition)
            .ToDictionary(hero => hero.Key, hero => hero.ToDictionary(ability => ability.BackendId));

    private static readonly IReadOnlyDictionary<GuildBannerId, GuildBannerDefinition> guildBannerByBannerId =
        GuildBanners.ToDictionary(banner => banner.Id);

    private static readonly IReadOnlyDictionary<int, GuildBannerDefinition> guildBannerByBackendId =
        GuildBanners.ToDictionary(banner => banner.BackendId);

    private static readonly IReadOnlyDictionary<int, SpellDefinition> spellDefinitionBySpellGroup =
        Spells.ToDictionary(spell => spell.BackendSpellGroup);

    private static readonly IReadOnlyDictionary<SpellGroupId, SpellDefinition> spellDefinitionBySpellGroupId =
        Spells.ToDictionary(spell => spell.SpellGroup);

    /// <summary>
    /// Has an entry for each level of a card, where the two dictionaries above have one per card.
    /// </summary>
    private static readonly IReadOnlyDictionary<SpellId, SpellDefinition> spellDefinitionBySpellId = EveryCardLevel();

    public static SkinId GetSkinIdByBackendSkinId(long backendSkinId) => skinsByBackendId[backendSkinId].Id;

    public static long GetBackendSkinIdBySkinId(SkinId skinId) => skinsBySkinId[skinId].BackendId;

    public static HeroId HeroIdByEnityDefinitionId(EntityDefinitionId entityDefinitionId) =>
        heroByEntityDefinition[entityDefinitionId].Id;

    public static int BackendHeroId(HeroId heroId) => heroByHeroId[heroId].BackendId;

    /// <summary>
    /// Goes through text because the short constructor of HeroDefinition makes its HeroId the same
    /// way: 7 is found under "7".
    /// </summary>
    public static EntityDefinitionId EnityDefinitionIdByHeroId(int heroId) => EnityDefinitionIdByHeroId(new HeroId(Text(heroId)));

    public static EntityDefinitionId EnityDefinitionIdByHeroId(HeroId heroId) => heroByHeroId[heroId].EntityDefinition;

    /// <summary>
    /// Fails at the first index for a hero without abilities, and at the second for a number that
    /// is not among his.
    /// </summary>
    public static AbilityId GetHeroAbility(EntityDefinitionId heroDefinitionId, int ability) =>
        abilitiesByHero[heroDefinitionId][ability].Id;

    /// <summary>
    /// Ask this before GetBackendFromSpellId, which throws for a level that the card does not have.
    /// </summary>
    public static bool ExistsSpellId(SpellId spellId) => spellDefinitionBySpellId.ContainsKey(spellId);

    /// <summary>The family of a card at a level; the invalid one for a card that does not exist.</summary>
    public static SpellGroupId GetSpellGroupIdFromSpellId(SpellId spellId) =>
        spellDefinitionBySpellId.TryGetValue(spellId, out var spell) ? spell.SpellGroup : SpellGroupId.Invalid;

    /// <summary>
    /// Gives the same number for every level of a card, so the level cannot be won back from it.
    /// </summary>
    public static int GetBackendFromSpellId(SpellId spellId) => spellDefinitionBySpellId[spellId].BackendSpellGroup;

    /// <summary>The card of a family at a level, also at one that its rarity does not reach (see <see cref="ExistsSpellId"/>).</summary>
    public static SpellId GetSpellId(int spellGrouId, int level) => spellDefinitionBySpellGroup[spellGrouId].AtLevel(level);

    public static SpellGroupId GetSpellGroupId(int spellGrouId) => spellDefinitionBySpellGroup[spellGrouId].SpellGroup;

    /// <summary>The name that all levels of a card share, such as "FireBall".</summary>
    public static string GetSpellGroupIdName(SpellGroupId spellGrouId) => spellDefinitionBySpellGroupId[spellGrouId].Id;

    /// <summary>For logs, which may also tell of a card that this version does not know.</summary>
    public static string CardName(long backendSpellGroup) =>
        spellDefinitionBySpellGroup.TryGetValue((int)backendSpellGroup, out var spell) ? spell.Id : "no-card-name";

    public static string GetBackendCollectible(ECollectableType collectibleType) => collectibleByType[collectibleType].Id;

    public static int GetBackendGuildBannerId(GuildBannerId bannerId) => guildBannerByBannerId[bannerId].BackendId;

    public static GuildBannerId GetGuildBannerId(int backendId) => guildBannerByBackendId[backendId].Id;

    /// <summary>
    /// Spreads each card over the levels of its rarity, both ends included. With levels 3 to 5,
    /// FireBall gives FireBall03, FireBall04 and FireBall05, which all lead to the same
    /// SpellDefinition.
    /// </summary>
    private static Dictionary<SpellId, SpellDefinition> EveryCardLevel()
    {
        var rarities = CardRarity.ToDictionary(rarity => rarity.Rarity);
        var levels = new Dictionary<SpellId, SpellDefinition>();
        foreach (var spell in Spells)
        {
            // A rarity missing from CardRarity throws here, and so keeps the class from loading.
            var rarity = rarities[spell.Rarity];
            for (var level = rarity.MinLevel; level <= rarity.MaxLevel; level++)
            {
                // Add throws when two cards make the same identifier; the indexer would let the
                // later one silently replace the earlier.
                levels.Add(spell.AtLevel(level), spell);
            }
        }

        return levels;
    }

    /// <summary>
    /// Identifiers are made from this text, so it must not vary with the machine's culture.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    public sealed record CollectibleDefinition(ECollectableType Type, string Id);

    public sealed record AbilityDefinition(AbilityId Id, EntityDefinitionId EntityDefinition, int BackendId);

    public sealed record HeroDefinition(int BackendId, HeroId Id, EntityDefinitionId EntityDefinition)
    {
        /// <summary>
        /// Uses the backend's number for the HeroId too, which the lookup by int relies on.
        /// </summary>
        internal HeroDefinition(int backendId, string definition) : this(backendId, new(Text(backendId)), new(definition)) { }
    }

    public sealed record SkinDefinition(long BackendId, SkinId Id, EntityDefinitionId EntityDefinition)
    {
        internal SkinDefinition(long backendId, string skin, string hero) : this(backendId, new SkinId(skin), new(hero)) { }
    }

    public sealed record CardRarityDefinition(string Rarity, int MinLevel, int MaxLevel);

    public sealed record SpellDefinition(string Rarity, string Id, SpellGroupId SpellGroup, int BackendSpellGroup)
    {
        /// <summary>
        /// Makes the group from the number, not from the name: 12 gives the group "12".
        /// </summary>
        internal SpellDefinition(string rarity, string id, int backendSpellGroup)
            : this(rarity, id, new(Text(backendSpellGroup)), backendSpellGroup) { }

        /// <summary>
        /// Pads the level to two digits, so 3 ends in 03 and 12 in 12. It does not check the level.
        /// The keys of EveryCardLevel and the results of GetSpellId both come from here, so a
        /// change of format keeps them in step.
        /// </summary>
        internal SpellId AtLevel(int level) => new(Id + level.ToString("00", CultureInfo.InvariantCulture));
    }

    public sealed record GuildBannerDefinition(GuildBannerId Id, int BackendId)
    {
        internal GuildBannerDefinition(int backendId) : this(new(Text(backendId)), backendId) { }
    }
}
