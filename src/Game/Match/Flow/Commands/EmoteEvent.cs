using Fennow.Engine.Tasks;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>A player shows an emote.</summary>
public sealed class EmoteEvent() : BaseEventDefinition<EmoteDto>(GameEventConfig.TwoWay)
{
    public QueueId SendEvent(EmoteId emoteId) => Send(LocalPlayerId, new() { id = emoteId });

    // Not built yet: the emote module shows it.
    protected override FrameTask? Run(EmoteDto dto) => null;
}
