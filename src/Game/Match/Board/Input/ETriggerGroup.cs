namespace Fennow.Game.Match.Board.Input;

/// <summary>What an <see cref="InputTrigger"/> stands for.</summary>
public enum ETriggerGroup
{
    None = 0,

    /// <summary>The land around the tiles.</summary>
    Board = 1,
    Units = 2,
    Grid = 3,
}
