/*
 * Translates a definition set into the one catalogue object that the services read. Make walks the
 * tables and hands each entry to the converter of its kind, while NumberOf, NumbersOf and
 * IdMapping turn names into backend numbers. The converters look up other tables without testing
 * for a missing entry, so the set has to be checked first; a name that leads nowhere ends in an
 * exception, not in a finding.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.ContentBuilder.Definitions.Sheets;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions;

/// <summary>Tells the services what they must know of sound definitions, in the backend's numbers.</summary>
internal static class CatalogueMaker
{
    /// <summary>
    /// Cards and the starting collection are sorted by number; the other lists keep the order of
    /// their source. An opponent without a tier is left out of the opponents, but a campaign stage
    /// can still carry it, because Stage converts it by itself.
    /// </summary>
    public static ServicesCatalogue Make(DefinitionSet set)
    {
        var services = set.Services.Value;
        return new ServicesCatalogue
        {
            heroes = [.. set.Loadouts.Select(loadout => Hero(set, loadout))],
            abilities = [.. set.Abilities.Select(ability => Ability(ability.Value))],
            skins = [.. set.Skins.Select(skin => Skin(skin.Value))],
            cards = [.. set.Cards.OrderBy(card => NumberOf(card.Name)).Select(card => Card(set, card))],
            maps = [.. set.Maps.Select(map => new CatalogueMap { id = map.Name, width = map.Value.Width, height = map.Value.Height })],
            tiers = [.. set.Tiers.Select(tier => new CatalogueTier { tier = tier.Value.RawId, map = tier.Value.MapId.Name })],
            opponents = [.. set.Opponents.Select(opponent => Opponent(set, opponent)).Where(opponent => opponent.tier is not null)],
            campaignStages = [.. services.CampaignStages.Select(stage => Stage(set, stage))],
            startingCollection = [.. NumbersOf(services.StartingCollection).Order()],
            aiNames = set.BotNames.Value,
            chestCodes = services.ChestCodes,
            goldPackCodes = [.. services.GoldPackCodes],
            clanLocations = [.. services.ClanLocations],
            totalFreeAbility = set.Balancing.Value.TotalFreeAbility,
        };
    }

    /// <summary>
    /// Loadouts are kept by the name of the hero's entity definition, so that name gives the
    /// number. The two abilities are told by their Order, the same value that Ability writes beside
    /// the hero's number.
    /// </summary>
    private static CatalogueHero Hero(DefinitionSet set, Defined<Loadout> loadout) => new()
    {
        id = NumberOf(new EntityDefinitionId(loadout.Name)),
        name = loadout.Name,
        enabled = true,
        daySkin = IdMapping.GetBackendSkinIdBySkinId(loadout.Value.DaySkin),
        nightSkin = IdMapping.GetBackendSkinIdBySkinId(loadout.Value.NightSkin),
        activeAbility = set.Abilities[loadout.Value.ActiveAbility]!.Order,
        passiveAbility = set.Abilities[loadout.Value.PassiveAbility]!.Order,
        deck = NumbersOf(loadout.Value.Deck),
        hirelings = NumbersOf(loadout.Value.Hirelings),
    };

    private static CatalogueAbility Ability(AbilityDefinition ability) => new()
    {
        heroId = NumberOf(ability.HeroId),
        order = ability.Order,
        passive = ability.ActivationType == ESpellActivationType.Passive,
        enabled = ability.IsAvailable,
    };

    /// <summary>
    /// The type goes out as the name of the enum member, not as its number. Whatever is not Day
    /// counts as NIGHT.
    /// </summary>
    private static CatalogueSkin Skin(SkinDatabaseEntry skin) => new()
    {
        id = skin.SkinJavaId,
        name = skin.Id.Name,
        heroId = NumberOf(skin.HeroEntityId),
        type = skin.ClockCycle == EClockCycle.Day ? nameof(SkinType.DAY) : nameof(SkinType.NIGHT),
        enabled = true,
    };

    /// <summary>
    /// Brings together what four tables know of a card: its definition, its spell, the row of its
    /// rarity in the balancing and its discovery. Each must exist. A spell whose clock cycle is
    /// neither Day nor Night leaves both sunpop and vivarirad false.
    /// </summary>
    private static CatalogueCard Card(DefinitionSet set, Defined<CardDefinition> card)
    {
        // The card's number and level 1 give the spell's id, so the first level speaks for all
        // levels in the catalogue.
        var spell = set.Spells[IdMapping.GetSpellId(NumberOf(card.Name), 1)]!;
        return new CatalogueCard
        {
            id = NumberOf(card.Name),
            name = card.Name,
            rarity = $"{card.Value.Rarity}".ToUpperInvariant(),
            levelDelta = set.Balancing.Value.LevelForRarityChart.First(row => row.Rarity == card.Value.Rarity).LevelDelta,
            tier = set.Discoveries.Find(card.Name)!.Value.Tier,
            hireling = spell.SpellType == ESpellType.Minion,
            spellCategory = (int)spell.PowerCategory,
            targetable = !spell.AutoCastOnSelf,
            sunpop = spell.ClockCycle == EClockCycle.Day,
            vivarirad = spell.ClockCycle == EClockCycle.Night,
            enabled = true,
        };
    }

    /// <summary>
    /// Serves both the list of opponents and the stages. The tier may be null here; only Make
    /// filters by it.
    /// </summary>
    private static CatalogueOpponent Opponent(DefinitionSet set, Defined<Opponent> opponent) => new()
    {
        name = opponent.Name,
        hero = NumberOf(opponent.Value.Hero),
        abilities = [.. opponent.Value.Abilities.Select(ability => set.Abilities[ability]!.Order)],
        deck = NumbersOf(opponent.Value.Deck),
        hirelings = NumbersOf(opponent.Value.Hirelings),
        tier = opponent.Value.Tier,
    };

    private static CatalogueStage Stage(DefinitionSet set, CampaignStage stage)
    {
        var opponent = set.Opponents.Find(stage.Opponent)!;
        // Looked up even if the stage names both skins, so the hero of a stage's opponent needs a
        // loadout in any case.
        var loadout = set.Loadouts.Find(opponent.Value.Hero.Name)!.Value;
        // Each skin falls back by itself: a stage that names only a day skin gets that one and the
        // night skin of the hero's loadout.
        return new CatalogueStage
        {
            stage = stage.Stage,
            opponent = Opponent(set, opponent),
            map = stage.Map.Name,
            level = stage.Level,
            victoryScore = stage.VictoryScore,
            daySkin = IdMapping.GetBackendSkinIdBySkinId(stage.DaySkin.IsValid ? stage.DaySkin : loadout.DaySkin),
            nightSkin = IdMapping.GetBackendSkinIdBySkinId(stage.NightSkin.IsValid ? stage.NightSkin : loadout.NightSkin),
        };
    }

    /// <summary>
    /// Goes in two steps, from the definition's id to the hero's id and from there to the backend's
    /// number.
    /// </summary>
    private static int NumberOf(EntityDefinitionId hero) => IdMapping.BackendHeroId(IdMapping.HeroIdByEnityDefinitionId(hero));

    private static int NumberOf(string card) => Numbers.Card(card)!.BackendSpellGroup;

    /// <summary>
    /// Keeps order and repeats: a card that stands twice in a deck gives its number twice.
    /// </summary>
    private static long[] NumbersOf(IEnumerable<string> cards) => [.. cards.Select(card => (long)NumberOf(card))];
}
