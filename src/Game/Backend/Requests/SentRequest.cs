using System.Text.RegularExpressions;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend.Requests;

/// <summary>A request as it went out, and what of it may be shown in a log.</summary>
public sealed partial class SentRequest(string address, WebCallInfo route, IReadOnlyDictionary<string, string> headers)
{
    public const string Authorization = "Authorization";

    private const string Hidden = "***";

    public string Uri { get; } = address + route.url;

    public HTTPMethods Method => route.Method;

    public IReadOnlyDictionary<string, string> Headers => headers;

    /// <summary>Their answers carry tokens, and the error page of a proxy may quote their address.</summary>
    private bool IsAboutCredentials { get; } = route.Path.StartsWith("/account/", StringComparison.Ordinal);

    /// <summary>What of a text that came with the answer may stand in a log.</summary>
    internal string Quote(string text) =>
        IsAboutCredentials && text.Length > 0 ? Hidden
        : headers.GetValueOrDefault(Authorization)?.Split(' ')[^1] is { Length: > 0 } token ? text.Replace(token, Hidden, StringComparison.Ordinal)
        : text;

    /// <summary>The request and its answer without tokens and without the id of a game account, which opens it.</summary>
    internal string Dump(string rawResponse)
    {
        var lines = headers.Select(header =>
            $"{header.Key}: {(header.Key.Equals(Authorization, StringComparison.OrdinalIgnoreCase) ? Hidden : header.Value)}");
        return $"\nRequest: \n\tUri:\t{SecretInAddress().Replace(Uri, Hidden)}\n\tMethod:\t{Method}"
            + $"\n\tHeader:\t{string.Join("\n\t\t", lines)}"
            + $"\n\n---- Raw response BEGINS ----\n{Quote(rawResponse)}"
            + "\n---- Raw response ENDS ----";
    }

    [GeneratedRegex("(?<=[?&]accessToken=)[^&]*|(?<=/account/GAME/)[^/?]*")]
    private static partial Regex SecretInAddress();
}
