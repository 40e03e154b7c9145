namespace Fennow.Game.Match.Flow.Turns;

/// <summary>What is going on in the match. It is never both players' turn; between two turns it may be nobody's.</summary>
[Flags]
public enum EGameState
{
    None = 0,
    PlayerTurn = 2,
    ExecutingAction = 4,
    GameOver = 8,
    OpponentTurn = 16,
}
