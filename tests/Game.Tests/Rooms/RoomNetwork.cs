using System.Runtime.CompilerServices;
using Fennow.Engine;
using Fennow.Server.Hosting;
using Fennow.Server.Rooms;

namespace Fennow.Game.Tests.Rooms;

/// <summary>
/// All ways between clients and the real rooms, on a clock that is moved by hand. Messages move only in
/// <see cref="Exchange"/>, and in a fixed order: each takes one frame, and a run repeats exactly, over sockets as in memory.
/// </summary>
/// <param name="host">One that was started without its room timer.</param>
public sealed class RoomNetwork(ServicesHost host, IClock clock, bool isInMemory) : IDisposable
{
    private readonly RealtimeService service = host.Services.Realtime;
    private readonly List<RoomLink> links = [];

    /// <summary>With the code of each event that a room drops.</summary>
    public event Action<byte> EventDropped
    {
        add => service.Context.EventDropped += value;
        remove => service.Context.EventDropped -= value;
    }

    public int RoomCount => service.RoomCount;

    /// <summary>The way of one more client.</summary>
    public RoomLink AddLink()
    {
        links.Add(new RoomLink(clock, address => isInMemory ? new MemoryConnection(service) : new AwaitedSocket(service, address)));
        return links[^1];
    }

    /// <summary>
    /// After each move of the clock, before the frames: carries all that is due, lets the rooms look at their deadlines,
    /// and waits for settlements. Allocates nothing while nothing is sent.
    /// </summary>
    public void Exchange()
    {
        links.ForEach(static link => link.CarryToService());
        service.Advance();
        service.WaitForSettlementsAsync().GetAwaiter().GetResult();

        // The players are told an end once it is stored.
        service.Advance();
        links.ForEach(static link => link.CarryToClient());
    }

    /// <summary>The services end and come back: all rooms are gone, without a result.</summary>
    public void Forget()
    {
        _ = service.StopAsync();
        HasStopped(service) = false;
    }

    public void Dispose() => links.ForEach(static link => link.Cut());

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "hasStopped")]
    private static extern ref bool HasStopped(RealtimeService service);
}
