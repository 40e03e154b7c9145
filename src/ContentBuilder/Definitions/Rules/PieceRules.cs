/*
 * Checks pieces, packs of stats and attacks against each other, which needs the whole set rather
 * than a single part. The public Check gathers the findings, and the private one judges a single
 * entity by its kind. Names that lead to no definition are passed over, since ReferenceRules
 * reports them.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Collectibles;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>What a match takes for granted of its pieces, their stats and their attacks.</summary>
internal static class PieceRules
{
    /// <summary>
    /// Each pack that a character names, for day or night, has to hold all of these by itself; one
    /// does not fill the gaps of the other.
    /// </summary>
    private static readonly EStat[] statsOfCharacters = [EStat.HitPoints, EStat.AttackDamage, EStat.MoveRange, EStat.GuardRange];

    /// <summary>
    /// The multiplier has to be exactly 100: a pack with 120 is reported just like one without the
    /// stat. Attacks are looked for in entities, abilities and statuses, and traps in the spells
    /// that lay them.
    /// </summary>
    public static IEnumerable<Finding> Check(DefinitionSet set) =>
    [
        .. set.Stats.Where(pack => !pack.Value.Stats.Any(stat => stat is { StatType: EStat.SpellDamageMultiplier, DefaultValue: 100 }))
            .Select(pack => pack.Node.Origin.Fault(
                "The damage of spells is counted in percent of a stat of their caster.",
                "Give its \"stats\" \"SpellDamageMultiplier\": 100.")),
        .. set.Entities.SelectMany(piece => Check(set, piece)),
        .. Part.In(set.Entities).Concat(Part.In(set.Abilities)).Concat(Part.In(set.Statuses)).Where(part => IsNoAttack(set, part))
            .Select(part => part.Fault($"\"{((SpellId)part.Value).Name}\" is no basic attack.", "Name one of attacks.json.")),
        .. Part.In(set.Spells).Where(part => IsBeyondItsLevels(set, part))
            .Select(part => part.Fault("The trap has fewer levels than the card that lays it.", "Raise its \"levels\" in traps.json.")),
    ];

    /// <summary>
    /// The comparison with false matters: an unknown pack gives null and is skipped. A stat missing
    /// by day and by night gives the same finding twice, which DefinitionRules.OnePerPlace reduces
    /// to one.
    /// </summary>
    private static IEnumerable<Finding> Check(DefinitionSet set, Defined<EntityDefinition> piece) => piece.Value switch
    {
        CharacterDefinition character =>
            from id in character.StatsPackDayIds.Concat(character.StatsPackNightIds)
            from stat in statsOfCharacters
            where set.Stats[id]?.HasStat(stat) == false
            select piece.Node.Origin.Fault($"The unit has no {stat}.", "Add it to \"stats\", or to both \"dayStats\" and \"nightStats\"."),
        CollectibleDefinition { PickUpEffect.IsValid: false } =>
            [piece.Node.Origin.Fault(
                "Without a spell the server is not told that this was picked up.",
                "Add a \"spell\", even one that does nothing.")],
        _ => [],
    };

    /// <summary>Statuses and the cost in actions know an attack by its type.</summary>
    private static bool IsNoAttack(DefinitionSet set, Part part) =>
        part is { Value: SpellId id, Property.DeclaringType: { } owner }
        && (owner == typeof(CharacterDefinition) || owner == typeof(ReplaceBaseAttackAbilityEffectData) || owner == typeof(SniperSkunkStatusEffectData))
        && set.Spells[id] is { SpellType: not ESpellType.Attack };

    /// <summary>
    /// A trap holds one spell for each level, so with three entries level 3 passes and level 4 is
    /// reported. Entities that are unknown or no traps pass.
    /// </summary>
    private static bool IsBeyondItsLevels(DefinitionSet set, Part part) =>
        part.Value is CreateEntityEffectData create && set.Entities[create.ToCreateId] is TrapDefinition trap && create.Level > trap.SpellToCast.Count;
}
