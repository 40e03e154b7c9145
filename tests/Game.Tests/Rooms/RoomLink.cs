using Fennow.Engine;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Realtime;

namespace Fennow.Game.Tests.Rooms;

/// <summary>The network between one client and the rooms, which can be slow and can be cut.</summary>
/// <param name="connect">Opens a connection on which a message has arrived when it has been sent.</param>
public sealed class RoomLink(IClock clock, Func<string, IRealtimeConnection> connect)
{
    private readonly List<Connection> connections = [];
    private bool isCut;

    /// <summary>What each message takes beyond its one frame, in either direction. The order stays as it is.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>Changes each message on its way to the client, or drops it by giving nothing.</summary>
    public Func<ServiceMessage, ServiceMessage?>? Tamper { get; set; }

    /// <summary>Whether no message is on its way or waits to be read.</summary>
    public bool IsSilent => connections.TrueForAll(static connection => connection.IsSilent);

    private double Now => clock.RealTime;

    private double Arrival => Now + Delay.TotalSeconds;

    /// <summary>Where the client opens its connections.</summary>
    public IRealtimeConnection Open(string address)
    {
        connections.Add(new Connection(this, isCut ? null : connect(address)));
        return connections[^1];
    }

    /// <summary>Connections break, with all that is on its way, and both ends notice at once. No new one opens until <see cref="Mend"/>.</summary>
    public void Cut()
    {
        CutSilently();
        connections.ForEach(static connection => connection.Break());
    }

    /// <summary>The same, but both ends notice it only by the silence.</summary>
    public void CutSilently()
    {
        isCut = true;
        connections.ForEach(static connection => connection.Silence());
    }

    public void Mend() => isCut = false;

    internal void CarryToService() => connections.ForEach(static connection => connection.CarryToService());

    internal void CarryToClient()
    {
        connections.ForEach(static connection => connection.CarryToClient());
        connections.RemoveAll(static connection => connection.IsSpent);
    }

    /// <summary>Holds the messages of both directions until they are due. In its queues, nothing stands for the end.</summary>
    private sealed class Connection(RoomLink link, IRealtimeConnection? far) : IRealtimeConnection
    {
        private readonly Queue<(double DueAt, byte[]? Message)> toService = [];
        private readonly Queue<(double DueAt, byte[]? Message)> toClient = [];
        private readonly Queue<byte[]> arrived = [];
        private bool isMute;
        private bool isBroken = far is null;

        public bool HasEnded => isBroken && arrived.Count == 0;

        public bool IsSilent => toService.Count + toClient.Count + arrived.Count == 0;

        public bool IsSpent => far is null && toClient.Count == 0;

        public void Send(byte[] message) => Post(toService, message);

        public byte[]? Receive() => arrived.TryDequeue(out var message) ? message : null;

        public void Dispose() => Post(toService, null);

        public void Silence()
        {
            isMute = true;
            toService.Clear();
            toClient.Clear();
        }

        public void Break()
        {
            isBroken = true;
            HangUp();
        }

        public void CarryToService()
        {
            while (TryTakeDue(toService, out var message))
            {
                if (message is null)
                {
                    HangUp();
                }
                else
                {
                    far?.Send(message);
                }
            }
        }

        public void CarryToClient()
        {
            while (far?.Receive() is { } sent)
            {
                if (link.Tamper is not { } tamper)
                {
                    Post(toClient, sent);
                }
                else if (tamper(Serializer.Deserialize<ServiceMessage>(sent).Value!) is { } changed)
                {
                    Post(toClient, Serializer.Serialize(changed));
                }
            }

            if (far is { HasEnded: true })
            {
                Post(toClient, null);
                HangUp();
            }

            while (TryTakeDue(toClient, out var message))
            {
                if (message is null)
                {
                    isBroken = true;
                }
                else
                {
                    arrived.Enqueue(message);
                }
            }
        }

        private void Post(Queue<(double DueAt, byte[]? Message)> queue, byte[]? message)
        {
            if (!isMute)
            {
                queue.Enqueue((link.Arrival, message));
            }
        }

        private bool TryTakeDue(Queue<(double DueAt, byte[]? Message)> queue, out byte[]? message)
        {
            var isDue = queue.TryPeek(out var next) && next.DueAt <= link.Now;
            message = isDue ? queue.Dequeue().Message : null;
            return isDue;
        }

        private void HangUp()
        {
            far?.Dispose();
            far = null;
        }
    }
}
