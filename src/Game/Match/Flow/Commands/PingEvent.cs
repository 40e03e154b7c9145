using Fennow.Engine;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Shows that a client is still there.</summary>
public sealed class PingEvent() : BaseEventDefinition<PingCommandDto>(GameEventConfig.TwoWay)
{
    /// <summary>For the pings of both players.</summary>
    public static readonly PerGameEvent<Action> Ping = new();

    public QueueId SendEvent() => Send(LocalPlayerId, new());

    protected override void Apply(PingCommandDto dto) => Ping.Listeners.RaiseSafely();
}
