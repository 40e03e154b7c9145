/*
 * Holds the list of abilities as loaded, which AbilityCache indexes by identifier and groups by
 * hero.
 */
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Every ability that heroes can learn.</summary>
public sealed class AbilityDatabase : IDatabase<AbilityId, AbilityDatabase.AbilityEntry>
{
    public IReadOnlyList<AbilityEntry> Database { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<AbilityId, AbilityEntry>> IDatabase<AbilityId, AbilityEntry>.Entries => Database;

    /// <summary>An ability under its identifier.</summary>
    public sealed record AbilityEntry(AbilityId Id, AbilityDefinition Ability) : IDatabaseEntry<AbilityId, AbilityEntry>
    {
        /// <summary>
        /// The entry is its own value, unlike in most databases here, because AbilityCache hands
        /// out whole entries and sorts them through their Ability.
        /// </summary>
        AbilityEntry IDatabaseEntry<AbilityId, AbilityEntry>.Value => this;
    }
}
