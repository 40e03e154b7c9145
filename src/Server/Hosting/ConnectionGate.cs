using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Fennow.Server.Settings;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Fennow.Server.Hosting;

/// <summary>
/// The one way in. Accounts are free, so nothing is counted by them: places and work are shared out by address. Whoever takes
/// more than a home full of games waits, and loses places first; nobody else notices.
/// </summary>
internal sealed class ConnectionGate(ServicesSettings settings) : IDisposable
{
    /// <summary>The unit is the work for a message of a match.</summary>
    public const int PriceOfRequest = 5;
    public const int PriceOfSearch = 20;
    public const int PriceOfLogin = 50;

    /// <summary>What a home has not used of the last seconds, it may use at once: a game starts with many requests.</summary>
    private const int SecondsAtOnce = 10;

    private const int NetworkBytes = 8;

    private readonly Lock gate = new();
    private readonly int most = Math.Min(settings.host.connections, OpenFilesLimit() / 2);

    private readonly Dictionary<IPAddress, Home> homes = [];
    private readonly PartitionedRateLimiter<IPAddress> work =
        BudgetOfEachHome(SecondsAtOnce * settings.host.workPerSecond, settings.host.workPerSecond, TimeSpan.FromSeconds(1));

    private readonly PartitionedRateLimiter<IPAddress> newPlayers =
        BudgetOfEachHome(settings.account.newPlayersAtOnce, settings.account.newPlayersPerMinute, TimeSpan.FromMinutes(1));

    private int count;

    /// <summary>For the web server: serves a connection from its opening to its end.</summary>
    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var place = new Place(this, connection);
        place.Put((connection.RemoteEndPoint as IPEndPoint)?.Address, isAsking: false);
        if (place.Node is null)
        {
            return;
        }

        connection.Features.Set(place);
        try
        {
            await next(connection);
        }
        finally
        {
            Remove(place);
        }
    };

    /// <summary>Serves a request, once its home can pay for it. A proxy on this machine has named another address than the connection's.</summary>
    public static async Task ServeAsync(RequestDelegate next, HttpContext context)
    {
        var place = Place.Of(context);
        place.Put(context.Connection.RemoteIpAddress, isAsking: true);
        try
        {
            if (await place.TrySpendAsync(PriceOfRequest, context.RequestAborted))
            {
                await next(context);
            }
        }
        finally
        {
            place.Put(context.Connection.RemoteIpAddress, isAsking: false);
        }
    }

    public void Dispose()
    {
        work.Dispose();
        newPlayers.Dispose();
    }

    private static PartitionedRateLimiter<IPAddress> BudgetOfEachHome(int atOnce, int perPeriod, TimeSpan period) =>
        PartitionedRateLimiter.Create<IPAddress, IPAddress>(home => RateLimitPartition.GetTokenBucketLimiter(home, _ => new TokenBucketRateLimiterOptions
        {
            TokenLimit = atOnce,
            TokensPerPeriod = perPeriod,
            ReplenishmentPeriod = period,
            QueueLimit = int.MaxValue,
        }));

    /// <summary>What the system lets this program open: connections, files and all else. Other systems than Linux let it have more than enough.</summary>
    private static int OpenFilesLimit()
    {
        const string Limits = "/proc/self/limits", Name = "Max open files";
        var line = File.Exists(Limits) ? File.ReadLines(Limits).FirstOrDefault(static line => line.StartsWith(Name, StringComparison.Ordinal)) : null;
        return int.TryParse(line?[Name.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)[0], CultureInfo.InvariantCulture, out var limit)
            ? limit
            : int.MaxValue;
    }

    /// <summary>
    /// When no place is left, the home that has the most gives up its oldest idle one. Where it is being answered on all, it gets no
    /// further one itself, and gives up the oldest only for another home.
    /// </summary>
    private void Put(Place place, IPAddress address, bool isAsking)
    {
        Place? displaced = null;
        lock (gate)
        {
            if (place.Node is { List: null })
            {
                // It has lost its place, and is about to end.
                return;
            }

            Remove(place);
            if (count >= most)
            {
                var largest = homes.MaxBy(static entry => entry.Value.Count);
                if (largest.Value.Idle.Count == 0 && largest.Key.Equals(address))
                {
                    return;
                }

                displaced = (largest.Value.Idle.First ?? largest.Value.Asking.First)!.Value;
                Remove(displaced);
            }

            if (!homes.TryGetValue(address, out var home))
            {
                homes.Add(address, home = new Home());
            }

            (place.Address, place.Node) = (address, (isAsking ? home.Asking : home.Idle).AddLast(place));
            count++;
        }

        displaced?.Close();
    }

    private void Remove(Place place)
    {
        lock (gate)
        {
            if (place.Node is { List: { } list } node)
            {
                list.Remove(node);
                count--;
                if (homes[place.Address].Count == 0)
                {
                    homes.Remove(place.Address);
                }
            }
        }
    }

    /// <summary>The connections from one address, the oldest first.</summary>
    private sealed class Home
    {
        public LinkedList<Place> Idle { get; } = [];

        /// <summary>Those with a request that is being answered, or an open socket.</summary>
        public LinkedList<Place> Asking { get; } = [];

        public int Count => Idle.Count + Asking.Count;
    }

    /// <summary>One connection's place. Requests and sockets find it among the features of their context.</summary>
    public sealed class Place(ConnectionGate gate, ConnectionContext connection)
    {
        /// <summary>From which the connection comes. Of IPv6 only the part that a provider gives to one line: the rest is its owner's to choose.</summary>
        public IPAddress Address { get; set; } = IPAddress.None;

        public LinkedListNode<Place>? Node { get; set; }

        public static Place Of(HttpContext context) => context.Features.GetRequiredFeature<Place>();

        public void Put(IPAddress? address, bool isAsking) => gate.Put(this, address switch
        {
            null => IPAddress.None,
            { IsIPv4MappedToIPv6: true } => address.MapToIPv4(),
            { AddressFamily: AddressFamily.InterNetworkV6 } => new IPAddress([.. address.GetAddressBytes().Take(NetworkBytes), .. new byte[NetworkBytes]]),
            _ => address,
        }, isAsking);

        /// <summary>Waits until the home has so much left, behind whatever else of it waits.</summary>
        /// <returns>False when that was cancelled. In a flood this happens too often for exceptions.</returns>
        public async ValueTask<bool> TrySpendAsync(int price, CancellationToken cancellation)
        {
            Task payment = gate.work.AcquireAsync(Address, price, cancellation).AsTask();
            await payment.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            return payment.IsCompletedSuccessfully;
        }

        /// <returns>False when too many have come from this home: they would fill the disk.</returns>
        public bool MayBringNewPlayer()
        {
            using var lease = gate.newPlayers.AttemptAcquire(Address);
            return lease.IsAcquired;
        }

        public void Close() => connection.Abort();
    }
}
