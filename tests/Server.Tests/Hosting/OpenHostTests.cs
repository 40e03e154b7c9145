/*
 * Checks a host as proxies and strangers meet it: the addresses it hands out, and what it does
 * about bodies that never come and sockets that nobody reads. `HttpClient` would send a whole
 * request, so raw `TcpClient` connections send a head and then keep silent. Waits for the host end
 * after `patience`, so a missing reaction fails the test instead of hanging it.
 */
using System.Net.Sockets;
using System.Text;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests.Hosting;

/// <summary>A host that other machines can reach, behind a proxy or not.</summary>
public class OpenHostTests
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    /// <summary>
    /// The first entry of a list counts, in capitals or not. An unknown scheme is passed over for
    /// plain HTTP, by which the test really connects.
    /// </summary>
    [Theory]
    [InlineData("https", "https", "wss")]
    [InlineData("HTTPS, http", "https", "wss")]
    [InlineData("http", "http", "ws")]
    [InlineData("gopher", "http", "ws")]
    public async Task Addresses_have_the_scheme_by_which_the_client_came(string forwarded, string scheme, string socketScheme)
    {
        await using var services = await TestServices.StartAsync("""{"content": {"serve": true}}""");
        using var proxy = new HttpClient { DefaultRequestHeaders = { { "Host", "play.example" }, { "X-Forwarded-Proto", forwarded } } };

        var versions = JSonConverter.ToObject<UserAgentCallback>(await proxy.GetStringAsync(services.Root + RootPath.Versions))!;

        Assert.All(
            versions.serviceVersion.Select(service => service.httpUrl).Append(versions.environmentBucket),
            address => Assert.StartsWith($"{scheme}://play.example/", address));
        Assert.All(
            versions.serviceVersion.Select(service => service.tcpUrl).Append(versions.environmentGameServerUrl),
            address => Assert.StartsWith($"{socketScheme}://play.example/", address));
    }

    /// <summary>
    /// The head announces 9000 bytes and none follow. Two paths refuse for want of a session, the
    /// third because the announced length alone is too much for it.
    /// </summary>
    [Theory]
    [InlineData("/account/api/account/username", 401)]
    [InlineData("/shop/api/shop/purchase/200", 401)]
    [InlineData("/account/api/account/all", 413)]
    public async Task A_stranger_is_refused_while_his_body_has_not_come_and_the_lock_is_taken(string path, int status)
    {
        await using var services = await TestServices.StartAsync();
        using var stranger = new TcpClient("127.0.0.1", new Uri(services.Root).Port) { ReceiveTimeout = (int)patience.TotalMilliseconds };

        // The callback keeps the database busy while it waits for the answer. A refusal that
        // needed the lock or the body could not come, and the read would fail at its timeout.
        var answer = await services.Services.Database.ChangeAsync<string>(_ =>
        {
            stranger.GetStream().Write(Encoding.ASCII.GetBytes($"POST {path} HTTP/1.1\r\nHost: here\r\nContent-Type: application/json\r\nContent-Length: 9000\r\n\r\n"));
            return new StreamReader(stranger.GetStream()).ReadLine() ?? "";
        });

        Assert.StartsWith($"HTTP/1.1 {status}", answer.Record);
    }

    [Fact]
    public async Task A_request_that_the_host_cuts_off_itself_fills_no_log()
    {
        await using var services = await TestServices.StartAsync("""{"host": {"connections": 20}}""");
        var player = await services.JoinAsync();

        // Each with a body that never comes.
        var crowd = new List<TcpClient>();
        // Four times the 20 connections allowed. Each sends one brace of the 90 bytes it promised,
        // so its request stays unfinished.
        for (var i = 0; i < 80; i++)
        {
            crowd.Add(new TcpClient("127.0.0.1", new Uri(services.Root).Port));
            crowd[i].GetStream().Write(Encoding.ASCII.GetBytes(
                $"POST /account/api/account/username HTTP/1.1\r\nHost: here\r\nAuthorization: Bearer {player.Token}\r\nContent-Type: application/json\r\nContent-Length: 90\r\n\r\n{{"));
        }

        // `Poll` is true when there is something to read or the connection has been closed, so one
        // client that was cut off is enough.
        Assert.True(SpinWait.SpinUntil(() => crowd.Exists(static client => client.Client.Poll(0, SelectMode.SelectRead)), patience));
        crowd.ForEach(static client => client.Dispose());
    }

    [Fact]
    public async Task A_client_that_reads_no_pushes_loses_its_socket()
    {
        await using var services = await TestServices.StartAsync();
        var (client, pushes) = (await services.JoinAsync(), services.Services.Pushes);
        using var socket = await client.ListenAsync();
        // The host may list the socket a little after the client has opened it. Without this wait
        // the loop below could end before its first push.
        Assert.True(SpinWait.SpinUntil(() => pushes.IsListening(client.Id), patience));

        // Far more than the system's buffers and the queue hold together.
        var record = new UserDto { name = new string('x', 8000) };
        // At most 80 million characters in all; the loop ends as soon as the host has dropped the
        // socket.
        for (var sent = 0; sent < 10_000 && pushes.IsListening(client.Id); sent++)
        {
            await services.Services.Database.ChangeAsync<UserDto>(state =>
            {
                pushes.Send(state, client.Id, record);
                return record;
            });
        }

        Assert.True(SpinWait.SpinUntil(() => !pushes.IsListening(client.Id), patience));
    }
}
