namespace Fennow.Game.Match.Status;

/// <summary>What a status forbids or grants its owner.</summary>
public enum EStatusRestriction
{
    NoAbilities = 0,
    NoSummonHireling = 1,
    NoMove = 2,
    IgnoreGuardZone = 3,
    NoTrapSpell = 4,
    NoPickUpCollectable = 5,
    NoAttack = 6,
    NoElementalSpell = 7,
    NoGuardZone = 8,
    PassThroughtObject = 9,
    PassThroughtUnit = 10,
    PassThroughTrap = 11,
}
