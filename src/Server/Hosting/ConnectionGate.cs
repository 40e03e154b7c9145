using System.Globalization;
using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace Fennow.Server.Hosting;

/// <summary>
/// Bounds the open connections, so that nobody who opens any number of them ends the host or keeps others out. Each new one
/// is let in; where there is no place left, the oldest of whoever has the most is closed, and strangers go before players.
/// </summary>
/// <param name="most">The places.</param>
internal sealed class ConnectionGate(int most)
{
    /// <summary>Enough for some hundred games.</summary>
    private const int Enough = 4000;

    /// <summary>A game has three sockets, and ten connections for its requests.</summary>
    private const int MostOfPlayer = 16;

    private readonly Lock gate = new();

    /// <summary>By player, or by address as long as nobody has shown a session. Oldest first.</summary>
    private readonly Dictionary<object, LinkedList<Place>> places = [];
    private int count;

    public ConnectionGate()
        : this(Math.Min(Enough, OpenFilesLimit() / 2))
    {
    }

    /// <summary>A session has shown whose a request or a socket is, and so its connection.</summary>
    public static void Recognise(HttpContext context, int player) => context.Features.Get<Place>()?.BelongTo(player);

    /// <summary>Serves a request. Meanwhile others give way first: a login must not be cut off because many connections are opened.</summary>
    public static async Task ServeAsync(RequestDelegate next, HttpContext context)
    {
        var place = context.Features.Get<Place>();
        place?.IsAsking = true;
        try
        {
            await next(context);
        }
        finally
        {
            place?.IsAsking = false;
        }
    }

    /// <summary>For the web server: serves a connection from its opening to its end.</summary>
    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var place = new Place(this, connection);
        Enter(place, (connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None);
        connection.Features.Set(place);
        try
        {
            await next(connection);
        }
        finally
        {
            Leave(place);
        }
    };

    /// <summary>What the system lets this program open: connections, files and all else. Other systems than Linux let it have more than enough.</summary>
    private static int OpenFilesLimit()
    {
        const string Limits = "/proc/self/limits", Name = "Max open files";
        var line = File.Exists(Limits) ? File.ReadLines(Limits).FirstOrDefault(static line => line.StartsWith(Name, StringComparison.Ordinal)) : null;
        return int.TryParse(line?[Name.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)[0], CultureInfo.InvariantCulture, out var limit)
            ? limit
            : int.MaxValue;
    }

    /// <summary>The oldest that asks for nothing. One that has just come has had no time to ask.</summary>
    private static Place LeastMissed(LinkedList<Place> oldestFirst) =>
        oldestFirst.Take((oldestFirst.Count / 2) + 1).FirstOrDefault(static place => !place.IsAsking) ?? oldestFirst.First!.Value;

    private void Enter(Place place, object owner)
    {
        Place? displaced = null;
        lock (gate)
        {
            if (!places.TryGetValue(owner, out var own))
            {
                places.Add(owner, own = []);
            }

            if (own.Count >= (owner is int ? MostOfPlayer : most / 2))
            {
                displaced = LeastMissed(own);
            }
            else if (count >= most)
            {
                displaced = LeastMissed(places.MaxBy(static entry => (entry.Key is not int && entry.Value.Count > 0, entry.Value.Count)).Value);
            }

            place.Owner = owner;
            place.Node = own.AddLast(place);
            count++;
        }

        if (displaced is not null)
        {
            Leave(displaced);
            displaced.Close();
        }
    }

    private void Leave(Place place)
    {
        lock (gate)
        {
            if (place.Node is { List: { } own } node)
            {
                own.Remove(node);
                count--;
                if (own.Count == 0)
                {
                    places.Remove(place.Owner!);
                }
            }
        }
    }

    /// <summary>One connection's place. Requests and sockets find it among the features of their context.</summary>
    public sealed class Place(ConnectionGate gate, ConnectionContext connection)
    {
        public object? Owner { get; set; }

        public LinkedListNode<Place>? Node { get; set; }

        public bool IsAsking { get; set; }

        public void BelongTo(int player)
        {
            if (!Equals(Owner, player))
            {
                gate.Leave(this);
                gate.Enter(this, player);
            }
        }

        public void Close() => connection.Abort();
    }
}
