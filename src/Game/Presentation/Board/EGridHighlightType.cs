namespace Fennow.Game.Presentation.Board;

/// <summary>What an outlined zone of tiles means.</summary>
public enum EGridHighlightType
{
    MoveRange = 0,
    GuardZone = 1,
    PowerRange = 2,
    PowerHit = 3,
    AttackZone = 4,
    UnlimitedRange = 5,
}
