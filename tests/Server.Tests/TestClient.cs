using System.Net.Http.Headers;
using System.Text;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests;

/// <summary>Sends requests as the game does, and reads answers into its records.</summary>
public sealed class TestClient(string root)
{
    private static readonly HttpClient http = new();

    public string Token { get; set; } = "";

    public int Id { get; private set; }

    /// <summary>From which a proxy on the host's machine says that the client comes.</summary>
    public string? Address { get; init; }

    /// <summary>The id that all further requests carry, as one that is sent again does.</summary>
    public string? RequestId { get; set; }

    public async Task<GetAccountsResponse> LogInAsync(params AccountDto[] accounts)
    {
        var answer = await SendAsync(WebServiceURL.GetAccountsFull.With(new GetAccountRequest { accounts = accounts }));
        Token = answer.token;
        Id = answer.accounts.Values.First().user!.id;
        return answer;
    }

    /// <summary>Expects the request to be granted.</summary>
    public async Task<T> SendAsync<T>(Route<T> route)
        where T : class
    {
        var (status, text) = await RawAsync(route);
        Assert.True(status == 200, $"{route.Method} {route.url}: {status} {text}");
        var reading = JSonConverter.Read<T>(text);
        Assert.True(reading.IsFaithful && reading.UnknownMembers.Count == 0, text);
        return reading.Value!;
    }

    /// <summary>Expects the request to be refused.</summary>
    /// <param name="spoiledBody">Goes in the place of the request's own.</param>
    public async Task<ErrorInfo> RefusedAsync(WebCallInfo route, string? spoiledBody = null)
    {
        var (status, text) = await RawAsync(route, spoiledBody);
        var error = Assert.IsType<ErrorInfo>(JSonConverter.ToObject<ServerException>(text)?.payload);
        Assert.Equal(status, error.httpStatus);
        return error;
    }

    public Task<(int Status, string Text)> RawAsync(WebCallInfo route, string? spoiledBody = null) =>
        RawAsync(route.Method.ToString(), AddressOf(route), spoiledBody ?? route.Body);

    public async Task<(int Status, string Text)> RawAsync(string method, string address, object? body = null, string? userAgent = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Parse(method), address);
        if (Token != "")
        {
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", Token);
        }

        if (RequestId is not null)
        {
            request.Headers.Add(Protocol.Backend.RequestId.Header, RequestId);
        }

        if (Address is not null)
        {
            request.Headers.Add("X-Forwarded-For", Address);
        }

        if (userAgent is not null)
        {
            request.Headers.UserAgent.ParseAdd(userAgent);
        }

        if (body is not null)
        {
            request.Content = new StringContent(body as string ?? JSonConverter.ToJSon(body), Encoding.ASCII, "application/json");
        }

        using var answer = await http.SendAsync(request);
        return ((int)answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    /// <summary>Opens the socket for pushes and names this client's session on it.</summary>
    public Task<TestSocket> ListenAsync() => TestSocket.OpenAsync(root, Token);

    public string AddressOf(WebCallInfo route) => root + (route.Service == ERestServiceType.notSupported ? "" : $"/{route.Service}/api") + route.url;
}
