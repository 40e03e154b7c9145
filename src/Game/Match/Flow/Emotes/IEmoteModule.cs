using Fennow.Game.Core.Events;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.Emotes;

/// <summary>Carries the emotes between the two players.</summary>
public interface IEmoteModule : IBaseGameplayModule
{
    /// <summary>For the speech bubbles: with the sender, who may be the local player.</summary>
    UEventHandler<PlayerId, EmoteDefinition> EmoteShown { get; }

    IReadOnlyList<EmoteDefinition> Emotes { get; }

    void SendEmote(EmoteId emote);

    /// <summary>For the emote's event. An unknown emote is ignored.</summary>
    void ShowEmote(PlayerId sender, EmoteId emote);
}
