/*
 * Signs a scripted player in over HTTP and keeps what later calls need: the root of the services,
 * the account id and the token. OfNewPlayer asks without a token and takes both id and token from
 * the answer; requests made through the instance then carry that token. Write builds the message,
 * Send puts it on the wire, and Request adds the check of the status and the parsing.
 */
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
    /// <summary>
    /// The text is replaced, not the scheme parsed, so https becomes wss as well.
    /// </summary>
    public string RoomsAddress => Root.Replace("http", "ws", StringComparison.Ordinal) + RootPath.Realtime;

    public static Login OfNewPlayer(string root)
    {
        var answer = Request(root, WebServiceURL.GetAccountsFull.With(new GetAccountRequest()), token: null);
        return new Login(root, answer.accounts.Values.First().user!.id, answer.token);
    }

    /// <summary>What a game asks when it may have missed the push.</summary>
    public EndOfGamePlayerUpdate? ResultOf(string room) =>
        Request(Root, WebServiceURL.GetLastEndOfGame.Fill(room), Token).endOfGamePlayerUpdate;

    /// <returns>Whether the services have agreed.</returns>
    public bool TrySend(WebCallInfo route)
    {
        using var answer = Send(Root, route, Token);
        return answer.IsSuccessStatusCode;
    }

    /// <summary>A request as the game would send it, yet in nobody's name.</summary>
    internal static HttpRequestMessage Write(string root, WebCallInfo route) =>
        new(HttpMethod.Parse(route.Method.ToString()), $"{root}/{route.Service}/api{route.url}")
        {
            Content = route.Body is null ? null : new StringContent(JSonConverter.ToJSon(route.Body), Encoding.ASCII, "application/json"),
        };

    private static T Request<T>(string root, Route<T> route, string? token)
        where T : class
    {
        using var answer = Send(root, route, token);
        // A status outside 200 to 299 throws here; a test that wants a refusal as a value uses
        // TrySend instead.
        using var text = new StreamReader(answer.EnsureSuccessStatusCode().Content.ReadAsStream());
        return JSonConverter.ToObject<T>(text.ReadToEnd())!;
    }

    private static HttpResponseMessage Send(string root, WebCallInfo route, string? token)
    {
        // The client is disposed before the caller reads the answer, which works because this
        // overload of Send buffers the whole content first.
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var request = Write(root, route);
        request.Headers.Authorization = token is null ? null : new AuthenticationHeaderValue("Bearer", token);
        return http.Send(request);
    }
}
