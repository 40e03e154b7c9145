namespace Fennow.Game.Match.Entities;

/// <summary>Whether a character is a hero or serves one.</summary>
public enum EUnitType
{
    HERO = 1,
    MINION = 2,
}
