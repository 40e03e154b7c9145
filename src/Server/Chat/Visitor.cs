using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;

namespace Fennow.Server.Chat;

/// <summary>A player's connection to the chat. Only <see cref="Presence"/> changes it, under its lock.</summary>
internal sealed class Visitor(int player, TextSocket socket)
{
    public int Player => player;

    public ChatStatus Status { get; set; } = new() { user = ChatNames.OfUser(player), status = EUserOnlineStatus.Online };

    /// <summary>A player has one clan, and so one channel at most.</summary>
    public string? Channel { get; set; }

    public HashSet<long> Followed { get; } = [];

    public void Send(object record) => Send(TextSocket.Write(ChatEnvelope.Pack(record)));

    public void Send(byte[] text) => socket.Send(text);

    public bool MayChangeStatus() => socket.Budget.MayChangeStatus();

    public void Dismiss() => socket.Stop();
}
