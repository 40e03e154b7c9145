/*
 * Fills one cache per kind of definition from the assets that a small config points to.
 * Initialize_Internal reads the config, starts a load for each database and then waits for them
 * all. Each load hands its database to a callback, which builds the cache and stores it in a
 * property. Most kinds get a plain DatabaseCaching; abilities, skins and tiers have caches of
 * their own with further lookups. Readers must name this module as a dependency, as
 * GameBalancingModule does, since the properties are null before that.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Loads all definitions at the start and hands them out.</summary>
public sealed class DatabasesModule(AssetPath configPath) : BaseModule(configPath), IDatabasesModule
{
    public override string Id => nameof(IDatabasesModule);

    public override long InitTimeout => -1;

    // Null until they are loaded. Their types do not say so, because whoever reads one starts after this module.
#nullable disable
    public IAbilityCache Abilities { get; private set; }

    public IDatabaseCaching<EntityDefinitionId, EntityDefinition> Entities { get; private set; }

    public IDatabaseCaching<GridPatternId, GridPattern> GridPaterns { get; private set; }

    public IDatabaseCaching<MapId, MapData> Maps { get; private set; }

    public ISkinCache Skins { get; private set; }

    public IDatabaseCaching<SpellId, SpellDefinition> Spells { get; private set; }

    public IDatabaseCaching<StatsPackId, StatsPack> Stats { get; private set; }

    public IDatabaseCaching<StatusDataId, StatusDefinition> Status { get; private set; }

    public ITierCache Tier { get; private set; }
#nullable restore

    protected override IEnumerator Initialize_Internal()
    {
        // Stays null when the config does not arrive; the list of loads is then empty and no path
        // is read from it.
        DatabasesHolderConfig? config = null;
        yield return LoadConfig<DatabasesHolderConfig>(loaded => config = loaded);

        // Side by side: each waits for a bundle of its own.
        FrameTask[] loads = config is null ? [] :
        [
            LoadDatabase<GridPatternDatabase>(config.GridPatterns, database => GridPaterns = CacheOf(database)),
            LoadDatabase<EntityDefinitionDatabase>(config.EntityDefinitions, database => Entities = CacheOf(database)),
            LoadDatabase<MapDatabase>(config.MapData, database => Maps = CacheOf(database)),
            LoadDatabase<SpellDatabase>(config.SpellData, database => Spells = CacheOf(database)),
            LoadDatabase<StatsDatabase>(config.Stats, database => Stats = CacheOf(database)),
            LoadDatabase<AbilityDatabase>(config.Abilities, database => Abilities = new AbilityCache(database)),
            LoadDatabase<StatusDatabase>(config.Status, database => Status = CacheOf(database)),
            LoadDatabase<SkinDatabase>(config.Skins, database => Skins = new SkinCache(database)),
            LoadDatabase<TierDatabase>(config.Tier, database => Tier = new TierCache(database)),
        ];
        // The loads are already running when this loop begins, so waiting for them in turn takes
        // about as long as the slowest one, not the sum.
        foreach (var load in loads)
        {
            yield return load;
        }

        // Checked after all loads are over. If several failed, the first in the order of the array
        // is reported, whichever failed first in time.
        if (loads.FirstOrDefault(load => load.Error is not null) is { Error: { } error })
        {
            InitilizationError = new ModuleInitilizationException(1, error);
        }
    }

    /// <summary>
    /// Lets the compiler infer both types from the database. The index is built here, so a
    /// duplicate identifier shows at loading and not at some later lookup.
    /// </summary>
    private static DatabaseCaching<K, V> CacheOf<K, V>(IDatabase<K, V> database)
        where K : notnull => new(database);

    /// <summary>
    /// Returns the running task without waiting for it, which is what lets the caller start all
    /// loads before it waits for the first.
    /// </summary>
    private FrameTask LoadDatabase<T>(AssetPath path, Action<T> createCache)
        where T : class => StartCoroutine(LoadAsset(path, createCache));
}
