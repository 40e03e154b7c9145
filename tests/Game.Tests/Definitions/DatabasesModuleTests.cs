/*
 * Tests DatabasesModule on small databases built in memory, so that lookups and failures can be
 * checked without the built content. The databases field holds one object per database type; a
 * test may replace an entry and then calls Load, which stores them all as content, builds the
 * configuration and initialises a new module. The module keeps its own error, which the tests read
 * directly.
 */
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Definitions;

public sealed class DatabasesModuleTests : IDisposable
{
    private static readonly EntityDefinitionId vorira = new("VoriraDefinition");

    private readonly TestGame game = new();
    /// <summary>
    /// An instance field, so a replacement made by one test does not reach another. Load reads it
    /// when called, so changes have to come first.
    /// </summary>
    private readonly Dictionary<Type, object> databases = new()
    {
        [typeof(AbilityDatabase)] = new AbilityDatabase
        {
            Database = [Ability("WingedStrike", 2), Ability("NoneShallPass", 1), Ability("FearTheHammer", 2)],
        },
        [typeof(EntityDefinitionDatabase)] = new EntityDefinitionDatabase
        {
            Database = [new(vorira, new CharacterDefinition { Type = EEntityType.Hero })],
        },
        [typeof(GridPatternDatabase)] = new GridPatternDatabase(),
        [typeof(MapDatabase)] = new MapDatabase { Data = [new(new("OldBridge"), new MapData { Height = 7 })] },
        [typeof(SkinDatabase)] = new SkinDatabase { Skins = [Skin("voriraday"), Skin("voriranight")] },
        [typeof(SpellDatabase)] = new SpellDatabase(),
        [typeof(StatsDatabase)] = new StatsDatabase(),
        [typeof(StatusDatabase)] = new StatusDatabase(),
        [typeof(TierDatabase)] = new TierDatabase { Tiers = [new() { RawId = 5, Id = new("tier5"), MapId = new("OldBridge") }] },
    };

    [Fact]
    public void Definitions_are_found_by_identifier_and_by_backend_number()
    {
        var module = Load();

        Assert.Equal(EEntityType.Hero, module.Entities[vorira].Type);
        // The identifier is rebuilt from its integer alone and must still find the map.
        Assert.Equal(7, module.Maps[new MapId(new MapId("OldBridge").Id)].Height);
        // Abilities are sorted by Order, which puts NoneShallPass first. The two that share Order
        // 2 keep their sequence from the database.
        Assert.Equal(["NoneShallPass", "WingedStrike", "FearTheHammer"], module.Abilities.GetAbilitiesforHero(vorira).Select(entry => entry.Id.Name));
        // A hero without abilities gives an empty list, not an exception.
        Assert.Empty(module.Abilities.GetAbilitiesforHero(new("ZoraDefinition")));
        // 4 is a backend number and not a position, as the database holds just two skins.
        Assert.Equal(new SkinId("voriranight"), module.Skins[4].Id);
        Assert.Equal(2, module.Skins.GetSkinsForHeroEntityId(vorira).Count);
        // The number 5 leads through RawId to the tier and from there to its map.
        Assert.Equal(new MapId("OldBridge"), module.Tier.GetMapForTier(module.Tier.IntToTierId(5)));
        Assert.Equal(5, module.Tier.TierIdToInt(new("tier5")));
    }

    [Fact]
    public void An_unknown_definition_fails_only_the_indexer()
    {
        var module = Load();

        Assert.False(module.Maps.Contains(new("Nowhere")));
        // Contains and TryGetValue answer false for an unknown id, so callers who are unsure can
        // ask without catching anything.
        Assert.False(module.Maps.TryGetValue(new("Nowhere"), out _));
        Assert.Throws<KeyNotFoundException>(() => module.Maps[new("Nowhere")]);
    }

    [Fact]
    public void A_missing_or_faulty_database_offers_a_retry()
    {
        // The same skin twice makes this one database faulty. Its property stays null while
        // others, such as Maps, are filled, so a caller must check the error before using the
        // module.
        databases[typeof(SkinDatabase)] = new SkinDatabase { Skins = [Skin("voriraday"), Skin("voriraday")] };
        var module = Load();
        Assert.Equal(1, module.InitilizationError?.ErrorCode);
        Assert.Null(module.Skins);
        Assert.NotNull(module.Maps);

        // Content of the wrong type has to fail the module in the same way as a faulty database,
        // without an exception reaching the test.
        databases[typeof(SkinDatabase)] = new object();
        Assert.False(Load().InitSuccess);
    }

    public void Dispose() => game.Dispose();

    private static AbilityDatabase.AbilityEntry Ability(string name, int order) =>
        new(new(name), new AbilityDefinition { HeroId = vorira, Order = order });

    private static SkinDatabaseEntry Skin(string name) => new() { Id = new(name), HeroEntityId = vorira };

    private DatabasesModule Load()
    {
        // The name of the type serves both as key into the databases and as name of the content,
        // so each path leads to the object of its own type.
        AssetPath PathOf<T>() => game.Content.Add(typeof(T).Name, databases[typeof(T)]);
        var config = new DatabasesHolderConfig(
            PathOf<AbilityDatabase>(), PathOf<EntityDefinitionDatabase>(), PathOf<GridPatternDatabase>(), PathOf<MapDatabase>(),
            PathOf<SkinDatabase>(), PathOf<SpellDatabase>(), PathOf<StatsDatabase>(), PathOf<StatusDatabase>(), PathOf<TierDatabase>());
        var module = new DatabasesModule(game.Content.Add("databases", config));
        // A test may call Load twice, but a second registration under the same interface would
        // throw. The later module is therefore left unregistered and used directly.
        if (!GameEngine.HasModule<IDatabasesModule>())
        {
            game.Add<IDatabasesModule, DatabasesModule>(module);
        }

        // Initialises the module itself rather than through ModuleInitilization, so a failure
        // shows in its InitSuccess and InitilizationError.
        game.Run(until: module.Initialize()!);
        return module;
    }
}
