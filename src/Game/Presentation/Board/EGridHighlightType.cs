namespace Fennow.Game.Presentation.Board;

/// <summary>What an outlined zone of tiles means.</summary>
public enum EGridHighlightType
{
    MoveRange = 0,
    GuardZone = 1,

    /// <summary>Where a spell may be aimed.</summary>
    PowerRange = 2,

    /// <summary>What the aimed spell reaches without hitting an enemy.</summary>
    PowerHit = 3,

    /// <summary>Where an attack or a spell hits.</summary>
    AttackZone = 4,

    /// <summary>In range, if nothing stood in the way.</summary>
    UnlimitedRange = 5,
}
