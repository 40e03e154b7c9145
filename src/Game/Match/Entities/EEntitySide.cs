namespace Fennow.Game.Match.Entities;

/// <summary>Whose a piece is, seen from a player.</summary>
[Flags]
public enum EEntitySide
{
    Ally = 1,
    Enemy = 2,
    Neutral = 4,
}
