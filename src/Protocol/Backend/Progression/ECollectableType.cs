namespace Fennow.Protocol.Backend.Progression;

/// <summary>What lies on the board, as quests name it.</summary>
public enum ECollectableType
{
    BOOTS_OF_SPEED = 0,
    HEALTH_POTION = 1,
    MANA_POTION = 2,
    MOON_GEM = 3,
    SUN_GEM = 4,
    TIME_TALISMAN = 5,
}
