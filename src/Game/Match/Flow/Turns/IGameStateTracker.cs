namespace Fennow.Game.Match.Flow.Turns;

/// <summary>What is going on in the match, for the HUD and the bot.</summary>
public interface IGameStateTracker
{
    event Action<EGameState> Changed;

    EGameState GameState { get; }
}
