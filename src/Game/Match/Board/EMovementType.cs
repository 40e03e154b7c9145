namespace Fennow.Game.Match.Board;

/// <summary>How a unit gets from tile to tile.</summary>
public enum EMovementType
{
    WALK = 0,
    FLY = 1,
    NONE = 2,
}
