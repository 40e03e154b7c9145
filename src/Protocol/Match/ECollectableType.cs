namespace Fennow.Protocol.Match;

/// <summary>What lies on the board to be picked up.</summary>
[Flags]
public enum ECollectableType
{
    None = 1,
    HealthPotion = 2,
    ManaPotion = 4,
    TimeTalisman = 8,
    Boots = 16,
    SunGem = 32,
    MoonGem = 64,
    Gem = SunGem | MoonGem,
}
