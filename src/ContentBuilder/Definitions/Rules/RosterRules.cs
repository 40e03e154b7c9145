/*
 * Compares the definitions with the numbered tables of the backend and checks that loadouts,
 * opponents and campaign stages hold together. Check joins all findings. Loadouts and opponents
 * both go through CheckFields, which takes a list of fields with their verdicts; Deck, Hirelings,
 * Knows and Wears supply these. Many checks read the written nodes instead of the values, so that
 * a finding can point at the exact entry.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.ContentBuilder.Definitions.Sheets;
using Fennow.Engine.Assets;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>The game and its services mean the same heroes, cards, skins and tiers, and every loadout can be played.</summary>
internal static class RosterRules
{
    /// <summary>
    /// Sets both the test and the text of the remedy.
    /// </summary>
    private const int DeckSize = 8;
    /// <summary>
    /// EffectRules likewise expects two spells for the death of hirelings, and RangeRules an index
    /// of 0 or 1, so these belong together.
    /// </summary>
    private const int HirelingSlots = 2;

    /// <summary>
    /// The tables are compared in one direction only: a number without a definition is reported, a
    /// definition without a number is not. Abilities with an invalid id are left out, as they name
    /// nothing to define.
    /// </summary>
    public static IEnumerable<Finding> Check(DefinitionSet set) =>
    [
        .. Undefined("cards", IdMappingTables.Spells.Select(card => card.Id), set.Cards.Names),
        .. Undefined("abilities", IdMappingTables.Abilities.Where(ability => ability.Id.IsValid).Select(ability => ability.Id.Name), set.Abilities.Names),
        .. Undefined("skins", IdMappingTables.Skins.Select(skin => skin.Id.Name), set.Skins.Names),
        .. Undefined("heroes", IdMappingTables.Heroes.Select(hero => hero.EntityDefinition.Name), set.Heroes.Names),
        .. set.Loadouts.SelectMany(loadout => Check(set, loadout)),
        .. set.Opponents.SelectMany(opponent => Check(set, opponent)),
        .. CheckFirstTier(set),
        .. Doubled(set.Tiers.Select(tier => tier.Node["id"]).OfType<Node>()),
        .. CheckLevels(set),
        .. CheckServices(set),
    ];

    /// <summary>
    /// There is no node to point at when the definition is missing, so the finding is built from
    /// the file and the name. Except also drops repeated names, so each is reported once.
    /// </summary>
    private static IEnumerable<Finding> Undefined(string file, IEnumerable<string> numbered, IEnumerable<string> defined) =>
        numbered.Except(defined).Select(name =>
            new Finding($"{DefinitionFolder.Name}/{file}.json", 1, name, "This has a number at the backend but no definition.", "Define it."));

    /// <summary>
    /// The first of equal values stands and each later one is reported where it was written, so a
    /// value given three times makes two findings.
    /// </summary>
    private static IEnumerable<Finding> Doubled(IEnumerable<Node> values) =>
        values.GroupBy(value => value.Content).SelectMany(same => same.Skip(1))
            .Select(value => value.Origin.Fault($"{value.Content} is given twice.", "Keep one of them."));

    /// <summary>
    /// The name of a loadout is the name of its hero, so skins and abilities are compared with it
    /// directly.
    /// </summary>
    private static IEnumerable<Finding> Check(DefinitionSet set, Defined<Loadout> loadout)
    {
        var (hero, node, chosen) = loadout;
        return CheckFields(
            set,
            node,
            ("daySkin", Wears(set, hero, chosen.DaySkin, EClockCycle.Day), "a day skin of this hero"),
            ("nightSkin", Wears(set, hero, chosen.NightSkin, EClockCycle.Night), "a night skin of this hero"),
            ("activeAbility", Knows(set, hero, chosen.ActiveAbility, ESpellActivationType.Active), "an available active ability of this hero"),
            ("passiveAbility", Knows(set, hero, chosen.PassiveAbility, ESpellActivationType.Passive), "an available passive ability of this hero"),
            Deck(set, chosen.Deck),
            Hirelings(set, chosen.Hirelings));
    }

    /// <summary>
    /// Unlike a loadout, an opponent names its hero in a field, has no skins to check here, and may
    /// only take cards that can be found by its tier.
    /// </summary>
    private static IEnumerable<Finding> Check(DefinitionSet set, Defined<Opponent> opponent)
    {
        var (_, node, chosen) = opponent;
        // Stops here, since the abilities are compared with the hero and would only fail as a
        // consequence.
        if (Numbers.Hero(chosen.Hero.Name) is null)
        {
            return [node.At("hero").Fault("This is no hero.", "Name the definition of one, such as \"VoriraDefinition\".")];
        }

        // The pattern asks for exactly two entries, the active one first; the same two in reverse
        // order fail.
        var knowsAbilities = chosen.Abilities is [var active, var passive]
            && Knows(set, chosen.Hero.Name, active, ESpellActivationType.Active) && Knows(set, chosen.Hero.Name, passive, ESpellActivationType.Passive);
        // A card found at tier 5 is refused for an opponent of tier 3 and accepted from tier 5 on.
        // A card without a discovery gives null, and the comparison is then false, so it raises
        // nothing.
        return
        [
            .. CheckFields(
                set,
                node,
                ("abilities", knowsAbilities, "an available active and an available passive ability of this hero, in this order"),
                Deck(set, chosen.Deck),
                Hirelings(set, chosen.Hirelings)),
            .. from card in chosen.Deck.Concat(chosen.Hirelings)
               let found = set.Discoveries.Find(card)?.Value.Tier
               where found > chosen.Tier
               select node.At("tier").Fault($"Nobody finds {card} before tier {found}.", "Let this opponent come later, or take along another card."),
        ];
    }

    /// <summary>
    /// The finding names the file as a whole, since no single opponent is to blame when tier 1 is
    /// empty.
    /// </summary>
    private static IEnumerable<Finding> CheckFirstTier(DefinitionSet set)
    {
        if (!set.Opponents.Any(static opponent => opponent.Value.Tier == 1))
        {
            yield return new Finding($"{DefinitionFolder.Name}/opponents.json", 1, "tier", "Nobody is met in ranked matches of tier 1.", "Give an opponent the \"tier\" 1.");
        }
    }

    /// <summary>
    /// Unknown cards are reported one by one at their own place, besides the verdict on the whole
    /// field. A list that was not written gives no unknown cards; its verdict has to tell.
    /// </summary>
    private static IEnumerable<Finding> CheckFields(DefinitionSet set, Node node, params (string Field, bool IsRight, string Wanted)[] fields) =>
    [
        .. UnknownCards(set, node["deck"]),
        .. UnknownCards(set, node["hirelings"]),
        .. fields.Where(field => !field.IsRight)
            .Select(field => node.At(field.Field).Fault(
                $"The hero cannot take this {field.Field} into a match.",
                $"Name {field.Wanted}.")),
    ];

    private static (string Field, bool IsRight, string Wanted) Deck(DefinitionSet set, IReadOnlyList<string> cards) =>
        ("deck", Holds(set, cards, DeckSize, areHirelings: false), $"{DeckSize} different spell cards");

    private static (string Field, bool IsRight, string Wanted) Hirelings(DefinitionSet set, IReadOnlyList<string> cards) =>
        ("hirelings", Holds(set, cards, HirelingSlots, areHirelings: true), $"{HirelingSlots} different hirelings");

    /// <summary>
    /// Both counts are needed: nine different cards fail the first, and eight with one repeated
    /// leave seven for the second. An unknown card counts as no hireling, so it spoils the
    /// hirelings but not the deck, where only UnknownCards reports it.
    /// </summary>
    private static bool Holds(DefinitionSet set, IReadOnlyList<string> cards, int count, bool areHirelings) =>
        cards.Count == count && cards.Distinct().Count(card => IsHireling(set, card) == areHirelings) == count;

    /// <summary>
    /// An unknown ability fails as well, as do one of another hero and one that is not available.
    /// </summary>
    private static bool Knows(DefinitionSet set, string hero, AbilityId id, ESpellActivationType type) =>
        set.Abilities[id] is { IsAvailable: true } ability && ability.HeroId.Name == hero && ability.ActivationType == type;

    /// <summary>
    /// The skin has to match in both hero and half of the day, so a day skin is refused for the
    /// night.
    /// </summary>
    private static bool Wears(DefinitionSet set, string hero, SkinId id, EClockCycle half) =>
        set.Skins[id] is { } skin && skin.HeroEntityId.Name == hero && skin.ClockCycle == half;

    /// <summary>
    /// Spells are stored by level, with two digits at the end of the name, and the first level
    /// stands for the whole card.
    /// </summary>
    private static bool IsHireling(DefinitionSet set, string card) =>
        set.Spells.Find($"{card}01")?.Value.SpellType == ESpellType.Minion;

    /// <summary>
    /// The content is turned into text, so an entry of another type is reported as an unknown card
    /// instead of failing on a cast.
    /// </summary>
    private static IEnumerable<Finding> UnknownCards(DefinitionSet set, Node? list) =>
        (list?.Items ?? []).Select(card => ReferenceRules.Find($"{card.Content}", "card", set.Cards, card)).OfType<Finding>();

    /// <summary>
    /// The chart has to give each rarity the distance between the highest level of all and its own.
    /// If the highest were 15 and a rarity ended at 11, its "levelDelta" would have to be 4.
    /// </summary>
    private static IEnumerable<Finding> CheckLevels(DefinitionSet set)
    {
        var (_, node, balancing) = set.Balancing;
        // Comparing with true also covers a missing chart: Any then gives null, and each rarity is
        // reported.
        return
            from rarity in IdMappingTables.CardRarity
            let delta = balancing.MaxSpellLevel - rarity.MaxLevel
            where balancing.LevelForRarityChart?.Any(row => $"{row.Rarity}" == rarity.Rarity && row.LevelDelta == delta) != true
            select node.At("levelForRarityChart").Fault(
                $"{rarity.Rarity} cards have {rarity.MaxLevel} levels.",
                $"Give them the \"levelDelta\" {delta}.");
    }

    /// <summary>
    /// Covers what the services hand out or show: the starting cards, the stages of the campaign
    /// and the names of bots.
    /// </summary>
    private static IEnumerable<Finding> CheckServices(DefinitionSet set)
    {
        // Without stages the list is empty, and the checks on them find nothing.
        var stages = set.Services.Node["campaignStages"]?.Items ?? [];
        // A skin is only judged when it is written and its opponent exists, as an unknown opponent
        // has its own finding. Names of 3 and of 17 characters still pass, and a name given twice
        // is reported at the later place.
        return
        [
            .. UnknownCards(set, set.Services.Node["startingCollection"]),
            .. Doubled(stages.Select(stage => stage["stage"]).OfType<Node>()),
            .. stages.Select(stage => ReferenceRules.Find($"{stage["opponent"]?.Content}", "opponent", set.Opponents, stage["opponent"] ?? stage)).OfType<Finding>(),
            .. from stage in stages
               from half in new[] { (Field: "daySkin", Cycle: EClockCycle.Day), (Field: "nightSkin", Cycle: EClockCycle.Night) }
               let skin = stage[half.Field]
               let opponent = set.Opponents.Find($"{stage["opponent"]?.Content}")
               where skin is not null && opponent is not null && !Wears(set, opponent.Value.Hero.Name, new SkinId($"{skin.Content}"), half.Cycle)
               select skin.Origin.Fault("The opponent cannot wear this.", "Name a skin of that hero for this half of the day."),
            .. Doubled(set.BotNames.Node.Items),
            .. set.BotNames.Node.Items.Where(name => $"{name.Content}".Length is < 3 or > 17)
                .Select(name => name.Origin.Fault("This name does not fit where names are shown.", "Use 3 to 17 characters.")),
        ];
    }
}
