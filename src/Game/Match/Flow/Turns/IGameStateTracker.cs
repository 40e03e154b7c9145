namespace Fennow.Game.Match.Flow.Turns;

/// <summary>What is going on in the match, as flags that can hold together.</summary>
public interface IGameStateTracker
{
    event Action<EGameState> Changed;

    EGameState GameState { get; }
}
