/*
 * Sends the local player's emote and shows it when the queued command runs, leaving the queue
 * nothing to wait for.
 */
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>A player shows an emote.</summary>
public sealed class EmoteEvent() : BaseEventDefinition<EmoteDto>(GameEventConfig.TwoWay)
{
    public QueueId SendEvent(EmoteId emoteId) => Send(LocalPlayerId, new() { id = emoteId });

    /// <summary>
    /// Without message arguments, the emote is shown for the invalid player.
    /// </summary>
    protected override void Apply(EmoteDto dto) => GamePlayEngine.Module<IEmoteModule>().ShowEmote(dto.args?.owner ?? PlayerId.Invalid, dto.id);
}
