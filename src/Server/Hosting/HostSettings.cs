namespace Fennow.Server.Hosting;

public sealed class HostSettings
{
    public int port;
    public string bind = "";

    /// <summary>So many at once, and no more than half of what the system lets a program open.</summary>
    public int connections;

    /// <summary>What one address may ask for: requests, logins, searches and messages, each at its price. A game takes 2 a second, and 500 when it starts.</summary>
    public int workPerSecond;

    /// <summary>Older clients must update; empty lets every version play.</summary>
    public string minClientVersion = "";
}
