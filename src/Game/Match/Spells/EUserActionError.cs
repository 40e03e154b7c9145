namespace Fennow.Game.Match.Spells;

/// <summary>Why a card, a summons or an ability cannot be used now.</summary>
public enum EUserActionError
{
    None = 0,
    NoCombatAction = 1,
    StatusPrevent = 2,
    MinionAlreadyAlive = 3,
    NotEnoughtMana = 4,
    NightOnly = 5,

    /// <summary>Only by day.</summary>
    SunpopOnly = 6,
    CardLocked = 7,

    /// <summary>Nobody is stunned, frozen or silenced twice in a row.</summary>
    TargetSteady = 8,

    /// <summary>The target has not moved or acted yet, and so gains no further turn.</summary>
    TargetNotTired = 9,

    /// <summary>The target's owner has no mana to lose.</summary>
    TargetWithoutMana = 10,

    /// <summary>There is neither a second hireling to change places with nor anything to heal.</summary>
    NothingToSwap = 11,

    /// <summary>The target is stunned, and a further turn would not free it.</summary>
    TargetHeld = 12,

    /// <summary>The hero has walked already, and a leap takes the place of that.</summary>
    NoMoveAction = 13,

    /// <summary>The target has all of its life, and the spell does nothing but heal.</summary>
    TargetNotHurt = 14,
}
