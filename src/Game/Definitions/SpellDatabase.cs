using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Every spell at every level.</summary>
public sealed class SpellDatabase : IDatabase<SpellId, SpellDefinition>
{
    public IReadOnlyList<SpellEntry> Database { get; init; } = [];

    IReadOnlyList<IDatabaseEntry<SpellId, SpellDefinition>> IDatabase<SpellId, SpellDefinition>.Entries => Database;

    public sealed record SpellEntry(SpellId Id, SpellDefinition Spell) : IDatabaseEntry<SpellId, SpellDefinition>
    {
        SpellDefinition IDatabaseEntry<SpellId, SpellDefinition>.Value => Spell;
    }
}
