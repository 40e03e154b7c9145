using Fennow.Game.Core.Events;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Match.Flow.Ending;

/// <summary>Receives from the services what the match has brought its player, and hands it to the modules that hold those things.</summary>
public interface IGameResultModule : IBaseGameplayModule
{
    /// <summary>When the result has been applied and the abilities have been fetched again. Forgotten at the end of each match.</summary>
    UEventHandler<EndOfGamePlayerUpdate> EndGameResultReceive { get; }

    EndOfGamePlayerUpdate? EndGameResult { get; }

    bool EndGameResultReceived { get; }

    /// <summary>For who leaves without a result: fetches everything that it could have changed.</summary>
    void ForceUpdateEndGameResult();
}
