using Fennow.Game.Core.Modules;

namespace Fennow.Game.Backend;

/// <summary>How requests are sent. It is built into the program: the first requests go out before any content is there.</summary>
public sealed class NetworkComConfig
{
    public static NetworkComConfig BuiltIn => GameEngine.Platform.Assets.Get<NetworkComConfig>(nameof(NetworkComConfig));

    public bool DisableCache { get; init; } = true;

    public bool KeepAlive { get; init; } = true;

    /// <summary>In seconds of real time, whatever the game's clock does.</summary>
    public int WebrequestTimeout { get; init; } = 30;

    /// <summary>Connections to one host at a time.</summary>
    public int MaxConnectionLimit { get; init; } = 10;

    /// <summary>What the connection monitor asks; empty: the root server.</summary>
    public string ConnectivityUrl { get; init; } = "";
}
