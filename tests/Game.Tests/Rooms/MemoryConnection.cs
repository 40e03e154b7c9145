using Fennow.Game.Match.Protocol.Client;
using Fennow.Server.Rooms;

namespace Fennow.Game.Tests.Rooms;

/// <summary>Both ends of a connection without a socket: the same bytes go straight into the service and out of it.</summary>
internal sealed class MemoryConnection : IRealtimeConnection, IPeerConnection
{
    private readonly Queue<byte[]> toClient = [];
    private readonly RealtimeService service;
    private readonly Peer peer;
    private bool isClosed;

    public MemoryConnection(RealtimeService service)
    {
        this.service = service;
        peer = service.Accept(this);
    }

    public bool HasEnded => isClosed && toClient.Count == 0;

    Task IPeerConnection.Ended => Task.CompletedTask;

    public void Send(byte[] message) => service.Receive(peer, message);

    public byte[]? Receive() => toClient.TryDequeue(out var message) ? message : null;

    public void Dispose() => service.Lose(peer);

    void IPeerConnection.Send(byte[] message) => toClient.Enqueue(message);

    void IPeerConnection.Close() => isClosed = true;
}
