/*
 * Serves a definitions database from memory: one map of the given size, two tile shapes and four
 * kinds of pieces. The caches are filled while the object is constructed, so initializing has
 * nothing to load. Definitions refer to each other by id, so a pattern named in Piece must also be
 * among the shapes.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Music;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Board;

/// <summary>The empty map and the four kinds of pieces of a <see cref="DrawnBoard"/>.</summary>
internal sealed class DrawnDefinitions(int width, int height) : BaseModule, IDatabasesModule
{
    public static readonly MapId Map = new("drawn");

    public override string Id => nameof(IDatabasesModule);

    public IDatabaseCaching<MapId, MapData> Maps { get; } = Cache((Map, new MapData
    {
        Width = width,
        Height = height,
        SceneId = new SceneId("MapMeadow"),
        Music = new() { MusicTracks = [new() { MusicSoundId = new SoundId("Music_Meadow_Day"), MusicType = EMusicType.Day }] },
    }));

    public IDatabaseCaching<GridPatternId, GridPattern> GridPaterns { get; } = Cache(
        (new GridPatternId("single"), new GridPattern { TileOffsetFromOrigin = [new(0, 0)] }),
        (new GridPatternId("slant"), new GridPattern { TileOffsetFromOrigin = [new(0, 0), new(1, -1)] }));

    /// <summary>
    /// Unit and trap carry flags of Team0, whereas rock and wall carry no team. The wall alone
    /// names a pattern, slant, and so covers two tiles; the rest fall back to single.
    /// </summary>
    public IDatabaseCaching<EntityDefinitionId, EntityDefinition> Entities { get; } = Cache(
        Piece("unit", EEntityType.Hireling, EGridFlag.Unit_Team0),
        Piece("trap", EEntityType.Trap, EGridFlag.Trap_Team0),
        Piece("rock", EEntityType.Blocker, EGridFlag.Environment),
        Piece("wall", EEntityType.Blocker, EGridFlag.Environment, "slant"));

    /// <summary>
    /// Asking for a kind of definition that this database lacks fails at once, where an empty cache
    /// would let a test go on with nothing found.
    /// </summary>
    public IAbilityCache Abilities => throw new NotSupportedException();

    public ISkinCache Skins => throw new NotSupportedException();

    public IDatabaseCaching<SpellId, SpellDefinition> Spells => throw new NotSupportedException();

    public IDatabaseCaching<StatsPackId, StatsPack> Stats => throw new NotSupportedException();

    public IDatabaseCaching<StatusDataId, StatusDefinition> Status => throw new NotSupportedException();

    public ITierCache Tier => throw new NotSupportedException();

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    private static (EntityDefinitionId, EntityDefinition) Piece(string name, EEntityType type, EGridFlag flags, string pattern = "single") =>
        (new EntityDefinitionId(name), new EntityDefinition { Type = type, BaseGridFlags = flags, TileUsePattern = new GridPatternId(pattern) });

    /// <summary>
    /// Entries keep the order they are written in, and a key given twice throws while the cache is
    /// built.
    /// </summary>
    private static DatabaseCaching<K, V> Cache<K, V>(params (K Key, V Value)[] entries)
        where K : notnull => new(new OrderedDictionary<K, V>(entries.Select(static entry => KeyValuePair.Create(entry.Key, entry.Value))));
}
