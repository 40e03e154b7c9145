using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Where commands line up to be run.</summary>
public interface ICommandQueue
{
    QueueId Push(GameEventCode code, BaseCommandDto dto);
}
