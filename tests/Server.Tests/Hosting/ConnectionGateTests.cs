using System.Net;
using Fennow.Server.Hosting;
using Microsoft.AspNetCore.Connections;

namespace Fennow.Server.Tests.Hosting;

public class ConnectionGateTests
{
    private readonly ConnectionGate gate = new(most: 6);

    [Fact]
    public void A_new_connection_takes_the_oldest_place_of_the_address_with_the_most_and_never_a_players()
    {
        var player = Open("192.0.2.1", player: 1001);
        DefaultConnectionContext[] crowd = [.. Enumerable.Range(0, 5).Select(i => Open($"192.0.2.{2 + (i % 2)}"))];

        var late = Open("192.0.2.9");
        Assert.Equal([0], Closed(crowd));
        Open("192.0.2.9", player: 1002);
        Assert.Equal([0, 2], Closed(crowd));
        Assert.Empty(Closed([player, late]));
    }

    [Fact]
    public void One_address_holds_half_of_the_places_and_a_player_as_many_as_a_game_needs()
    {
        DefaultConnectionContext[] flood = [.. Enumerable.Range(0, 5).Select(_ => Open("192.0.2.1"))];
        Assert.Equal([0, 1], Closed(flood));

        var large = new ConnectionGate(most: 100);
        DefaultConnectionContext[] greedy = [.. Enumerable.Range(0, 18).Select(_ => Open("192.0.2.1", 1001, large))];
        Assert.Equal([0, 1], Closed(greedy));
    }

    private static int[] Closed(DefaultConnectionContext[] connections) =>
        [.. connections.Index().Where(static entry => entry.Item.ConnectionClosed.IsCancellationRequested).Select(static entry => entry.Index)];

    private DefaultConnectionContext Open(string address, int? player = null, ConnectionGate? other = null)
    {
        var connection = new ClosingConnection { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(address), 5000) };
        _ = (other ?? gate).Guard(static connection => Task.Delay(Timeout.Infinite, connection.ConnectionClosed))(connection);
        if (player is { } id)
        {
            connection.Features.Get<ConnectionGate.Place>()!.BelongTo(id);
        }

        return connection;
    }

    /// <summary>Tells its end at once, as a socket does a moment later.</summary>
    private sealed class ClosingConnection : DefaultConnectionContext
    {
        private readonly CancellationTokenSource end = new();

        public ClosingConnection() => ConnectionClosed = end.Token;

        public override void Abort(ConnectionAbortedException reason) => end.Cancel();
    }
}
