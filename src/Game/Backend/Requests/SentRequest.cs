using System.Text.RegularExpressions;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend.Requests;

/// <summary>A request as it went out, and what of it may be shown in a log.</summary>
public sealed partial class SentRequest(WebCallInfo route, HTTPMethods method, IReadOnlyDictionary<string, string> headers)
{
    public const string Authorization = "Authorization";

    private const string Hidden = "***";

    private static readonly string[] routesAnsweredWithToken =
        [WebServiceURL.GetAccountsFull.Route, WebServiceURL.GetAccountFormat.Route, WebServiceURL.SetUsername.Route];

    public string Uri { get; } = route.url;

    public HTTPMethods Method => method;

    public IReadOnlyDictionary<string, string> Headers => headers;

    /// <summary>Nothing of such an answer may reach a log.</summary>
    internal bool HasSecretAnswer { get; } = routesAnsweredWithToken.Contains(route.Route);

    /// <summary>The request and its answer without tokens and without the id of a game account, which opens it.</summary>
    internal string Dump(string rawResponse)
    {
        var lines = headers.Select(header =>
            $"{header.Key}: {(header.Key.Equals(Authorization, StringComparison.OrdinalIgnoreCase) ? Hidden : header.Value)}");
        return $"\nRequest: \n\tUri:\t{SecretInAddress().Replace(Uri, Hidden)}\n\tMethod:\t{method}"
            + $"\n\tHeader:\t{string.Join("\n\t\t", lines)}"
            + $"\n\n---- Raw response BEGINS ----\n{(HasSecretAnswer && rawResponse.Length > 0 ? Hidden : rawResponse)}"
            + "\n---- Raw response ENDS ----";
    }

    [GeneratedRegex("(?<=[?&]accessToken=)[^&]*|(?<=/account/GAME/)[^/?]*")]
    private static partial Regex SecretInAddress();
}
