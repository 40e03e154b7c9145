namespace Fennow.Game.Backend;

/// <summary>Ships with the content and changes nothing: requests begin before content is there, so they follow <see cref="NetworkComConfig"/>.</summary>
public sealed class NetworkModuleConfig
{
    public bool DisableCache { get; init; } = true;

    public bool KeepAlive { get; init; } = true;

    public bool RequestHasSucceed { get; init; } = true;

    public int MaxConnectionLimit { get; init; } = 10;

    public int WebrequestTimeout { get; init; } = 30;
}
