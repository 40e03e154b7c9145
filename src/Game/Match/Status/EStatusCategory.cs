namespace Fennow.Game.Match.Status;

/// <summary>How spell descriptions speak of a status.</summary>
public enum EStatusCategory
{
    None = 0,
    Burn = 1,
    Freeze = 2,
    Stun = 3,
    Shield = 4,
    Curse = 5,
    Curse_Damage_Back = 6,
}
