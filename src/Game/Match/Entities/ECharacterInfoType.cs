namespace Fennow.Game.Match.Entities;

/// <summary>A strength that screens can point out.</summary>
public enum ECharacterInfoType
{
    Health = 0,
    Movement = 1,
    Range = 2,
    Damage = 3,

    /// <summary>How far its guard zone reaches.</summary>
    GuardZone = 4,
}
