using System.Numerics;
using Fennow.Game.Presentation.Music;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board;

/// <summary>A board: its size, what stands on it, where the sides begin, its scenery and music.</summary>
public sealed class MapData
{
    public int Height { get; init; } = 5;

    public int Width { get; init; } = 5;

    public Vector2 Origin { get; init; }

    /// <summary>The middle of the board in the world.</summary>
    public Vector3 Center { get; init; }

    public IReadOnlyList<MapPoint> PortalPoints { get; init; } = [];

    /// <summary>Where the heroes start.</summary>
    public IReadOnlyList<MapPoint> SpawnPoints { get; init; } = [];

    public SceneId SceneId { get; init; } = SceneId.Invalid;

    public IReadOnlyList<TileContent> Tiles { get; init; } = [];

    public MusicData Music { get; init; } = new();

    /// <summary>The birds, wind and water of the place, by day and by night.</summary>
    public MusicData Ambiance { get; init; } = new();

    /// <summary>What the ground adds to each step.</summary>
    public SoundId GroundSound { get; init; } = SoundId.Invalid;
}

/// <summary>A tile that belongs to a side of the board.</summary>
public sealed class MapPoint
{
    public BoardSideId BoardSideId { get; init; } = BoardSideId.Invalid;

    [TileIndex]
    public int TileId { get; init; }
}

/// <summary>The pieces that a map puts on one tile.</summary>
public sealed class TileContent
{
    public IReadOnlyList<TileContentEntry> Content { get; init; } = [];

    [TileIndex]
    public int TileIndex { get; init; }
}

/// <summary>A piece that a map puts on a tile.</summary>
public sealed class TileContentEntry
{
    public EntityDefinitionId Id { get; init; } = EntityDefinitionId.Invalid;

    public EBoardOrientation Orientation { get; init; }
}
