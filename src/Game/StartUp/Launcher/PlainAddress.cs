using Fennow.Protocol.Backend;

namespace Fennow.Game.StartUp.Launcher;

/// <summary>Who was given an encrypted address must not be led to one that carries the account in the clear.</summary>
internal static class PlainAddress
{
    /// <returns>The first unencrypted address that an encrypted root has answered with; nothing when all is well.</returns>
    public static string? Find(string root, UserAgentCallback answer) => HasScheme(root, "https")
        ? answer.serviceVersion.SelectMany(service => new[] { service.httpUrl, service.tcpUrl })
            .Concat([answer.environmentGameServerUrl, answer.environmentBucket])
            .FirstOrDefault(address => HasScheme(address, "http") || HasScheme(address, "ws"))
        : null;

    private static bool HasScheme(string address, string scheme) => address.TrimStart().StartsWith(scheme + ":", StringComparison.OrdinalIgnoreCase);
}
