using System.Net.Http.Headers;
using System.Text;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Json;

namespace Fennow.Game.Tests.Rooms;

/// <summary>The session of a scripted player at the services.</summary>
public sealed record Login(string Root, int Account, string Token)
{
    public string RoomsAddress => Root.Replace("http", "ws", StringComparison.Ordinal) + RootPath.Realtime;

    public static Login OfNewPlayer(string root)
    {
        var answer = Request<GetAccountsResponse>(root, WebServiceURL.GetAccountsFull, token: null, new GetAccountRequest());
        return new Login(root, answer.accounts.Values.First().user!.id, answer.token);
    }

    /// <summary>What a game asks when it may have missed the push.</summary>
    public EndOfGamePlayerUpdate? ResultOf(string room) =>
        Request<GetLastEndOfGamePlayerUpdateResponse>(Root, WebServiceURL.GetLastEndOfGame, Token, body: null, room).endOfGamePlayerUpdate;

    /// <returns>Whether the services have agreed.</returns>
    public bool TryPost(WebCallInfo route, object body)
    {
        using var answer = Send(Root, route, Token, body);
        return answer.IsSuccessStatusCode;
    }

    /// <summary>A request as the game would send it, yet in nobody's name.</summary>
    internal static HttpRequestMessage Write(string root, HttpMethod method, WebCallInfo route, object? body, params object[] parameters) =>
        new(method, $"{root}/{route.Service}/api{new WebCallInfo(route.Route).Fill(parameters).url}")
        {
            Content = body is null ? null : new StringContent(JSonConverter.ToJSon(body), Encoding.ASCII, "application/json"),
        };

    private static T Request<T>(string root, WebCallInfo route, string? token, object? body, params object[] parameters)
    {
        using var answer = Send(root, route, token, body, parameters);
        using var text = new StreamReader(answer.EnsureSuccessStatusCode().Content.ReadAsStream());
        return JSonConverter.ToObject<T>(text.ReadToEnd())!;
    }

    private static HttpResponseMessage Send(string root, WebCallInfo route, string? token, object? body, params object[] parameters)
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var request = Write(root, body is null ? HttpMethod.Get : HttpMethod.Post, route, body, parameters);
        request.Headers.Authorization = token is null ? null : new AuthenticationHeaderValue("Bearer", token);
        return http.Send(request);
    }
}
