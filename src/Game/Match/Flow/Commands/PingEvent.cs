using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Shows that a client is still there.</summary>
public sealed class PingEvent() : BaseEventDefinition<PingCommandDto>(GameEventConfig.TwoWay)
{
    private static readonly PerGame<Action?> listeners = new(() => null);

    /// <summary>For the pings of both players.</summary>
    public static event Action Ping
    {
        add => listeners.Value += value;
        remove => listeners.Value -= value;
    }

    public QueueId SendEvent() => Send(LocalPlayerId, new());

    protected override FrameTask? Run(PingCommandDto dto)
    {
        listeners.Value.RaiseSafely();
        return null;
    }
}
