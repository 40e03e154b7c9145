using Fennow.Engine.Tasks;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Knows one kind of event: how it is sent, and what it does on this client.</summary>
public interface IBaseEventDefinition
{
    GameEventCode Code { get; }

    /// <returns>What the queue has to wait for; null when the command is done.</returns>
    FrameTask? HandleReceivedDto(BaseCommandDto dto);
}
