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
}
