/*
 * Checks how `ConnectionGate` shares out connection places, and how a running host shares out work
 * between addresses. The first test drives the gate by hand: fake connections go through `Guard`,
 * fake requests through `ServeAsync`, and the closed ones are read back by index. The second
 * starts a whole host and poses as two callers by a forwarded address.
 */
using System.Net;
using Fennow.Protocol.Backend;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace Fennow.Server.Tests.Hosting;

public class ConnectionGateTests
{
    [Fact]
    public void A_new_connection_takes_the_oldest_idle_place_of_the_address_that_has_the_most()
    {
        // Six places, which the two connections of `home` and the four of `crowd` fill exactly, so
        // each further one costs somebody a place. The crowd's IPv6 addresses differ only at their
        // end and have to count as one, or `home` would have the most.
        var gate = new ConnectionGate(new ServicesSettings { host = { connections = 6, workPerSecond = 100 }, account = { newPlayersAtOnce = 1, newPlayersPerMinute = 1 } });
        DefaultConnectionContext[] home = [Open("192.0.2.1"), Open("192.0.2.1")];
        DefaultConnectionContext[] crowd = [Open("2001:db8::1"), Open("2001:db8::2"), Open("2001:db8::3"), Open("2001:db8::4")];
        Ask(crowd[0]);
        Ask(crowd[2]);

        Open("192.0.2.9");
        // Index 1 goes: 0 and 2 are busy with requests, and 1 is older than 3.
        Assert.Equal([1], Closed(crowd));
        Ask(crowd[3]);
        Open("192.0.2.9");
        // The crowd has no idle connection left, so its oldest goes, though `home` has two idle
        // ones: three places still outnumber two.
        Assert.Equal([0, 1], Closed(crowd));
        Assert.Empty(Closed(home));

        DefaultConnectionContext Open(string address)
        {
            var connection = new ClosingConnection { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(address), 5000) };
            _ = gate.Guard(static connection => Task.Delay(Timeout.Infinite, connection.ConnectionClosed))(connection);
            return connection;
        }

        // The request never finishes, so its connection stays busy to the end of the test.
        void Ask(ConnectionContext connection) => _ = gate.ServeAsync(
            static _ => Task.Delay(Timeout.Infinite),
            new DefaultHttpContext(connection.Features) { Connection = { RemoteIpAddress = ((IPEndPoint)connection.RemoteEndPoint!).Address } });
    }

    [Fact]
    public async Task An_address_that_has_spent_its_budget_waits_and_no_other_does()
    {
        await using var services = await TestServices.StartAsync("""{"host": {"workPerSecond": 100}}""");
        using var greedy = ComingFrom("192.0.2.1");
        using var modest = ComingFrom("192.0.2.2");

        // What goes beyond the first seconds' budget takes five more.
        var crowd = Enumerable.Range(0, 300).Select(_ => greedy.GetAsync(services.Root + RootPath.Connectivity)).ToArray();
        // By now the greedy address is past its first budget, and at most a hundred of its
        // requests are left to wait while the other one asks.
        Assert.True(SpinWait.SpinUntil(() => crowd.Count(static request => request.IsCompleted) >= 200, TimeSpan.FromSeconds(30)));
        using var answer = await modest.GetAsync(services.Root + RootPath.Connectivity);

        Assert.Equal(HttpStatusCode.NoContent, answer.StatusCode);
        Assert.Contains(crowd, static request => !request.IsCompleted);
        greedy.CancelPendingRequests();

        // As a proxy on this machine tells it.
        static HttpClient ComingFrom(string address) => new() { DefaultRequestHeaders = { { "X-Forwarded-For", address } } };
    }

    private static int[] Closed(DefaultConnectionContext[] connections) =>
        [.. connections.Index().Where(static entry => entry.Item.ConnectionClosed.IsCancellationRequested).Select(static entry => entry.Index)];

    /// <summary>Tells its end at once, as a socket does a moment later.</summary>
    private sealed class ClosingConnection : DefaultConnectionContext
    {
        private readonly CancellationTokenSource end = new();

        public ClosingConnection() => ConnectionClosed = end.Token;

        /// <summary>
        /// Cancels before it returns, so the test can look for closed connections right after
        /// `Open`.
        /// </summary>
        public override void Abort(ConnectionAbortedException reason) => end.Cancel();
    }
}
