/*
 * Keeps a test in step with a real socket by comparing its own counts with those of the service's
 * Peer. The constructor catches that peer, and Send, Receive and Dispose each wait in WaitUntil,
 * which also moves incoming messages into the queue that Receive empties.
 */
using System.Diagnostics;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Server.Rooms;

namespace Fennow.Game.Tests.Rooms;

/// <summary>The game's own websocket, with each call waiting until the other end has caught up: the service's counts tell when.</summary>
internal sealed class AwaitedSocket : IRealtimeConnection
{
    private readonly SocketConnection socket;

    /// <summary>Holds what has come early, so that the socket's end shows also while nobody asks for messages.</summary>
    private readonly Queue<byte[]> arrived = [];
    private volatile Peer? peer;
    private long sent;
    private long received;

    public AwaitedSocket(RealtimeService service, string address)
    {
        // Subscribed before connecting, so that the acceptance cannot be missed. Whichever peer is
        // accepted meanwhile is taken, so two of these must not be built at the same time.
        service.Accepted += Pair;
        socket = new SocketConnection(address);
        WaitUntil(static self => self.peer is not null || self.socket.HasEnded);
        service.Accepted -= Pair;

        void Pair(Peer accepted) => peer = accepted;
    }

    public bool HasEnded => socket.HasEnded && arrived.Count == 0;

    public void Send(byte[] message)
    {
        sent++;
        socket.Send(message);
        WaitUntil(static self => self.peer is not { IsOpen: true } peer || peer.MessagesReceived == self.sent);
    }

    public byte[]? Receive()
    {
        // Once the peer has closed, only the socket's own end stops the wait, so that its last
        // messages are still collected.
        WaitUntil(static self => self.socket.HasEnded || (self.peer is { IsOpen: true } peer && peer.MessagesSent == self.received));
        return arrived.TryDequeue(out var message) ? message : null;
    }

    public void Dispose()
    {
        socket.Dispose();
        WaitUntil(static self => self.peer is not { IsOpen: true });
    }

    private void WaitUntil(Func<AwaitedSocket, bool> hasCaughtUp)
    {
        var began = Stopwatch.GetTimestamp();
        for (var spinner = new SpinWait(); !hasCaughtUp(this); spinner.SpinOnce())
        {
            Assert.True(Stopwatch.GetElapsedTime(began) < RunningServices.Patience, "A message of the rooms does not arrive.");
            while (socket.Receive() is { } message)
            {
                arrived.Enqueue(message);
                received++;
            }
        }
    }
}
