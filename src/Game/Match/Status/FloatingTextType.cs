namespace Fennow.Game.Match.Status;

/// <summary>The style of a text that rises over a unit.</summary>
public enum FloatingTextType
{
    Healing = 0,
    Damage = 1,
    Burn = 2,
    Slow = 3,
    Stun = 4,
    Curse = 5,
    Trap = 6,
    Info = 7,
    Mana = 8,
}
