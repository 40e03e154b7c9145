using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Counts the commands of each player on this client. What goes to the room gets the room's running number instead.</summary>
internal sealed class MessageFactory : IMessageFactory
{
    private readonly Dictionary<PlayerId, int> messageIdByPlayer = [];

    public MessageArgs MessageArgs(PlayerId owner)
    {
        var id = messageIdByPlayer.GetValueOrDefault(owner);
        messageIdByPlayer[owner] = id + 1;
        return new MessageArgs { id = id, owner = owner };
    }
}
