using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>A player ends a turn; the room does so when its time is up.</summary>
public sealed class EndTurnEvent() : BaseEventDefinition<EndTurnCommandDto>(GameEventConfig.TwoWay)
{
    public QueueId SendEvent(PlayerId owner, int endingTurnNumber) => Send(owner, new() { turnNumber = endingTurnNumber });

    protected override void Apply(EndTurnCommandDto dto) => GamePlayEngine.FindModule<IGameFlowModule>()?.EndTurn(dto.turnNumber);
}
