using Fennow.Engine;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend;

/// <summary>Where content, matches and chat are: what the version answer says, unless the build holds its own against it.</summary>
/// <param name="BucketUrl">Where the content comes from: a server's address or a folder.</param>
/// <param name="GameServer">The address of the rooms in which matches are played.</param>
public sealed record ServiceAddresses(string BucketUrl, string BucketEnvironment, string GameServer, string GameAppId, string ChatAppId)
{
    private const string PackagedContent = "__streamingassets__";

    private static readonly PerGame<ServiceAddresses?> current = new(() => null);

    /// <summary>Known before any module starts.</summary>
    public static ServiceAddresses Current
    {
        get => current.Value ?? throw new InvalidOperationException("The services have not told their addresses yet.");
        internal set => current.Value = value;
    }

    internal static ServiceAddresses From(BuildInfo build, UserAgentCallback answer, string packagedContentFolder)
    {
        var bucketUrl = Either(build.CustomAssetbundleSource, answer.environmentBucket);
        return new ServiceAddresses(
            bucketUrl == PackagedContent ? packagedContentFolder : bucketUrl,
            Either(build.Environment, answer.environmentBucketEnvironment),
            Either(build.GameServer, answer.environmentGameServerUrl),
            Either(build.AppId, answer.environmentGameServerAppId),
            answer.environmentChatAppId);
    }

    private static string Either(string? own, string answered) => string.IsNullOrEmpty(own) ? answered : own;
}
