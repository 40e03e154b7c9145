using Fennow.Engine.Tasks;
using Fennow.Game.Match.Flow.SetUp;
using Fennow.Game.Match.Flow.Turns;

namespace Fennow.Game.Match.Flow;

/// <summary>Owns the course of a match: the way into it, its turns and its ending.</summary>
public interface IGameFlowModule : IBaseGameplayModule
{
    /// <summary>Before the introduction.</summary>
    event Action NewGameWillBegin;

    /// <summary>After the introduction; the players say that they are ready next.</summary>
    event Action GameSetupComplete;

    event Action TurnEnd;

    /// <summary>From the room's word that a turn has started until this client has begun it.</summary>
    bool InBetweenTurns { get; }

    EPreGameFlowResult PreGameFlowResult { get; }

    /// <summary>With whatever result.</summary>
    bool PreGameFlowComplete { get; }

    IGameStateTracker GameStateTracker { get; }

    FrameTask BeginPreGameFlow();

    /// <summary>Plays the introduction of the battle's type; then the turns can begin.</summary>
    void StartGameFlow();

    /// <summary>For the step of the tutorial that ends the scripted start of a match.</summary>
    void FinalizeTutorialGameStarting();

    /// <summary>Whether the introduction is over, so that turns can begin.</summary>
    bool IsGamePlaying();

    /// <summary>As the room sees it.</summary>
    bool IsMyTurn();

    /// <summary>The room has started a turn: this client catches up with it and then begins that turn, unless it has already.</summary>
    void BeginTurn(int turnNumber);

    /// <summary>An old or repeated end is ignored.</summary>
    void EndTurn(int turnNumber);
}
