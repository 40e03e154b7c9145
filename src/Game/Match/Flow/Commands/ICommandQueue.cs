using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Where commands line up to be run.</summary>
public interface ICommandQueue
{
    /// <summary>The last one that was pushed; it may have left the queue.</summary>
    QueueId Last { get; }

    QueueId Push(GameEventCode code, BaseCommandDto dto);

    /// <summary>Whether it has not run to its end.</summary>
    bool Contains(QueueId id);
}
