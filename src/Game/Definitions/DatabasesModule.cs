using System.Collections;
using System.Runtime.CompilerServices;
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
    private AbilityCache? abilities;
    private DatabaseCaching<EntityDefinitionId, EntityDefinition>? entities;
    private DatabaseCaching<GridPatternId, GridPattern>? gridPaterns;
    private DatabaseCaching<MapId, MapData>? maps;
    private SkinCache? skins;
    private DatabaseCaching<SpellId, SpellDefinition>? spells;
    private DatabaseCaching<StatsPackId, StatsPack>? stats;
    private DatabaseCaching<StatusDataId, StatusDefinition>? status;
    private TierCache? tier;

    public override string Id => nameof(IDatabasesModule);

    public override long InitTimeout => -1;

    public IAbilityCache Abilities => Loaded(abilities);

    public IDatabaseCaching<EntityDefinitionId, EntityDefinition> Entities => Loaded(entities);

    public IDatabaseCaching<GridPatternId, GridPattern> GridPaterns => Loaded(gridPaterns);

    public IDatabaseCaching<MapId, MapData> Maps => Loaded(maps);

    public ISkinCache Skins => Loaded(skins);

    public IDatabaseCaching<SpellId, SpellDefinition> Spells => Loaded(spells);

    public IDatabaseCaching<StatsPackId, StatsPack> Stats => Loaded(stats);

    public IDatabaseCaching<StatusDataId, StatusDefinition> Status => Loaded(status);

    public ITierCache Tier => Loaded(tier);

    protected override IEnumerator Initialize_Internal()
    {
        DatabasesHolderConfig? config = null;
        yield return LoadConfig<DatabasesHolderConfig>(loaded => config = loaded);

        // Side by side: each waits for a bundle of its own.
        FrameTask[] loads = config is null ? [] :
        [
            Load<GridPatternDatabase>(config.GridPatterns, database => gridPaterns = new(database)),
            Load<EntityDefinitionDatabase>(config.EntityDefinitions, database => entities = new(database)),
            Load<MapDatabase>(config.MapData, database => maps = new(database)),
            Load<SpellDatabase>(config.SpellData, database => spells = new(database)),
            Load<StatsDatabase>(config.Stats, database => stats = new(database)),
            Load<AbilityDatabase>(config.Abilities, database => abilities = new(database)),
            Load<StatusDatabase>(config.Status, database => status = new(database)),
            Load<SkinDatabase>(config.Skins, database => skins = new(database)),
            Load<TierDatabase>(config.Tier, database => tier = new(database)),
        ];
        foreach (var load in loads)
        {
            yield return load;
        }

        if (loads.FirstOrDefault(load => load.Error is not null) is { Error: { } error })
        {
            InitilizationError = new ModuleInitilizationException(1, error);
        }
    }

    private static T Loaded<T>(T? cache, [CallerMemberName] string name = "")
        where T : class => cache ?? throw new InvalidOperationException($"{name} has not been loaded yet.");

    private FrameTask Load<T>(AssetPath path, Action<T> createCache)
        where T : class => StartCoroutine(LoadAsset(path, createCache));
}
