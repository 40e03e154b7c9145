using Fennow.Engine.Tasks;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Asks the room to change a player's mana.</summary>
public sealed class UpdateManaEvent() : BaseEventDefinition<UpdateManaDto>(GameEventConfig.TwoWayReport)
{
    public QueueId SendEvent(PlayerId playerId, int delta) => Send(LocalPlayerId, new() { playerId = playerId, delta = sbyte.CreateSaturating(delta) });

    // The new value comes as a property of the room.
    protected override FrameTask? Run(UpdateManaDto dto) => null;
}
