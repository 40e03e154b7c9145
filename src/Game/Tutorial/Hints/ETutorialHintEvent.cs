namespace Fennow.Game.Tutorial.Hints;

/// <summary>What a hint can answer to. Those about units concern the local player's only.</summary>
public enum ETutorialHintEvent
{
    WaitingForAction = 0,
    GuardZoneEnter = 1,
    FragmentSpawn = 2,
    PortalRush = 3,
    DayNightChange = 4,
    MovementDone = 5,
    TurnChange = 6,
    BasicAttackDone = 7,
    HirelingSummoned = 8,
    CastSpell = 9,
}
