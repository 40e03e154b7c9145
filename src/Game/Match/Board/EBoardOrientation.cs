namespace Fennow.Game.Match.Board;

/// <summary>Where a piece or a pattern faces; up is towards higher rows.</summary>
public enum EBoardOrientation
{
    UP = 0,
    LEFT = 1,
    DOWN = 2,
    RIGHT = 3,
    UP_LEFT = 4,
    UP_RIGHT = 5,
    DOWN_LEFT = 6,
    DOWN_RIGHT = 7,
}
