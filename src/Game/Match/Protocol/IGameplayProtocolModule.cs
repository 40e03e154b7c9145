using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Protocol;

/// <summary>The match's end of the room: it turns commands into events and back, and reads the room's state.</summary>
public interface IGameplayProtocolModule : IBaseGameplayModule
{
    /// <summary>There from the module's construction on.</summary>
    IPhotonProperties Properties { get; }

    /// <summary>While it is set, received events that would be queued are dropped.</summary>
    bool BlockInGoingCommand { get; set; }

    /// <summary>Set by each event that the block drops; whoever makes up for the loss clears it.</summary>
    bool HasDroppedEvent { get; set; }

    /// <inheritdoc cref="IRoomClient.HasUnheardEvents"/>
    bool HasUnheardEvents { get; }

    /// <summary>Fails for an event that only the room may send.</summary>
    void Send(BaseCommandDto dto, GameEventCode code, GameEventConfig options);
}
