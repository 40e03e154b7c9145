using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;

namespace Fennow.Server.Chat;

/// <summary>A player's connection to the chat. Only <see cref="Presence"/> changes it, under its lock.</summary>
internal sealed class Visitor(int player, TextSocket socket, ChatSettings settings)
{
    /// <summary>Of messages that the player sends.</summary>
    public Allowance Messages { get; } = new(settings.messagesPerSecond, 10 * settings.messagesPerSecond);

    public int Player => player;

    public ChatStatus Status { get; set; } = new() { user = ChatNames.OfUser(player), status = EUserOnlineStatus.Online };

    /// <summary>A player has one clan, and so one channel at most.</summary>
    public string? Channel { get; set; }

    public HashSet<long> Followed { get; } = [];

    public void Send(object record) => socket.Send(ChatEnvelope.Pack(record));

    public void Dismiss() => socket.Stop();
}
