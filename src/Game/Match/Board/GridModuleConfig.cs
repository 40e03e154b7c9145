using Fennow.Game.Presentation.Board;

namespace Fennow.Game.Match.Board;

/// <summary>The measures of every board, and what is shown on it.</summary>
public sealed class GridModuleConfig
{
    /// <summary>The edge of a tile in world units.</summary>
    public required float TileSize { get; init; }

    /// <summary>The height of the board's plane in the world.</summary>
    public float BoardOriginY { get; init; } = 0.01f;

    public required GridHighlightConfig HighlightConfig { get; init; }

    public required GridPathHighlightConfig PathHighlightConfig { get; init; }
}
