using Fennow.Engine;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>The room has ended the match.</summary>
public sealed class GameOverEvent() : BaseEventDefinition<GameOverDto>(GameEventConfig.FromServer)
{
    /// <summary>With the winner.</summary>
    public static readonly PerGameEvent<Action<PlayerId, EEndGameCondition>> Receive = new();

    /// <summary>Also for an end that was missed as an event and is found in the room's state.</summary>
    internal static void Announce(PlayerId winner, EEndGameCondition winCondition) => Receive.Listeners.RaiseSafely(winner, winCondition);

    protected override void Apply(GameOverDto dto)
    {
        GameEngine.Platform.Log.Info($"GameOverEvent :: HandleReceivedDto -- GameOverDto: {dto}\n");
        Announce(dto.winner, dto.winCondition);
    }
}
