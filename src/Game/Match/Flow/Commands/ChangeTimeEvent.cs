using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>
/// Asks the room to move the day on. It leaves some time after its spell, so the clock decides beforehand whether this
/// client is the one to send it.
/// </summary>
public sealed class ChangeTimeEvent() : BaseEventDefinition<ChangeTimeDto>(GameEventConfig.ToServer)
{
    public QueueId SendEvent(PlayerId owner, int clockStep) => Send(owner, new() { clockStep = clockStep });
}
