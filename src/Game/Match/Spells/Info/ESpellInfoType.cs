/*
 * Names the subject of a SpellEffectInfo line. The type also steers how a plain value is
 * displayed: freeze, stun and trap durations are halved, so 4 reads as 2.
 */
namespace Fennow.Game.Match.Spells.Info;

/// <summary>What a line in the description of a spell is about.</summary>
public enum ESpellInfoType
{
    Damage = 0,
    AoeDamage = 1,
    Healing = 2,
    TimeModification = 3,
    BurnDamage = 4,
    FreezeDuration = 5,
    StunDuration = 6,
    Trap = 7,
    Trick = 8,
    Curse = 9,
    Roots = 10,
    ShieldPower = 11,
    ShieldCharge = 12,
    Movement = 13,
    DiagonalMovement = 14,
    CastRange = 15,
    AoeRange = 16,
    TrapDuration = 17,
    DamageReceivedModified = 18,
    HealingReceivedModified = 19,
    DamageBack = 20,
    AttackDamage = 21,
}
