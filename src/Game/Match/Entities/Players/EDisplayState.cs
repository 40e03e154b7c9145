namespace Fennow.Game.Match.Entities.Players;

/// <summary>What the board shows of the selected unit: where it can go, or how far it strikes.</summary>
public enum EDisplayState
{
    None = 0,
    Movement = 1,
    Combat = 2,
}
