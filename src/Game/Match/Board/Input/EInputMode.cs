namespace Fennow.Game.Match.Board.Input;

/// <summary>What the player may tap on the board.</summary>
public enum EInputMode
{
    None = 0,
    Default = 1,

    /// <summary>Tiles alone; only the forced one, as long as there is one.</summary>
    BoardOnly = 2,

    /// <summary>Only the forced tile or unit, and that once.</summary>
    Tutorial = 3,
}
