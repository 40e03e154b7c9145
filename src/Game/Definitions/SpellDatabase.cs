using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Every spell at every level.</summary>
public sealed class SpellDatabase : IDatabase<SpellId, SpellDefinition>
{
    public IReadOnlyList<SpellEntry> Database { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<SpellId, SpellDefinition>> IDatabase<SpellId, SpellDefinition>.Entries => Database;

    /// <summary>A spell under its identifier. A player meets few of the levels, so each is read when it is first needed.</summary>
    public sealed record SpellEntry(SpellId Id, Lazy<SpellDefinition> Spell) : IDatabaseEntry<SpellId, SpellDefinition>
    {
        SpellDefinition IDatabaseEntry<SpellId, SpellDefinition>.Value => Spell.Value;
    }
}
