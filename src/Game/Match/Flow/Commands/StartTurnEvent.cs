/*
 * Passes the room's turn number to the game flow module; when that module is not found, the number
 * is dropped without an error.
 */
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>The room has begun a turn.</summary>
public sealed class StartTurnEvent() : BaseEventDefinition<StartTurnCommandDto>(GameEventConfig.FromServer)
{
    protected override void Apply(StartTurnCommandDto dto) => GamePlayEngine.FindModule<IGameFlowModule>()?.BeginTurn(dto.turnNumber);
}
