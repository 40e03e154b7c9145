using Fennow.Game.Core.Events;

namespace Fennow.Game.Match.Flow.Turns;

/// <inheritdoc cref="IGameStateTracker"/>
public sealed class GameStateTracker : IGameStateTracker
{
    public event Action<EGameState>? Changed;

    public EGameState GameState { get; private set; }

    public void Set(EGameState state, bool enable)
    {
        var next = enable ? GameState | state : GameState & ~state;
        if (next != GameState)
        {
            GameState = next;
            Changed.RaiseSafely(next);
        }
    }

    /// <summary>Tells nobody.</summary>
    public void Reset() => GameState = EGameState.None;
}
