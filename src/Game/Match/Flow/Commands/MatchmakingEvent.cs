using Fennow.Engine;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>The room has come a step further in bringing its players together.</summary>
public sealed class MatchmakingEvent() : BaseEventDefinition<MatchmakingCommandDto>(GameEventConfig.FromServer)
{
    public static readonly PerGameEvent<Action<MatchmakingCommandDto>> Update = new();

    protected override void Apply(MatchmakingCommandDto dto) => Update.Listeners.RaiseSafely(dto);
}
