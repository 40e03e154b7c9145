using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

public interface IMessageFactory
{
    /// <summary>A new header for a command of this player, with the next of the player's numbers.</summary>
    MessageArgs MessageArgs(PlayerId owner);
}
