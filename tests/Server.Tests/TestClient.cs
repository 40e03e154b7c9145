using System.Net.Http.Headers;
using System.Text;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Json;

namespace Fennow.Server.Tests;

/// <summary>Sends requests as the game does, and reads answers into its records.</summary>
public sealed class TestClient(string root)
{
    private static readonly HttpClient Http = new();

    public string Token { get; set; } = "";

    public int Id { get; private set; }

    /// <summary>The id that all further requests carry, as one that is sent again does.</summary>
    public string? RequestId { get; set; }

    public async Task<GetAccountsResponse> LogInAsync(params AccountDto[] accounts)
    {
        var answer = await SendAsync<GetAccountsResponse>("POST", WebServiceURL.GetAccountsFull, new GetAccountRequest { accounts = accounts });
        Token = answer.token;
        Id = answer.accounts.Values.First().user!.id;
        return answer;
    }

    public Task<T> GetAsync<T>(WebCallInfo route, params object[] parameters) => SendAsync<T>("GET", route, null, parameters);

    /// <summary>Expects the request to be granted.</summary>
    public async Task<T> SendAsync<T>(string method, WebCallInfo route, object? body = null, params object[] parameters)
    {
        var (status, text) = await RawAsync(method, AddressOf(route, parameters), body);
        Assert.True(status == 200, $"{method} {route.Route}: {status} {text}");
        var reading = JSonConverter.Read<T>(text);
        Assert.True(reading.IsFaithful && reading.UnknownMembers.Count == 0, text);
        return reading.Value!;
    }

    /// <summary>Expects the request to be refused.</summary>
    public async Task<ErrorInfo> RefusedAsync(string method, WebCallInfo route, object? body = null, params object[] parameters)
    {
        var (status, text) = await RawAsync(method, AddressOf(route, parameters), body);
        var error = Assert.IsType<ErrorInfo>(JSonConverter.ToObject<ServerException>(text)?.payload);
        Assert.Equal(status, error.httpStatus);
        return error;
    }

    public async Task<(int Status, string Text)> RawAsync(string method, string address, object? body = null, string? userAgent = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method), address);
        if (Token != "")
        {
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", Token);
        }

        if (RequestId is not null)
        {
            request.Headers.Add(Protocol.Backend.RequestId.Header, RequestId);
        }

        if (userAgent is not null)
        {
            request.Headers.UserAgent.ParseAdd(userAgent);
        }

        if (body is not null)
        {
            request.Content = new StringContent(body as string ?? JSonConverter.ToJSon(body), Encoding.ASCII, "application/json");
        }

        using var answer = await Http.SendAsync(request);
        return ((int)answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    /// <summary>Opens the socket for pushes and names this client's session on it.</summary>
    public Task<TestSocket> ListenAsync() => TestSocket.OpenAsync(root, Token);

    public string AddressOf(WebCallInfo route, params object[] parameters) =>
        $"{root}/{route.Service}/api{new WebCallInfo(route.Route).Fill(parameters).url}";
}
