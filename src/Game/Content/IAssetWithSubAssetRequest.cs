namespace Fennow.Game.Content;

public interface IAssetWithSubAssetRequest<T> : IRequest
    where T : class
{
    /// <summary>Raised once, when the request completes.</summary>
    event Action? Ready;

    bool Complete { get; }

    /// <summary>The asset and what stands in it; nothing as long as the request is not complete.</summary>
    T[]? Assets { get; }
}
