namespace Fennow.Protocol.Backend;

/// <summary>Answer of the root server: may this version play, and where is everything.</summary>
public sealed class UserAgentCallback
{
    /// <summary>The <see cref="versionStatus"/> that keeps the game from starting.</summary>
    public const string UpdateRequired = "UPDATE_REQUIRED";

    public string userAgent = "";
    public string environmentBucket = "";
    public string versionStatus = "";
    public string environmentGameServerAppId = "";
    public string environmentGameServerUrl = "";
    public string environmentBucketEnvironment = "";
    public string environmentChatAppId = "";
    public string environmentFlurryAndroidId = "";
    public string environmentFlurryIosId = "";
    public ServiceInfo[] serviceVersion = [];
}
