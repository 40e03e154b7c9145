namespace Fennow.Game.Content;

/// <summary>A request for an asset together with those that stand in it.</summary>
public interface IAssetWithSubAssetRequest<T> : IRequest
    where T : class
{
    /// <summary>Raised once, when the request completes.</summary>
    event Action? Ready;

    bool Complete { get; }

    /// <summary>The asset and what stands in it; nothing as long as the request is not complete.</summary>
    T[]? Assets { get; }
}
