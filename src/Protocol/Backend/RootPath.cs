namespace Fennow.Protocol.Backend;

/// <summary>What answers directly under the address of the root server, outside the services.</summary>
public static class RootPath
{
    public const string Versions = "/versions";

    /// <summary>Answers 204 to whoever asks whether anybody is there.</summary>
    public const string Connectivity = "/connectivity";

    public const string Content = "/content";
    public const string Realtime = "/realtime";
    public const string Chat = "/chat";
}
