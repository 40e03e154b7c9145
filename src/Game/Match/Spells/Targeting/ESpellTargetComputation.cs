namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>How aimed tiles become targets.</summary>
public enum ESpellTargetComputation
{
    ValidTiles = 0,
    ValidTargetsInAoe = 1,
    Shove = 2,
    ValidTargets = 3,
    ValidTargetsInOrientedAoe = 4,
    AllValidTargetsOnBoard = 5,
    ValidTargetsInOrientedAoeFromOrigin = 6,
    ValidTargetsInAoeFromSource = 7,
}
