namespace Fennow.Game.Match.Entities.Stats;

/// <summary>The numbers that a unit has in a match. The multiplier is in percent.</summary>
public enum EStat
{
    HitPoints = 0,
    AttackDamage = 1,
    MoveRange = 2,
    SpellDamageMultiplier = 3,
    MoveSpeed = 4,
    MoveRotationSpeed = 5,
    GuardRange = 6,
}
