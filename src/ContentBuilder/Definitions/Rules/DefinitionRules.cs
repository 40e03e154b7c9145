using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>Everything that definitions have to keep to among themselves.</summary>
internal static class DefinitionRules
{
    public static IReadOnlyList<Finding> Check(DefinitionSet set)
    {
        // What could not be read is missing from the set: the rules would only tell its consequences.
        if (set.Findings is { Count: > 0 } unreadable)
        {
            return unreadable;
        }

        var parts = Part.AllOf(set);
        return OnePerPlace(
        [
            .. ReferenceRules.Check(set, parts),
            .. RangeRules.Check(parts),
            .. SpellRules.Check(set),
            .. LevelRule.Check(set),
            .. parts.Select(EffectRules.Check).OfType<Finding>(),
            .. CycleRule.Check(set),
            .. PieceRules.Check(set),
            .. RosterRules.Check(set),
        ]);
    }

    /// <summary>A fault in a row shows at each of its levels, with other numbers; the first one says it all.</summary>
    public static IReadOnlyList<Finding> OnePerPlace(IEnumerable<Finding> findings) =>
        [.. findings.DistinctBy(finding => (finding.File, finding.Place, string.Concat(finding.Problem.Where(char.IsLetter))))];
}
