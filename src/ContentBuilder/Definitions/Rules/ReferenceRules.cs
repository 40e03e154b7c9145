/*
 * Looks up each identifier in the table for its kind and reports names that no definition has.
 * Check does this for all parts, while RosterRules calls Find itself for cards and opponents,
 * which are written as plain text.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>Every definition that is named exists.</summary>
internal static class ReferenceRules
{
    /// <summary>
    /// The invalid ones have to be sorted out first, or every optional reference left empty would
    /// be reported. Kinds of identifiers without an arm fall through to null, so a new kind needs
    /// its own line here.
    /// </summary>
    public static IEnumerable<Finding> Check(DefinitionSet set, IEnumerable<Part> parts) => parts.Select(part => part.Value switch
    {
        IIdentifier { IsValid: false } => null,
        AbilityId id => Find(id.Name, "ability", set.Abilities, part.Node),
        EntityDefinitionId id => Find(id.Name, "piece", set.Entities, part.Node),
        GridPatternId id => Find(id.Name, "pattern", set.Patterns, part.Node),
        MapId id => Find(id.Name, "map", set.Maps, part.Node),
        SkinId id => Find(id.Name, "skin", set.Skins, part.Node),
        SpellId id => Find(id.Name, "spell", set.Spells, part.Node),
        StatsPackId id => Find(id.Name, "pack of stats", set.Stats, part.Node),
        StatusDataId id => Find(id.Name, "status", set.Statuses, part.Node),
        _ => null,
    }).OfType<Finding>();

    /// <summary>Null when the table has it.</summary>
    public static Finding? Find<T>(string name, string kind, Table<T> table, Node written)
        where T : class =>
        table.Find(name) is null
            ? written.Origin.Fault($"There is no {kind} \"{name}\".", Finding.AddOrCorrect(name, table.Names, "Define it"))
            : null;
}
