using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Fennow.Server.Settings;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Fennow.Server.Hosting;

/// <summary>
/// The one way in. Accounts are free, so nothing is counted by them: places and work are shared out by address. Whoever takes
/// more than a home full of games waits, and loses places first; nobody else notices.
/// </summary>
internal sealed class ConnectionGate(ServicesSettings settings)
{
    private const int NetworkBytes = 8;

    private readonly Lock gate = new();
    private readonly int most = Math.Min(settings.host.connections, OpenFilesLimit() / 2);
    private readonly Dictionary<IPAddress, Home> homes = [];
    private int count;

    /// <summary>For the web server: serves a connection from its opening to its end.</summary>
    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var place = new Place(connection);
        if (TryLetIn(place, (connection.RemoteEndPoint as IPEndPoint)?.Address))
        {
            connection.Features.Set(place);
            try
            {
                await next(connection);
            }
            finally
            {
                TakeBack(place);
            }
        }
    };

    /// <summary>Serves a request, once its home can pay for it. A proxy on this machine has named another address than the connection's.</summary>
    public async Task ServeAsync(RequestDelegate next, HttpContext context)
    {
        var place = context.Features.GetRequiredFeature<Place>();
        var home = Move(place, context.Connection.RemoteIpAddress, isAsking: true);
        context.Features.Set(home);
        try
        {
            if (await home.TrySpendAsync(Home.PriceOfRequest, context.RequestAborted))
            {
                await next(context);
            }
        }
        finally
        {
            Move(place, home.Address, isAsking: false);
        }
    }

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
    private bool TryLetIn(Place place, IPAddress? address)
    {
        Place? displaced = null;
        lock (gate)
        {
            var home = HomeAt(address);
            if (count >= most)
            {
                var largest = homes.Values.MaxBy(static home => home.PlaceCount)!;
                if (largest == home && home.Idle.Count == 0)
                {
                    return false;
                }

                displaced = (largest.Idle.First ?? largest.Asking.First)!.Value;
                TakeBack(displaced);
            }

            place.Row = home.Idle;
            count++;
        }

        displaced?.Close();
        return true;
    }

    private Home Move(Place place, IPAddress? address, bool isAsking)
    {
        lock (gate)
        {
            var home = HomeAt(address);

            // Whose place is lost is about to end.
            if (place.Row is not null)
            {
                place.Row = isAsking ? home.Asking : home.Idle;
            }

            return home;
        }
    }

    private void TakeBack(Place place)
    {
        lock (gate)
        {
            count -= place.Row is null ? 0 : 1;
            place.Row = null;
        }
    }

    /// <param name="address">Of IPv6 only the part counts that a provider gives to one line: the rest is its owner's to choose.</param>
    private Home HomeAt(IPAddress? address)
    {
        var line = address switch
        {
            null => IPAddress.None,
            { IsIPv4MappedToIPv6: true } => address.MapToIPv4(),
            { AddressFamily: AddressFamily.InterNetworkV6 } => new IPAddress([.. address.GetAddressBytes().Take(NetworkBytes), .. new byte[NetworkBytes]]),
            _ => address,
        };
        if (!homes.TryGetValue(line, out var home))
        {
            if (homes.Count >= most)
            {
                // With what they have used: whoever comes from so many addresses gains nothing by that.
                foreach (var left in homes.Values.Where(static home => home.PlaceCount == 0))
                {
                    homes.Remove(left.Address);
                }
            }

            homes.Add(line, home = new Home(line, settings));
        }

        return home;
    }
}
