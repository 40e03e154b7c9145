namespace Fennow.Game.Content;

/// <summary>A request for one asset.</summary>
public interface IAssetRequest<T> : IRequest
    where T : class
{
    /// <summary>Raised once, when the request completes.</summary>
    event Action? Ready;

    bool Complete { get; }

    /// <summary>Nothing until the request is complete, and when the asset could not be loaded.</summary>
    T? Asset { get; }
}
