namespace Fennow.Game.Presentation.Board;

/// <summary>Where a path leaves a tile, as the player sees it: right is world +X, top is world +Z.</summary>
[Flags]
public enum EPathTileDirection
{
    RIGHT = 1,
    BOTTOM_RIGHT = 2,
    BOTTOM = 4,
    BOTTOM_LEFT = 8,
    LEFT = 16,
    TOP_LEFT = 32,
    TOP = 64,
    TOP_RIGHT = 128,

    /// <summary>It does not: it begins or ends there.</summary>
    CENTER = 256,
}
