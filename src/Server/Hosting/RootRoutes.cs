using System.Text.RegularExpressions;
using Fennow.Protocol.Backend;
using Fennow.Server.Settings;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Fennow.Server.Hosting;

/// <summary>What clients ask before they have a session: may I play, where is everything, and are you there.</summary>
internal static partial class RootRoutes
{
    /// <summary>The name of our one environment, and every application id in it.</summary>
    public const string Local = "local";

    /// <summary>The content that lies beside the client's program.</summary>
    private const string OwnContent = "__streamingassets__";

    public static void Map(WebApplication application, ServiceRouter router, GameRules rules)
    {
        router.Open(WebServiceURL.UserAgent, context => Versions(context, rules.Settings));

        // Asked every few seconds; play is refused while this is slow.
        application.MapGet(RootPath.Connectivity, (HttpContext context) => ServiceRouter.WriteAsync(context, null));
    }

    private static UserAgentCallback Versions(HttpContext context, ServicesSettings settings)
    {
        // The client has reached us under this name and scheme, so it also reaches the rest under them.
        var host = context.Request.Host.Value;
        var isEncrypted = CameEncrypted(context.Request);
        var (root, socketRoot) = isEncrypted ? ($"https://{host}", $"wss://{host}") : ($"http://{host}", $"ws://{host}");
        var userAgent = context.Request.Headers.UserAgent.ToString();
        return new UserAgentCallback
        {
            userAgent = userAgent,
            versionStatus = IsTooOld(userAgent, settings.host.minClientVersion) ? UserAgentCallback.UpdateRequired : "OK",
            environmentBucket = settings.content.serve ? root + RootPath.Content : OwnContent,
            environmentBucketEnvironment = Local,
            environmentGameServerUrl = socketRoot + RootPath.Realtime,
            environmentGameServerAppId = Local,
            environmentChatAppId = Local,
            environmentFlurryAndroidId = Local,
            environmentFlurryIosId = Local,
            serviceVersion = [.. Enum.GetValues<ERestServiceType>()
                .Where(service => service != ERestServiceType.notSupported)
                .OrderBy(service => service)
                .Select(service => new ServiceInfo
                {
                    serviceName = service.ToString(),
                    httpUrl = $"{root}/{service}",
                    tcpUrl = $"{socketRoot}/{service}",
                    tcpSecured = isEncrypted,
                })],
        };
    }

    /// <summary>Of several proxies the first has met the client. A client that forges the header misleads only itself.</summary>
    private static bool CameEncrypted(HttpRequest request) =>
        request.Headers.GetCommaSeparatedValues("X-Forwarded-Proto") is [var first, ..] && first.Equals("https", StringComparison.OrdinalIgnoreCase);

    private static bool IsTooOld(string userAgent, string oldest) =>
        Version.TryParse(oldest, out var needed)
        && Version.TryParse(VersionNumber().Match(userAgent).Value, out var given)
        && given < needed;

    [GeneratedRegex(@"\d+(\.\d+){1,3}")]
    private static partial Regex VersionNumber();
}
