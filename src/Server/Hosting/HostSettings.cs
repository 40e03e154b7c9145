namespace Fennow.Server.Hosting;

public sealed class HostSettings
{
    public int port;
    public string bind = "";

    /// <summary>Older clients must update; empty lets every version play.</summary>
    public string minClientVersion = "";
}
