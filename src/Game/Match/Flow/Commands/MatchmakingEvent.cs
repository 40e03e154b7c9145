using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>The room has come a step further in bringing its players together.</summary>
public sealed class MatchmakingEvent() : BaseEventDefinition<MatchmakingCommandDto>(GameEventConfig.FromServer)
{
    private static readonly PerGame<Action<MatchmakingCommandDto>?> listeners = new(() => null);

    public static event Action<MatchmakingCommandDto> Update
    {
        add => listeners.Value += value;
        remove => listeners.Value -= value;
    }

    protected override FrameTask? Run(MatchmakingCommandDto dto)
    {
        listeners.Value.RaiseSafely(dto);
        return null;
    }
}
