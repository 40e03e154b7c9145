using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>What some units may still do in this turn. The room sends it too, before each turn.</summary>
public sealed class UpdateEntityActionEvent() : BaseEventDefinition<UpdateEntityActionsDtos>(GameEventConfig.TwoWayReport)
{
    public QueueId SendEvent(EntityActionsDto[] entries) => Send(LocalPlayerId, new() { entries = entries });

    protected override void Apply(UpdateEntityActionsDtos dto) => GamePlayEngine.Module<IGameActionModule>().RegisterAction(dto);
}
