/*
 * Gives tests the game's real databases with their own entries laid over them. Add puts a
 * definition into one dictionary that the overlays share, and each overlay looks there first and
 * then in the shipped database. Abilities, skins and tiers are passed through without an overlay.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.StartUp;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match;

/// <summary>The shipped definitions, and those that a test adds to them.</summary>
internal sealed class TestDefinitions : BaseModule, IDatabasesModule
{
    private readonly DatabasesModule shipped = new(GameConfig.Load().DatabaseHolderModuleConfig);
    /// <summary>
    /// Identifiers of different types share this dictionary; the type of the key keeps the
    /// databases apart.
    /// </summary>
    private readonly Dictionary<object, object> added = [];

    public override string Id => nameof(IDatabasesModule);

    public IAbilityCache Abilities => shipped.Abilities;

    public ISkinCache Skins => shipped.Skins;

    public ITierCache Tier => shipped.Tier;

    /// <summary>
    /// The overlay is created on first use and then kept. It holds the dictionary itself, not a
    /// copy, so definitions added later are found too.
    /// </summary>
    public IDatabaseCaching<EntityDefinitionId, EntityDefinition> Entities => field ??= Over(shipped.Entities);

    public IDatabaseCaching<GridPatternId, GridPattern> GridPaterns => field ??= Over(shipped.GridPaterns);

    public IDatabaseCaching<MapId, MapData> Maps => field ??= Over(shipped.Maps);

    public IDatabaseCaching<SpellId, SpellDefinition> Spells => field ??= Over(shipped.Spells);

    public IDatabaseCaching<StatsPackId, StatsPack> Stats => field ??= Over(shipped.Stats);

    public IDatabaseCaching<StatusDataId, StatusDefinition> Status => field ??= Over(shipped.Status);

    /// <summary>The kind of the identifier says into which database it goes.</summary>
    public void Add(object id, object definition) => added[id] = definition;

    /// <summary>
    /// The shipped databases are initialised as part of this module, so whoever runs this one need
    /// not know of them.
    /// </summary>
    protected override IEnumerator Initialize_Internal()
    {
        yield return shipped.Initialize();
    }

    private Overlay<TKey, TValue> Over<TKey, TValue>(IDatabaseCaching<TKey, TValue> below)
        where TKey : notnull => new(added, below);

    private sealed class Overlay<TKey, TValue>(Dictionary<object, object> added, IDatabaseCaching<TKey, TValue> below) : IDatabaseCaching<TKey, TValue>
        where TKey : notnull
    {
        /// <summary>
        /// Union lists a key once even if a test has replaced a shipped definition, and OfType
        /// picks the added keys of this database.
        /// </summary>
        public IEnumerable<TKey> Keys => below.Keys.Union(added.Keys.OfType<TKey>());

        /// <summary>
        /// An added definition wins over a shipped one. The cast throws if Add was given a
        /// definition that does not fit its identifier.
        /// </summary>
        public TValue this[TKey key] => added.TryGetValue(key, out var own) ? (TValue)own : below[key];

        public bool Contains(TKey key) => added.ContainsKey(key) || below.Contains(key);

        public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
        {
            // The result is judged by the value, so a key stored with null counts as not found.
            value = Contains(key) ? this[key] : default;
            return value is not null;
        }
    }
}
